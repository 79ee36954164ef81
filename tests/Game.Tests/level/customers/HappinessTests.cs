/*
 * Checks how a party's happiness changes, decays and runs out. Each test opens the level, changes
 * the meter through EntityHappinessUtils or lets time pass, and compares the percentage with the
 * party's state or the level statistics. Decay is set to 0 where a test counts exact changes, so
 * that waiting costs nothing.
 */
namespace Marrowick.Game.Tests;

public sealed class HappinessTests : GuestTest
{
    /// <summary>
    /// Queue delay in milliseconds, longer than any wait here, so that no second party joins.
    /// </summary>
    private const int Alone = 600000;

    private static float Percent => EntityHappinessUtils.GetHappinessPercentForCustomer(Parties[0], Game, -1);

    /// <summary>
    /// Changes are summed before the limits apply: 4 - 5 + 3 gives 2, though -5 alone would empty
    /// the meter. The upper limit of 120 takes effect with a change, so 150 stays until 1 is added.
    /// A start of 0 reads as 60. Anger begins at 30; 31 is still calm.
    /// </summary>
    [Theory]
    [InlineData(0, new int[0], 60, false)]
    [InlineData(150, new int[0], 150, false)]
    [InlineData(150, new[] { 1 }, 120, false)]
    [InlineData(4, new[] { -5, 3 }, 2, true)]
    [InlineData(40, new[] { -10 }, 30, true)]
    [InlineData(40, new[] { -9 }, 31, false)]
    [InlineData(20, new[] { 5, 10 }, 35, false)]
    public void The_changes_of_a_frame_count_together_within_the_limits(int start, int[] changes, int end, bool isAngry)
    {
        Open(Party(happiness: start, decay: 0, delay: Alone));

        foreach (var change in changes)
            EntityHappinessUtils.Add(Parties[0], change, Game, playAnim: false);
        Wait(1);

        Assert.Equal((end, isAngry, true), (Percent, Parties[0].isAngry, CustomerUtils.IsInActiveState(Parties[0])));
    }

    /// <summary>
    /// With a decay of 10000 ms the full 100 percent last ten seconds, so two seconds cost 20. In
    /// line the rate is a quarter of that, hence 5.
    /// </summary>
    [Theory]
    [InlineData(CustomerState.ReadyToTravel, 5)]
    [InlineData(CustomerState.ThinkingAboutRequest, 20)]
    [InlineData(CustomerState.WaitingForRequest, 20)]
    [InlineData(CustomerState.WaitingForRequest, 0, true)]
    [InlineData(CustomerState.Consuming, 0)]
    public void Patience_goes_slowly_in_line_and_not_at_all_over_a_meal_or_before_a_boost_lands(
        CustomerState state, int lostInTwoSeconds, bool isBoostComing = false)
    {
        Open(Party(delay: Alone));
        Wait(0.5f);
        if (state != CustomerState.ReadyToTravel)
            TapTable();
        Parties[0].ReplaceCustomerState(state);
        if (isBoostComing)
            FlingUtils.TryFindHappinessFillInCousins(Parties[0]).ReplaceHappinessDecayMultiplier(0);
        var before = Percent;

        Wait(2);

        Assert.Equal(lostInTwoSeconds, before - Percent, 0.01f);
    }

    /// <summary>
    /// -40 empties the meter exactly and -90 overshoots; both end at 0. Losses count by member, so
    /// this party of two adds 2.
    /// </summary>
    [Theory]
    [InlineData(-40)]
    [InlineData(-90)]
    public void An_empty_meter_drives_the_party_out_and_all_its_members_are_lost(int change)
    {
        Open(Party("11", happiness: 40, decay: 0, delay: Alone));

        EntityHappinessUtils.Add(Parties[0], change, Game, playAnim: false);
        Step();
        Assert.Equal((CustomerState.Leaving, 0f), (Parties[0].customerState.state, Percent));
        Wait(1);

        Assert.Empty(Parties);
        Assert.Equal((2, 0), (Stats.customersLost, Game.GetGroup(GameMatcher.Happiness).Count));
    }

    [Fact]
    public void The_welcome_goes_to_the_new_party_while_the_last_one_is_still_vanishing()
    {
        Open(Party(happiness: 50, decay: 0, delay: 0));
        Wait(0.5f);
        TapTable();
        Wait(0.5f);
        var (first, second) = (Parties[0], Parties[1]);
        CustomerUtils.Leave(first, Game);
        CustomerUtils.ExpediteLeavingFromStation(Table, Game);

        Assert.True(TapTable());
        Step();

        // The start of 50 plus 5 for sitting down. The bonus must reach the second party although
        // the first has only just been removed from the table.
        Assert.Equal(55, EntityHappinessUtils.GetHappinessPercentForCustomer(second, Game, 0));
        Assert.Equal(0, Stats.customersLost);
    }
}
