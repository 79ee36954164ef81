/*
 * Checks the rules that stations share: availability, output and recipe choice, heart rounding,
 * number decks, loot, delayed state changes and animation lookup. Most tests call a StationUtils
 * method directly and compare its result or the changed entities; the one on waiting states also
 * registers systems and steps them. Expected values rest on the station and supply rows of the
 * base class.
 */
namespace Marrowick.Game.Tests;

public sealed class StationUtilsTests : KitchenTest
{
    /// <summary>
    /// Oven unlocks at chapter 2, level 5. Chapter 3, level 1 passes although 1 is below 5, because
    /// the chapter is later. Lobby has no unlock level but is missing from the chapter's station
    /// list.
    /// </summary>
    [Theory]
    [InlineData(Machine, 1, 1, true)]
    [InlineData(Oven, 1, 2, false)]
    [InlineData(Oven, 2, 4, false)]
    [InlineData(Oven, 2, 5, true)]
    [InlineData(Oven, 3, 1, true)]
    [InlineData(Lobby, 3, 1, false)]
    public void A_station_is_there_from_its_level_on_in_the_chapters_that_list_it(
        int id, int chapterId, int levelId, bool isThere)
    {
        var chapter = Config.GetChapterByIds(1, chapterId)!;

        Assert.Equal(isThere,
            StationUtils.IsStationAvailable(Config.GetStationById(id), chapter, chapter.GetLevelWithId(levelId)));
    }

    [Fact]
    public void A_tap_on_what_is_locked_or_covered_ends_there_and_only_rooms_keep_quiet()
    {
        // In order: open, not yet unlocked in level 1 of chapter 1, locked by state, and not yet
        // unlocked but a room. The last three lose their tap, and the room does so without a
        // notification.
        GameEntity[] stations = [StationOf(Machine), StationOf(Oven), StationOf(Machine), StationOf(Oven)];
        stations[2].ReplaceStationState(StationState.Locked);
        stations[3].isRoomStyleStation = true;
        // ToList is needed because Select is lazy: without it, each pass over the parts would
        // place new ones.
        var parts = stations.Select(station => Place("Part", station)).ToList();
        parts.ForEach(part => part.isTapped = true);

        StationUtils.ConsumeTappedIfLocked(parts, LevelSelectionController.Instance);

        Assert.Equal([true, false, false, false], parts.Select(part => part.isTapped));
        Assert.Equal([false, true, true, false], stations.Select(station => station.hasNotifyStationStatus));
    }

    [Fact]
    public void Of_several_outputs_a_station_gives_the_one_that_the_chapter_serves()
    {
        var oven = Config.GetStationById(Oven);

        // Oven lists Bun first, but the chapter serves Toast and not Bun or Patty. Lobby's Key is
        // not served either, yet it is returned as the station's one output.
        Assert.Equal((Toast, Toast),
            (StationUtils.GetSupplyForStationOutput(oven)!.id, StationUtils.GetFirstSupplyIdForStationOutput(oven)));
        Assert.Equal(Key, StationUtils.GetSupplyForStationOutput(Config.GetStationById(Lobby))!.id);
        // The flag switches the question: false finds the station that makes Bun, true one that
        // uses it as an ingredient.
        Assert.Equal((Oven, Griddle),
            (StationUtils.GetStationIdForSupplyId(Bun, false), StationUtils.GetStationIdForSupplyId(Bun, true)));
    }

    /// <summary>
    /// Bun and Patty fit two recipes; with nothing asked the first, Toast, wins, and with Burger
    /// asked that one does. The product replaces the first ingredient and other used places become
    /// -1. One Coffee cannot count as two, so the last row fails.
    /// </summary>
    [Theory]
    [InlineData(new[] { Bun, Patty }, new int[0], new[] { Toast, Patty })]
    [InlineData(new[] { Patty, Bun }, new[] { Burger }, new[] { Burger, -1 })]
    [InlineData(new[] { Bun, Bun }, new[] { Burger }, new[] { Toast, Bun })]
    [InlineData(new[] { Coffee, Coffee }, new int[0], new[] { Soup, -1 })]
    [InlineData(new[] { Coffee, -100 }, new[] { Soup }, null)]
    public void A_recipe_that_is_asked_for_goes_first_and_each_ingredient_counts_once(
        int[] held, int[] asked, int[]? after)
    {
        StationRecipe[] recipes = [new(1, [Bun], Toast), new(2, [Bun, Patty], Burger), new(3, [Coffee, Coffee], Soup)];
        // The copy matters, as the call writes into its array: without it, held would change too
        // and the check for an untouched array would prove nothing.
        int[] ids = [.. held];

        Assert.Equal(after is not null, StationUtils.TryPrepareRecipe(recipes, asked, ids, inPlace: true, out _));
        Assert.Equal(after ?? held, ids);
    }

    /// <summary>
    /// With the multiplier 1.5, 3 hearts give 4.5 and so 5, where rounding to the even number would
    /// give 4. 0 hearts stay 0 when multiplied, so the added one makes 1.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(3, 5)]
    public void A_heart_multiplier_rounds_up_from_the_half_and_adds_one_at_least(int hearts, int multiplied) =>
        Assert.Equal(multiplied, StationUtils.MultiplyHearts(Config.GetStationLevelByIdAndLevel(Machine, 1), hearts));

    [Fact]
    public void A_deck_gives_each_number_once_before_it_is_shuffled_again()
    {
        var station = Place("Station");
        Assert.Equal(0, StationUtils.TakeNextNumberFromDeck(station));
        station.AddNumberDeck([1, 2, 3], []);

        // The draws happen when the chunks are walked below. Each round is sorted before
        // comparing, because the shuffled order cannot be foretold.
        var drawn = Enumerable.Range(0, 6).Select(_ => StationUtils.TakeNextNumberFromDeck(station)).Chunk(3);

        Assert.All(drawn, round => Assert.Equal([1, 2, 3], round.Order()));
    }

    [Theory]
    [InlineData(StationState.SpawnedLoot, StationState.Vacant)]
    [InlineData(StationState.Occupied, StationState.Occupied)]
    public void Collected_loot_frees_its_table_unless_somebody_sits_there(StationState before, StationState after)
    {
        var table = StationOf(Machine);
        table.ReplaceStationState(before);

        StationUtils.CollectLoot(Place("Loot", table), Game);

        Assert.Equal(after, table.stationState.value);
    }

    [Fact]
    public void A_state_that_waits_comes_in_its_time_unless_another_came_between()
    {
        Run(new CountdownSystem(Contexts), new DelayedStationStateTransitionSystem(Contexts),
            new ImmediateStationStateTransitionSystem(Contexts));
        GameEntity[] stations = [StationOf(Machine), StationOf(Machine), StationOf(Machine)];
        foreach (var station in stations[..2])
        {
            station.AddCountdown(0.01f);
            // The station goes to Requesting at once and to Vacant when its countdown ends.
            // Stations[1] is changed to Ruined in between, so its waiting change must be dropped.
            StationUtils.PassThrough(station, StationState.Requesting, StationState.Vacant);
        }
        stations[1].ReplaceStationState(StationState.Ruined);
        stations[2].AddImmediateStationStateTransition(StationState.WaitingForRequest, StationState.Occupied, 1);

        // One step of 0.1 seconds outlasts the countdown of 0.01. The third station needs no
        // countdown, but with 1 as its last argument it changes in the second step.
        Contexts.input.ReplaceDeltaTime(0.1f);
        Step();
        Assert.Equal([StationState.Vacant, StationState.Ruined, StationState.WaitingForRequest],
            stations.Select(station => station.stationState.value));
        Step();
        Assert.Equal(StationState.Occupied, stations[2].stationState.value);
        Assert.DoesNotContain(stations,
            station => station.hasDelayedStationStateTransition || station.hasImmediateStationStateTransition);
    }

    [Theory]
    [InlineData(0, "empty")]
    [InlineData(3, "some")]
    [InlineData(4, "full")]
    [InlineData(5, "any")]
    public void Animations_are_chosen_by_stock_and_high_bounds_count_down_from_the_capacity(
        int quantity, string animation)
    {
        var map = new StationStateMap
        {
            m_StateMap = [Entry("full", 99, 99), Entry("some", 1, 98), Entry("empty", 0, 0),
                new() { Key = StationState.Vacant, Value = "any" }],
        };

        Assert.Equal(
            [animation], StationStateMap.GetSequence(map.GetPair(StationState.Vacant, quantity, maxQuantity: 4)!));

        static StationStateMap.StationStateKeyValuePair Entry(string value, int min, int max) =>
            new() { Key = StationState.Vacant, Value = value, UseQuantity = true, QuantityMin = min,
                QuantityMax = max };
    }
}
