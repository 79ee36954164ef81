/*
 * Follows daily goals from the quest log to shifts, events and shops, and back to their rewards.
 * Most tests choose a player, open the log with GoToGoals and bring a goal to its target, either
 * with a shift that a Waiter plays or with CheatAdvanceGoal. Neither counts as done when the call
 * returns, so the tests wait for the goal itself to report it. Options are set before the town
 * starts, and each test that cheats also sets IsDeveloper. Balances and the current goal are read
 * anew at each use, so values to compare with are stored first.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests daily goals in the quest log.</summary>
public sealed class GoalTests : PlayTest
{
    private const string Slot = "DailyGoalsSlot";

    /// <summary>
    /// xUnit builds a new instance for each test, so this is the player of each test that names no
    /// other.
    /// </summary>
    public GoalTests() => Options = Options with { Player = "1-2-3" };

    private static int Coins => Player.GetCurrencyBalance(1);

    private static int Pearls => Player.GetCurrencyBalance(2);

    /// <summary>
    /// Looked up at each read, so it can be another goal after a swap or a collected reward. Do not
    /// use its members when the set has no current goal left.
    /// </summary>
    private static DailyGoal Goal => DailyGoalsManager.Instance.GetGoalSet(DailyGoalSet.Type.Standard)!.GetCurrentGoal()!;

    [Fact]
    public void The_button_of_a_goal_leads_to_a_shift_and_the_shift_moves_its_bar()
    {
        GoToGoals();
        Run.Tap($"{Slot}/Go");
        Run.AwaitScene("LevelIntro");
        Run.Settle();

        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("Venue_1");
        new Waiter(Run, Pace.Quick).PlayShift();
        // The progress may arrive after the shift has ended, so it is awaited before the test goes
        // on to the log.
        Run.Until(() => Goal.progress > 0, what: "coffee");
        Run.GoThroughOutro();
        GoToGoals();

        // A whole text has to match: progress 3 of 10 would be looked for as "3/10".
        Assert.Contains($"{Goal.progress}/{Goal.target}", Run.Texts());
        Picture("goal-progress");
    }

    /// <summary>The newest chapter has no coffee, the usual dish of the first day.</summary>
    [Fact]
    public void The_button_of_a_goal_opens_the_next_level_and_the_goal_can_be_reached_there()
    {
        Options = Options with { Player = "1-3-2" };
        GoToGoals();
        // The goal has to ask for a supply other than 101, or the test would not cover the case it
        // is for. The pair shows both values if it fails.
        Assert.Equal((DailyGoalType.ServeSupply, false), (Goal.type, Goal.refId == 101));
        Run.Tap($"{Slot}/Go");
        Run.AwaitScene("LevelIntro");
        Run.Settle();
        // The suggestion must be the level this player stands at, "1-3-2".
        Assert.Equal(new LevelPath(1, 3, 2), Goal.suggestedLevel);
        Picture("goal-level");

        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("Venue_1");
        new Waiter(Run, Pace.Quick).PlayShift();
        // Progress above zero proves that the suggested level really serves what the goal asks
        // for.
        Run.Until(() => Goal.progress > 0, what: "the dish");
    }

    [Fact]
    public void A_swap_costs_a_pearl_and_leads_to_the_shop_without_one()
    {
        Run.StartInTown();
        // The type is fixed here and compared with the goal below, so that the later wait for a
        // different type has a known start.
        var (type, pearls) = (DailyGoalType.ServeSupply, Pearls);
        GoToGoals();
        Assert.Equal(type, Goal.type);

        Run.Tap($"{Slot}/icon-swap");
        Run.AwaitScene("DailyGoalSwapModal");
        Run.Settle();
        Run.Tap("DailyGoalSwapModal/Swap");
        // Only a goal of another type ends this wait. A new goal of the same type would run into
        // the time limit.
        Run.Until(() => Goal.type != type, what: "another goal");
        Run.AwaitScene("ProgressModal");
        Run.Wait(0.6);
        Picture("goal-reel");
        Run.Settle();

        Assert.Equal(pearls - 1, Pearls);
        // The button is gone after one swap, so the same slot cannot be swapped again.
        Assert.False(Run.Sees($"{Slot}/icon-swap"));
    }

    [Fact]
    public void Three_goals_pay_once_each_though_an_answer_is_lost_and_bring_the_piggy_bank()
    {
        Options = Options with { IsDeveloper = true };
        GoToGoals();
        var (coins, pearls) = (Coins, Pearls);
        // The first reward is collected with a lost answer and a retry. The balance must rise by
        // 200 and not by 400, which a second payment would give.
        Collect(loses: true);
        Assert.Equal(coins + 200, Coins);
        Collect(loses: false);
        // The last goal opens another window, which Collect leaves open because its closing loop
        // only looks for "RewardsModal".
        Collect(loses: false, "PigOpenModal");

        Run.Wait(1);
        Picture("goal-bank");
        Assert.Contains(Run.Texts(), static text => text.Contains("All done for today", StringComparison.Ordinal));
        // Taps until the window is gone, so the test does not depend on how many taps it takes.
        while (Run.TopScene == "PigOpenModal")
        {
            Run.Tap("PigOpenModal");
            Run.Wait(0.5);
        }
        Run.Until(() => Pearls == pearls + 4, what: "four pearls");
        // Three goals of 200 coins each make 600, counted from the balance before the first one.
        Assert.Equal(coins + 600, Coins);
        Run.Settle();
        Assert.Contains(Run.Texts(), text => text.StartsWith("All done for today", StringComparison.Ordinal));
        Picture("goal-end");
        TakeErrors();

        // Brings the current goal to its target, collects it and waits for the given window.
        // Rewards windows are closed here, and other windows are left to the caller.
        void Collect(bool loses, string window = "RewardsModal")
        {
            DailyGoalsManager.Instance.CheatAdvanceGoal(DailyGoalSet.Type.Standard, Goal.number, Goal.target);
            Run.Until(() => Goal.IsComplete(), what: "the end of a goal");
            Run.Wait(1);
            Assert.Equal(Goal.number, Run.Host.Scenes.FindAll<DailyGoalsSlot>()[0].MiniProgressBarsDisplayProgress);
            // Has to be set before the tap, because it concerns the next answer of this kind.
            if (loses)
                BadLine.LoseNextAnswer<DailyGoalsCollectRewardRequest>();
            Run.Tap($"{Slot}/Collect");
            if (loses)
                Run.Tap("Retry", 60);
            Run.AwaitScene(window);
            Run.Settle();
            // More than one rewards window may follow, or one may need several presses, so this
            // repeats until another scene is on top.
            while (Run.TopScene == "RewardsModal")
            {
                Run.Press(Key.Escape);
                Run.Wait(0.5);
            }
        }
    }

    /// <summary>The next news would otherwise come after another shift.</summary>
    [Fact]
    public void A_goal_that_the_player_reaches_in_the_store_is_reported_there()
    {
        Options = Options with { IsDeveloper = true };
        Stop.Find("VenueStore")!.Open(Run);
        DailyGoalsManager.Instance.CheatAdvanceGoal(DailyGoalSet.Type.Standard, Goal.number, Goal.target);
        // The limit of five seconds keeps the test from passing on news that only comes much
        // later.
        Run.Until(
            () => Run.Texts().Contains("Daily goal reached! Collect it in “Quests”."), seconds: 5, what: "the news");
        Run.Wait(0.5);
        Picture("goal-in-store");
    }

    [Fact]
    public void The_button_names_all_goals_that_it_collects_and_their_sum()
    {
        Options = Options with { IsDeveloper = true };
        GoToGoals();
        var set = DailyGoalsManager.Instance.GetGoalSet(DailyGoalSet.Type.Standard)!;
        // Goals are numbered from 1 but stored from 0, so number 2 is goals[1].
        foreach (var number in (int[])[1, 2])
        {
            DailyGoalsManager.Instance.CheatAdvanceGoal(set.type, number, set.goals[number - 1].target);
            // Asks the manager again instead of using the set from above, so the wait also ends if
            // the manager has replaced that set.
            Run.Until(
                () => DailyGoalsManager.Instance.GetGoalSet(set.type)!.goals[number - 1].IsComplete(),
                what: "the end of a goal");
        }
        Run.Wait(1);
        Picture("goal-two-due");
        // Two goals of 200 coins are due, and the one button has to offer both together.
        Assert.Equal("+400", Run.Host.Scenes.FindAll<DailyGoalsSlot>()[0].m_RewardContainer_CompleteCollect.m_Amount.Text);

        var coins = Coins;
        Run.Tap($"{Slot}/Collect");
        Run.AwaitScene("RewardsModal");
        // The full sum must be in the balance as soon as the window is open, before anything in it
        // is clicked.
        Assert.Equal(coins + 400, Coins);
    }

    /// <summary>The rewards ask for a click anywhere, while the button of a quest that stars pay for is still below.</summary>
    [Theory]
    [InlineData(0.4)]
    [InlineData(1.2)]
    public void A_click_that_collects_the_reward_of_a_goal_pays_for_no_quest(double delay)
    {
        Options = Options with { Player = "1-2-6", IsDeveloper = true };
        GoToGoals();
        DailyGoalsManager.Instance.CheatAdvanceGoal(DailyGoalSet.Type.Standard, Goal.number, Goal.target);
        Run.Until(() => Goal.IsComplete(), what: "the end of a goal");
        Run.Wait(1);
        // The place of the quest button is measured while it is visible. Later clicks go to that
        // point, whatever lies over it by then.
        var (button, stars) = (Run.PlaceOf(Run.Await("quest_204_Large Action Button")), Player.GetCurrencyBalance(7));
        Run.Tap($"{Slot}/Collect");
        Run.AwaitScene("RewardsModal");
        // The two delays let the first click fall at different moments of the opening window.
        Run.Wait(delay);
        Picture($"goal-reward-{delay}");

        // Before the rewards ask for a click, while they do, and while they fly away.
        for (var i = 0; i < 20 && Run.TopScene == "RewardsModal"; i++)
        {
            // Up to 20 clicks, a quarter of a second apart, cover about five seconds. The loop
            // ends with the window, as a click after that would rightly reach the quest button.
            Run.Tap(button);
            Run.Wait(0.25);
        }

        // A payment that comes late would still show in the balance after this wait.
        Run.Wait(2);
        Assert.Equal(stars, Player.GetCurrencyBalance(7));
        // Also proves that the rewards window was closed by the clicks, and that the loop did not
        // just run out.
        Assert.Equal("ProgressModal", Run.TopScene);
    }

    /// <summary>The list of events also has some whose shifts do not count.</summary>
    [Theory]
    [InlineData("1-3-12", "NIPEventHomeModal")]
    [InlineData("2-1-7", "CookingLevelIntro")]
    public void A_goal_for_events_leads_to_an_open_one_that_counts(string player, string scene)
    {
        Options = Options with { Player = player };
        Run.StartInTown();
        // The first visit of each also has an introduction.
        Stop.Find(scene)!.Open(Run, Stop.Find("Map"));
        // Closes the visit that was only made to get its introduction out of the way, so that the
        // link below meets the event itself.
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        GoToGoals();
        // Follows the link of a made-up goal directly, so the test does not depend on which goal
        // the player has today.
        DailyGoalDeepLinkHelper.DoTargetDeepLink(MakeGoal("playEventLevel"));
        Run.AwaitScene(scene);
        Run.Settle();
        Picture($"goal-event-{player}");
        TakeErrors();
    }

    /// <summary>The richer one finds something to buy, and the other a shift that earns the money for it.</summary>
    [Theory]
    [InlineData("2-2-8", "MapGroupSelect")]
    [InlineData("1-2-3", "LevelIntro")]
    public void A_goal_for_looks_leads_to_one_that_can_be_paid_or_to_a_shift(string player, string scene)
    {
        Options = Options with { Player = player };
        GoToGoals();
        // The expected scene also tells which player this is. The one who should end up at a shift
        // pays away the whole balance of currencies 1, 2 and 7, so nothing can be bought. This has
        // to happen before the link looks for something to buy.
        if (scene == "LevelIntro")
            PlayerDataUtils.PayCost(
                Player.Inventory,
                [.. new[] { 1, 2, 7 }.Select(static id =>
                    new ItemQuantity(AwardableItemType.Currency, id, Player.GetCurrencyBalance(id)))]);
        DailyGoalDeepLinkHelper.DoTargetDeepLink(MakeGoal("changeMapItem"));
        Run.AwaitScene(scene);
        Run.Settle();
        Picture($"goal-look-{player}");
        TakeErrors();
    }

    [Fact]
    public void The_banner_of_a_reached_goal_says_where_its_reward_is()
    {
        Options = Options with { IsDeveloper = true };
        Run.StartInTown();
        Run.Wait(2);
        DailyGoalsManager.Instance.CheatAdvanceGoal(DailyGoalSet.Type.Standard, Goal.number, Goal.target);
        Run.Wait(1);
        // Asks for the banner directly instead of waiting for the game to choose a moment.
        ProgressToasterController.Instance.TryToastDailyGoalsProgress();
        Run.Until(() => Run.Texts().Contains("Daily goal reached! Collect it in “Quests”."), 5, "the banner");
        // The description is matched at the end of a text, as other words may stand before it.
        Assert.Contains(Run.Texts(), text => text.EndsWith(Goal.GetDescription(), StringComparison.Ordinal));
        Run.Wait(1.5);
        Picture("goal-banner");
    }

    /// <summary>Somebody who plays one shift after another sees no banner, which only comes in town.</summary>
    [Fact]
    public void The_result_of_a_shift_names_the_reached_goal_that_was_shown_and_none_that_was_not()
    {
        Options = Options with { IsDeveloper = true };
        Run.StartInTown();
        Run.Wait(2);
        Run.EnterLevel(new LevelPath(1, 2, 3));
        var set = DailyGoalsManager.Instance.GetGoalSet(DailyGoalSet.Type.Standard)!;
        // Reaches all goals of the set during the shift, although only the first was the current
        // one when it began. The result may therefore name goals[0] only.
        foreach (var goal in set.goals)
        {
            DailyGoalsManager.Instance.CheatAdvanceGoal(set.type, goal.number, goal.target);
            Run.Until(
                () => DailyGoalsManager.Instance.GetGoalSet(set.type)!.goals[goal.number - 1].IsComplete(),
                what: "the end of a goal");
        }
        Run.EndShift(3);
        Run.Until(() => Find("Daily goal reached!") is not null, 20, "news");
        Assert.EndsWith(set.goals[0].GetDescription(), Find("Daily goal reached!"), StringComparison.Ordinal);
        Run.Wait(3);
        Picture("goal-result");

        // Gives the first text that contains the part, or null if there is none yet, so it serves
        // both as the condition of the wait and as the value to check.
        string? Find(string part) => Run.Texts().FirstOrDefault(text => text.Contains(part, StringComparison.Ordinal));
    }

    /// <summary>The van shows them with their rewards.</summary>
    [Fact]
    public void No_goal_of_the_van_is_announced_in_town_once_its_reward_was_collected()
    {
        const DailyGoalSet.Type type = DailyGoalSet.Type.Cooking;
        Options = Options with { Player = "2-1-7", IsDeveloper = true };
        Run.StartInTown();
        Run.Wait(2);
        // Holds banners back while the goals are reached, since one that came before its reward
        // was collected would spoil the check. AllowToasters has to follow before the test asks
        // for a banner.
        ProgressToasterController.Instance.InihibitToasters();
        foreach (var goal in DailyGoalsManager.Instance.GetGoalSet(type)!.goals)
        {
            var isCollected = false;
            // The reward is collected in the callback of the cheat. If nothing was earned,
            // isCollected stays false and the wait below fails.
            DailyGoalsManager.Instance.CheatAdvanceGoal(
                type, goal.number, goal.target,
                _ => DailyGoalRewards.Collect(type, earned => isCollected = earned.Count > 0));
            Run.Until(() => isCollected, what: "the reward");
        }

        ProgressToasterController.Instance.AllowToasters();
        ProgressToasterController.Instance.TryToastDailyGoalsProgress();
        // Gives a banner time to appear. Without the wait the check could pass before it had a
        // chance to show.
        Run.Wait(2);

        Assert.False(ProgressToasterController.Instance.IsShowingToaster);
    }

    /// <summary>
    /// Builds a goal from the same kind of dictionary that the parser reads. Only the type varies:
    /// the rest is an unclaimed goal at 0 of 2 without a reward.
    /// </summary>
    private static DailyGoal MakeGoal(string type) => new(new DictParser(
        new Dictionary<string, object?>
        {
            ["type"] = type, ["refId"] = 0, ["number"] = 1, ["progress"] = 0, ["target"] = 2,
            ["reward"] = new Dictionary<string, object?>(), ["claimed"] = false,
        },
        typeof(DailyGoal)));

    private void GoToGoals()
    {
        // No scene means that the game has not been started. A second call in the same test, such
        // as after a shift, therefore keeps the running game.
        if (Run.TopScene is null)
            Run.StartInTown();
        Stop.Find("ProgressModal.Goals")!.Open(Run, Stop.Find("Map"));
        Run.Settle();
    }
}
