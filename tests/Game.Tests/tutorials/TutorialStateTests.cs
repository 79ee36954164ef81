/*
 * Checks how TutorialState compares values with their defaults and how Reset brings those back.
 * The state is static, so values set here last until Reset.
 */
namespace Marrowick.Game.Tests;

public sealed class TutorialStateTests : GameTest
{
    /// <summary>
    /// The default is -1; a difference of 0.00005 still counts as equal, while 3 does not.
    /// </summary>
    [Theory]
    [InlineData(-1.00005f, true)]
    [InlineData(3, false)]
    public void A_number_close_to_its_default_counts_as_that_and_comes_back(float value, bool isDefault)
    {
        TutorialState.SetStateVariableValue(TutorialState.CustomerOrderTime, value);
        Assert.Equal(isDefault, TutorialState.IsStateVariableValueDefault<float>(TutorialState.CustomerOrderTime));

        TutorialState.Reset();

        Assert.Equal(-1, TutorialState.GetStateVariableValue<float>(TutorialState.CustomerOrderTime));
    }

    [Fact]
    public void A_table_is_emptied_in_place_and_an_unknown_name_is_passed_over()
    {
        // Held across the reset: finding this same dictionary empty shows that it was cleared and
        // not replaced.
        var times = TutorialState.GetStateVariableValue<Dictionary<string, float>>(TutorialState.StationTimerOverrides);
        times["griddle"] = 2;
        TutorialState.SetStateVariableValue("Nonsense", true);

        TutorialState.Reset();

        Assert.Empty(times);
        // An unknown name is never stored, nor does it count as being at its default.
        Assert.False(TutorialState.IsStateVariableValueDefault<bool>("Nonsense"));
    }
}
