/*
 * Checks how daily goals are drawn, advanced, collected, swapped and replaced, and which level is
 * suggested for them. Most tests work on one Turn from m_Turns and change goals either by calls,
 * as the game would, or by setting a wish directly to get a known case. SaveAndGoOn stores the
 * turn and begins the next, and moving the clock by Day between turns brings a new set. Goals are
 * numbered from 1 in calls but from 0 in the Goals array, and number 0 in a call means the reward
 * for all three.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Tests daily goals and their rewards.</summary>
public sealed class GoalTests : IDisposable
{
    private const int Coins = 1;
    private const int Pearls = 2;

    private const double Day = 24 * 60 * 60;

    /// <summary>
    /// Not readonly, because some tests need another player or other tables. They dispose of the
    /// first one before they replace it, and Dispose then takes care of the second.
    /// </summary>
    private TestTurns m_Turns = new(player: "1-2-3");

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void Goals_pay_once_each_in_their_order_and_once_for_all_three()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        var set = DailyGoals.Open(turn)!;
        Assert.Equal(["serveSupply", "earnCoinsInVenue", "earnStars"], set.Goals.Select(goal => goal.Wish.Type));
        var (coins, pearls) = (Count(turn, Coins), Count(turn, Pearls));

        foreach (var number in new[] { 1, 2, 3 })
        {
            // Neither the goal nor the reward of the set can be had before this goal is reached.
            // As the loop goes on, the second check also shows that one or two collected goals are
            // not enough for the set.
            Assert.Throws<RefusedException>(() => Collect(turn, number));
            Assert.Throws<RefusedException>(() => Collect(turn, 0));
            Advance(turn, number);
            Assert.NotEmpty(Collect(turn, number).Rewards);
            turn = SaveAndGoOn(turn);
            // A repeated call is answered with nothing rather than refused, even in a later turn.
            Assert.Empty(Collect(turn, number).Rewards);
        }
        Assert.Equal(4, Assert.Single(Collect(turn, 0).Rewards).Quantity);
        turn = SaveAndGoOn(turn);
        Assert.Empty(Collect(turn, 0).Rewards);

        // The three goals bring 600 coins together and the set brings 4 pearls. Had one of the
        // repeated calls paid, the sums would be higher.
        Assert.Equal(coins + 600, Count(turn, Coins));
        Assert.Equal(pearls + 4, Count(turn, Pearls));
        Assert.Throws<RefusedException>(() => Collect(turn, 4));
        Assert.Throws<RefusedException>(() => GoalCalls.Collect(turn, new("cooking", 1)));
    }

    [Fact]
    public void A_shift_counts_for_all_goals_of_the_day_and_its_answer_tells_of_the_present_one()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        GoalCalls.ShowAll(turn);
        var dish = DailyGoals.Open(turn)!.Goals[0].Wish.RefId;

        // The nine of the neighbouring dish must not count, so the first goal stands at 6 and not
        // at 15.
        Play(turn, new() { SuppliesServed = new Dictionary<int, int> { [dish] = 6, [dish + 1] = 9 } }, coins: 90);

        Assert.Equal([6, 90, 0], DailyGoals.Open(turn)!.Goals.Select(goal => goal.Progress));
        // Although progress is kept for all three, the answer tells only of the goal that is at
        // hand.
        var told = Assert.Single(turn.Describe(AnswerPart.Every)["goals"]!.AsArray())!;
        Assert.Equal((1, 6, "serveSupply"), ((int)told["number"]!, (int)told["progress"]!, (string)told["type"]!));

        Play(turn, new() { SuppliesServed = new Dictionary<int, int> { [dish] = 60 } }, coins: 90);
        // 6 and 60 would make 66, but progress stops at the target of 15. The coins add up to 180.
        Assert.Equal([15, 180, 0], DailyGoals.Open(turn)!.Goals.Select(goal => goal.Progress));
        // Once the first is reached, the next shows what was done for it.
        Assert.Equal(
            [15, 180], turn.Describe(AnswerPart.Every)["goals"]!.AsArray().Select(goal => (int)goal!["progress"]!));
    }

    [Fact]
    public void What_was_done_on_the_day_before_its_goals_appeared_counts_for_all_kinds_of_them()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        var (tables, stars) = (turn.Rules, new ItemQuantity("currency", 7, 3));
        var isEvent = tables.Get<LevelTable>().IsOfEvent;
        // An event level is needed besides a story level, since some kinds of goal may count only
        // there.
        var ofEvent = tables.Get<LevelTable>().Venues
            .SelectMany(static venue => venue.Chapters.SelectMany(chapter =>
                chapter.Levels.Select(level => new LevelPath(venue.Id, chapter.Id, level.Id))))
            .First(isEvent);
        var guests = tables.Get<PartyTable>().Characters.ToDictionary(static guest => guest.Id, static _ => 1);
        // One of everything there is, so that whatever dish, guest or boost a goal asks for has
        // been served or used.
        var deeds = new ShiftDeeds
        {
            SuppliesServed = tables.Get<PartyTable>().Supplies.ToDictionary(static dish => dish.Id, static _ => 1),
            GuestsServed = guests,
            GuestsMatched = guests,
            GuestsDelighted = guests,
            BoostsUsed = tables.Get<BoostTable>().Boosts.ToDictionary(static boost => boost.Id, static _ => 1),
            BriskoModes = 1,
        };
        // Two shifts with the same deeds: a dish stands at 2 and the coins at 2 x 90 = 180.
        foreach (var level in new[] { new LevelPath(1, 1, 1), ofEvent })
            turn.Tell(new LevelFinished(level, new LevelResult(90, 0, 0, [], []) { Deeds = deeds }));
        turn.Tell(new ItemReceived(stars));
        turn.Tell(new ItemsPaid([stars]));
        turn.Tell(new Upgraded(UpgradeKind.Supply, 101, 2));
        turn.Tell(new Upgraded(UpgradeKind.Station, 101, 2));
        turn.Tell(new RecipeLearned(1001));
        turn.Tell(new CharacterLevelled(1, 2));
        turn.Tell(new LookBought(1, 1));
        turn.Tell(new PackageBought(
            tables.Get<PackageTable>().Packages.First(static package => package.Terms.Tile == DailyDeals.Tile)));
        turn = SaveAndGoOn(turn);

        // The set is opened only now, after all was done, so its progress has to come from what
        // was remembered of the day.
        var set = DailyGoals.Open(turn)!;
        // What was already enough is no goal: two stars have become four.
        Assert.Equal([(2, 15), (180, 400), (3, 4)], set.Goals.Select(static goal => (goal.Progress, goal.Wish.Target)));
        // Each kind of goal takes its turn as the current one. It must show some progress, but not
        // be complete from the start.
        Assert.Empty(FindKinds(static goal => goal.Progress == 0 || goal.IsComplete));
        m_Turns.Clock.Advance(Day);
        turn = SaveAndGoOn(turn);
        set = DailyGoals.Open(turn)!;
        // On the next day the same kinds must all begin at zero.
        Assert.Empty(FindKinds(static goal => goal.Progress > 0));

        // Uses the variables turn and set as they are at the time of the call, so the second use
        // works on the new day.
        string[] FindKinds(Func<GoalState.Goal, bool> isWanted) =>
        [
            .. turn.Rules.Get<GoalTable>().DailyGoals.Targets.Keys.Where(type =>
            {
                DailyGoals.Replace(turn, set, type);
                return isWanted(set.Current!);
            }),
        ];
    }

    [Fact]
    public void A_goal_that_replaces_another_begins_with_what_was_done_today()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        DailyGoals.Open(turn);
        Play(turn, new() { GuestsDelighted = new Dictionary<int, int> { [1] = 2, [2] = 1 } }, coins: 90);
        turn = SaveAndGoOn(turn);

        var set = DailyGoals.Open(turn)!;
        DailyGoals.Replace(turn, set, "serveMaxHappinessCustomers");
        // Two delighted guests of one kind and one of another make 3, though no goal asked for
        // them at the time.
        Assert.Equal(3, set.Current!.Progress);

        m_Turns.Clock.Advance(Day);
        turn = SaveAndGoOn(turn);
        set = DailyGoals.Open(turn)!;
        DailyGoals.Replace(turn, set, "serveMaxHappinessCustomers");
        Assert.Equal(0, set.Current!.Progress);
    }

    [Fact]
    public void What_replaces_a_dish_counts_as_that_dish()
    {
        const int lemonade = 103, ofRegatta = 190;
        m_Turns.Dispose();
        // The rules are changed before the player begins: in chapter 201, dish 190 is served in
        // place of lemonade.
        m_Turns = new TestTurns(
            static tables => tables["venues"]![0]!["chapters"]!.AsArray().Single(chapter => (int)chapter!["id"]! == 201)!
                ["supplySwaps"] = new JsonArray(new JsonObject { ["id"] = lemonade, ["swapId"] = ofRegatta, ["tags"] = new JsonArray() }),
            player: "1-2-3");
        var turn = m_Turns.BeginAsNewPlayer();
        DailyGoals.Open(turn)!.Goals[0].Wish = new("serveSupply", 15, lemonade);
        var deeds = new ShiftDeeds { SuppliesServed = new Dictionary<int, int> { [lemonade] = 1, [ofRegatta] = 4 } };

        // The level must lie in chapter 201, as the swap is entered only there.
        GoalDeeds.Count(turn, new LevelFinished(new(1, 201, 1), new LevelResult(90, 0, 0, [], []) { Deeds = deeds }));

        // One lemonade and four of its replacement.
        Assert.Equal(5, DailyGoals.Open(turn)!.Goals[0].Progress);
    }

    /// <summary>The diner and the hotel both serve a fish plate.</summary>
    [Fact]
    public void A_dish_of_the_same_name_counts_in_every_restaurant()
    {
        const int ofDiner = 110, ofHotel = 309, coffee = 101;
        var turn = m_Turns.BeginAsNewPlayer();
        DailyGoals.Open(turn)!.Goals[0].Wish = new("serveSupply", 20, ofHotel);

        Play(turn, new() { SuppliesServed = new Dictionary<int, int> { [ofDiner] = 4, [ofHotel] = 1, [coffee] = 7 } }, coins: 90);
        // Four from the diner and one from the hotel count, the seven coffees do not.
        Assert.Equal(5, DailyGoals.Open(turn)!.Goals[0].Progress);
    }

    [Fact]
    public void What_the_player_buys_also_counts_for_coming_goals()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        // The third goal is set although the first is the one at hand, to see that a purchase also
        // reaches goals still to come.
        DailyGoals.Open(turn)!.Goals[2].Wish = new("buyUpgrades", 2);

        turn.Tell(new Upgraded(UpgradeKind.Supply, 1, 1));
        turn.Tell(new LoyaltyRaised(CharacterId: 1, Level: 2));

        // The upgrade and the raised loyalty count as one purchase each.
        Assert.Equal([0, 0, 2], DailyGoals.Open(turn)!.Goals.Select(goal => goal.Progress));
    }

    [Fact]
    public void The_first_swap_of_a_day_costs_a_pearl_and_the_next_two()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        GoalCalls.ShowAll(turn);
        var pearls = Count(turn, Pearls);

        var first = GoalCalls.Swap(turn, new(DailyGoals.Standard));
        Assert.Equal((1, 2), (first.Costs[0].Quantity, first.NextSwapCost[0].Quantity));
        Assert.NotEqual("serveSupply", first.Goals.Goals[0].Type);
        // A second swap is refused until the goal that came from the first has been reached and
        // collected.
        Assert.Throws<RefusedException>(() => GoalCalls.Swap(turn, new(DailyGoals.Standard)));
        Advance(turn, 1);
        Collect(turn, 1);
        GoalCalls.Swap(turn, new(DailyGoals.Standard));
        // One pearl for the first swap and two for the second. The refused one in between cost
        // nothing.
        Assert.Equal(pearls - 3, Count(turn, Pearls));

        Advance(turn, 2);
        // A goal that is reached but not yet collected cannot be swapped away.
        Assert.Throws<RefusedException>(() => GoalCalls.Swap(turn, new(DailyGoals.Standard)));
        Collect(turn, 2);
        // Gives away all pearls, so that the swap after it fails for want of them. The goal at
        // hand is a fresh one, so nothing else stands in its way.
        turn.Pay(new ItemQuantity("currency", Pearls, Count(turn, Pearls)));
        Assert.ThrowsAny<Exception>(() => GoalCalls.Swap(turn, new(DailyGoals.Standard)));
    }

    [Fact]
    public void At_midnight_goals_are_new_and_what_was_not_collected_comes_by_letter()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        GoalCalls.ShowAll(turn);
        // Goal 1 is reached but left uncollected, and the turn is saved before the clock passes
        // midnight.
        Advance(turn, 1);
        m_Turns.Save(turn);
        m_Turns.Clock.Advance(Day);
        turn = m_Turns.Begin();
        var coins = Count(turn, Coins);

        // The game did not know that it was collected.
        Assert.Empty(Collect(turn, 1).Rewards);
        Assert.Equal([0, 0, 0], DailyGoals.Open(turn)!.Goals.Select(goal => goal.Progress));
        // Only yesterday's goal 1 gets the lenient empty answer. Goal 2 was not reached then, so
        // it is refused.
        Assert.Throws<RefusedException>(() => Collect(turn, 2));

        var letter = Assert.Single(
            InboxCalls.Show(turn).Messages, letter => letter.Subject == "DailyGoalsSlot:Title");
        Assert.Equal("currency", Assert.Single(letter.Items).Type);
        Assert.Single(InboxCalls.Collect(turn, new(letter.Id)).Rewards);
        // The 200 coins come once, through the letter. The late call before it added nothing.
        Assert.Equal(coins + 200, Count(turn, Coins));
    }

    /// <summary>Every drawn goal must be possible for this player, and every counted type must be drawn.</summary>
    [Theory]
    [InlineData("1-3-3")]
    [InlineData("1-6-9")]
    [InlineData("2-4-4")]
    public void Drawn_goals_of_a_day_differ_and_can_be_reached(string player)
    {
        // Lets go of the player from the field before the one for this case replaces it.
        Dispose();
        m_Turns = new TestTurns(player: player);
        var turn = m_Turns.BeginAsNewPlayer();
        var seen = new HashSet<string>();
        for (var day = 0; day < 20; day++)
        {
            var goals = DailyGoals.Open(turn)!.Goals;
            // No kind may occur twice on the same day.
            Assert.Equal(3, goals.Select(goal => goal.Wish.Type).Distinct().Count());
            Assert.All(goals, goal => Assert.True(goal.Wish.Target > 0));
            seen.UnionWith(goals.Select(goal => goal.Wish.Type));
            m_Turns.Save(turn);
            m_Turns.Clock.Advance(Day);
            turn = m_Turns.Begin();
        }
        // Twenty days with three goals each have to show at least seven kinds. On failure the
        // message lists those that came up.
        Assert.True(seen.Count >= 7, string.Join(", ", seen));
    }

    /// <summary>Unlocks the story level by level, and compares suggestions with the guests and orders of shifts.</summary>
    [Fact]
    public void Goals_and_quests_suggest_the_furthest_unlocked_level_in_which_they_can_be_reached()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        // The player starts with no level open, so that the loop can unlock them in the order of
        // the story.
        turn.State<LevelState>().Progress.Clear();
        var boosts = turn.Rules.Get<BoostTable>().Boosts;
        turn.Grant([.. boosts.Select(static boost => new ItemQuantity(Boosts.Type, boost.Id, 1))]);
        // For each dish, guest, boost and venue, the last level so far in which it was found. As
        // the levels come in order, a later one simply overwrites an earlier one.
        var lastLevels = new Dictionary<(string Type, int Id), LevelPath>();
        foreach (var level in turn.Rules.Get<LevelTable>().LevelsInOrder.Where(LevelTable.IsOfStory))
        {
            turn.State<LevelState>().Open(level);
            var mode = ModeQuestion.Ask(turn, level, eventId: 0);
            // One shift shows only some of the guests and dishes of a level, so the parties of
            // eight shifts with different play ids are put together.
            var parties = Enumerable.Range(0, 8)
                .SelectMany(number => Shifts.MakeParties(turn, mode, playId: $"{number:x8}"))
                .ToArray();
            var dishes = parties.SelectMany(party => party.Orders).SelectMany(order => order.SupplyValues);
            foreach (var id in dishes.Select(dish => dish.SupplyId).Distinct())
                lastLevels[("serveSupply", id)] = level;
            foreach (var id in parties.SelectMany(party => party.Members).Select(guest => guest.CharacterId).Distinct())
                lastLevels[("serveCharacter", id)] = level;
            foreach (var boost in Boosts.Find(turn, level))
                lastLevels[("useBoost", boost.Id)] = level;
            lastLevels[("earnCoinsInVenue", level.VenueId)] = level;

            // Everything found so far is checked again after each level, so a suggestion must also
            // stay on an earlier level if the newer one does not offer the thing.
            foreach (var ((type, id), last) in lastLevels)
            {
                // Type and id are in both tuples only so that a failure shows which goal it was.
                Assert.Equal((type, id, last), (type, id, GoalOffers.SuggestLevel(turn, new(type, 1, id))));
                var questType = type switch
                {
                    "serveSupply" => "serveSupplyXYTimes",
                    "serveCharacter" => "serveCharacterXAtMaxHappinessInVenueYChapterZNTimes",
                    "useBoost" => "useBoostXNTimes",
                    _ => null,
                };
                // Coins earned in a venue have no quest type here.
                if (questType is null)
                    continue;
                var quest = new QuestTable.Quest(0, questType, new() { X = id }, VenueId: 1, ChapterId: 1);
                Assert.Equal((questType, id, last), (questType, id, QuestGoals.SuggestLevel(turn, quest)));
            }
            // The other way round: a goal that can be drawn must ask for something that was found
            // in an open level. Wishes with RefId 0 name no such thing and are left out.
            var offers = new GoalOffers(turn);
            foreach (var wish in offers.FindTypes().Select(offers.Make).Where(wish => wish.RefId != 0))
                Assert.Contains((wish.Type, wish.RefId), lastLevels.Keys);
        }
    }

    [Fact]
    public void The_goal_that_the_player_knows_stays_and_the_next_ones_follow_the_story()
    {
        var lemonade = new GoalTable.Wish("serveSupply", 15, 103);
        var turn = m_Turns.BeginAsNewPlayer();
        var goals = DailyGoals.Open(turn)!.Goals;
        (goals[0].Wish, goals[0].Progress, goals[1].Wish) = (lemonade, 6, lemonade);
        // As after twenty lemonades on the same day.
        goals[2].Wish = lemonade with { Target = 40 };
        // Makes sure of the starting point: this player cannot be served lemonade yet, so the
        // goals set above are out of reach.
        Assert.False(new GoalOffers(turn).IsServed(lemonade));

        // An empty shift is enough to have the coming goals looked at again.
        Play(turn, new(), coins: 0);

        Assert.Equal((lemonade, 6), (goals[0].Wish, goals[0].Progress));
        Assert.True(new GoalOffers(turn).IsServed(goals[1].Wish));
        // The targets are those of newly made goals. The 40 set above is gone, and the third goal
        // asks for 20.
        Assert.Equal((15, 20), (goals[1].Wish.Target, goals[2].Wish.Target));
    }

    [Fact]
    public void A_goal_to_buy_an_upgrade_is_replaced_once_none_is_left()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        var goal = DailyGoals.Open(turn)!.Goals[0];
        goal.Wish = new("buyUpgrades", 1);
        // As long as upgrades are left, opening the goals does not touch the wish, so the change
        // at the end is due to the loop.
        Assert.Equal("buyUpgrades", DailyGoals.Open(turn)!.Goals[0].Wish.Type);

        foreach (var kind in Enum.GetValues<UpgradeKind>())
        {
            // Puts everything in the first restaurant at its highest level, as the number of
            // levels is also the last one.
            foreach (var thing in Upgrades.ThingsOf(turn, 1, kind))
                turn.State<UpgradeState>().Of(kind)[thing.Id] = thing.Levels.Length;
        }

        Assert.NotEqual("buyUpgrades", DailyGoals.Open(turn)!.Goals[0].Wish.Type);
    }

    [Fact]
    public void A_goal_to_buy_an_upgrade_leads_to_a_restaurant_that_sells_one()
    {
        using var turns = new TestTurns(player: "2-1-5");
        var turn = turns.BeginAsNewPlayer();
        var wish = new GoalTable.Wish("buyUpgrades", 1);
        // While both restaurants sell upgrades, the later one is suggested. Once it is sold out,
        // the suggestion goes back to the first.
        Assert.Equal(2, GoalOffers.SuggestLevel(turn, wish)?.VenueId);

        foreach (var kind in Enum.GetValues<UpgradeKind>())
        {
            foreach (var thing in Upgrades.ThingsOf(turn, 2, kind))
                turn.State<UpgradeState>().Of(kind)[thing.Id] = thing.Levels.Length;
        }

        Assert.Equal(1, GoalOffers.SuggestLevel(turn, wish)?.VenueId);
        Assert.True(new GoalOffers(turn).IsLeft(wish));
    }

    [Fact]
    public void Every_seventh_set_pays_better()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        var rewards = new List<int>();
        for (var day = 0; day < 8; day++)
        {
            rewards.Add(DailyGoals.Open(turn)!.RewardId);
            // All three goals are collected every day, so that each day completes a set.
            foreach (var number in new[] { 1, 2, 3 })
            {
                Advance(turn, number);
                Collect(turn, number);
            }
            // Every second reward is sent by letter.
            if (day % 2 == 0)
                Collect(turn, 0);
            m_Turns.Save(turn);
            m_Turns.Clock.Advance(Day);
            turn = m_Turns.Begin();
        }

        // The seventh set has the better reward and the eighth the usual one again. It makes no
        // difference whether the rewards before were collected or left for a letter.
        Assert.Equal([5004, 5004, 5004, 5004, 5004, 5004, 5005, 5004], rewards);
    }

    /// <summary>
    /// The amount is far above the targets, so one call reaches the goal whatever it asks for.
    /// </summary>
    private static void Advance(Turn turn, int number) =>
        GoalCalls.Advance(turn, new(DailyGoals.Standard, number, 100_000));

    private static GoalCalls.CollectAnswer Collect(Turn turn, int number) =>
        GoalCalls.Collect(turn, new(DailyGoals.Standard, number));

    /// <summary>
    /// Plays a whole shift in the first level, so the deeds arrive as they would in a game and not
    /// by a direct report.
    /// </summary>
    private static void Play(Turn turn, ShiftDeeds deeds, int coins) =>
        Shifts.Finish(turn, Shifts.Start(turn, new(1, 1, 1)), new LevelResult(coins, 0, 0, [], []) { Deeds = deeds });

    private static int Count(Turn turn, int currency) => Inventory.Count(turn, "currency", currency);

    /// <summary>
    /// Callers go on with the returned turn. Goals that were read from the old one belong to it and
    /// have to be opened again.
    /// </summary>
    private Turn SaveAndGoOn(Turn turn)
    {
        m_Turns.Save(turn);
        return m_Turns.Begin();
    }
}
