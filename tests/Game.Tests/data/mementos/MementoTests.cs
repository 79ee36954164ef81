/*
 * Checks when a memento can be earned, shown or announced, and when it satisfies the requirement
 * of a look. Build sets up a town with the given mementos and a notice of three days, and logs the
 * player in. The tests then give the player owned rows, which carry progress, while the
 * configuration must still know the memento.
 */
namespace Marrowick.Game.Tests;

public sealed class MementoTests : GameTest
{
    private const long Day = 24 * 60 * 60 * 1000;

    public MementoTests() => ExpectErrors("MISSING CONFIG");

    /// <summary>Memento available from day 10 to day 20, and announced three days before.</summary>
    [Theory]
    [InlineData(6, 0, false, false, false)]
    [InlineData(7, 0, false, true, true)]
    [InlineData(10, 0, true, true, false)]
    [InlineData(20, 0, true, true, false)]
    [InlineData(21, 0, false, false, false)]
    [InlineData(21, 5, true, true, false)]
    public void A_memento_can_be_earned_in_its_time(int day, int progress, bool isValid, bool isShown, bool isTeased)
    {
        var row = $"'id':1, 'target':5, 'startDate':{10 * Day}, 'endDate':{20 * Day}";
        Build($"{{ {row} }}");
        ServerTimeController.Instance.SetServerTime(day * Day);
        var owned = Rows.Read(Memento.Parse, $"{{ {row}, 'progress':{progress} }}");
        PlayerDataController.Instance.Player!.Mementos = [owned];

        // The argument true includes the days of notice, and false asks whether the memento can be
        // earned now.
        Assert.Equal((isValid, isShown), (owned.IsValid(false), owned.IsValid(true)));
        Assert.Equal(isTeased, owned.ShouldTeaseMemento());
        Assert.Equal(progress < 5, owned.IsLimitedTime());
    }

    [Fact]
    public void A_memento_that_the_configuration_has_dropped_cannot_be_earned()
    {
        Build("");
        // The owned row has an end date of its own, but without an entry in the configuration
        // there is no time remaining and nothing has started.
        var owned = Rows.Read(Memento.Parse, "{'id':1, 'target':5, 'endDate':7}");
        Assert.Equal((false, false, false, 0L),
            (owned.IsValid(true), owned.IsLimitedTime(), owned.HasStarted(), owned.TimeRemaining()));
    }

    /// <summary>
    /// Memento 1 has 4 of 5 and fails, memento 2 has 5 of 5 and passes. An id that the
    /// configuration lacks, such as 99, counts as met, so that it does not lock a look for good.
    /// The grades 7 and 8 come from the configuration, as the owned rows carry none.
    /// </summary>
    [Theory]
    [InlineData("specificMemento", 1, false)]
    [InlineData("specificMemento", 2, true)]
    [InlineData("specificMemento", 99, true)]
    [InlineData("anyMementoOfGrade", 7, true)]
    [InlineData("anyMementoOfGrade", 8, false)]
    public void A_look_may_ask_for_mementos(string type, int refId, bool isMet)
    {
        Build("{'id':1, 'target':5, 'grade':8}, {'id':2, 'target':5, 'grade':7}");
        PlayerDataController.Instance.Player!.Mementos =
            [Rows.Read(Memento.Parse, "{'id':1, 'target':5, 'progress':4}"),
             Rows.Read(Memento.Parse, "{'id':2, 'target':5, 'progress':5}")];
        var requirement = Rows.Read(
            MementoUnlockRequirement.Parse, $"{{'type':'{type}', 'refId':{refId}, 'quantity':1}}");
        Assert.Equal(isMet, requirement.RequirementSatisfied());
    }

    private static void Build(string mementos)
    {
        Town.Build("1.1.1", $"'mementos':[{mementos}]");
        StaticConfigController.Instance.SetOverrides(
            Rows.Read(StaticConfig.ParseOverrides, "{'constants':[{'id':'mementoTeaseDays', 'value':3}]}"));
        Town.Play("");
    }
}
