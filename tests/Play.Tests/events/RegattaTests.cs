/*
 * Plays regatta shifts with the driver in Run and compares the player's balances and scores with
 * what the windows show. A test sets Options before Run.StartInTown. It then calls the inherited
 * PlayShift for a whole round from town to town, or enters the level itself when it has to look at
 * or change something in the middle. Conditions that concern a whole passage are put in a
 * Run.Stepped handler before the passage begins, while single results are awaited with Run.Until.
 * OrderBunting and Play hold the steps that several checks share.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class RegattaTests : RegattaTest
{
    private const int Rosettes = 11;

    [Fact]
    public void After_a_lost_shift_the_button_to_the_event_leads_there_and_not_to_the_upgrades()
    {
        Options = Options with { Player = "1-3-12" };
        Run.StartInTown();
        // Subscribed before the shift, so the check also covers scenes that come and go on the
        // way. PlayShift ends on the map, where a look at the top scene would no longer show a
        // detour through the upgrades.
        Run.Stepped += () => Assert.NotEqual("VenueStore", Run.TopScene);
        PlayShift(level: 1, stars: 0);
    }

    [Fact]
    public void Its_shifts_cost_their_own_energy_and_pay_for_bunting()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        PlayShift(3, stars: 1);
        Run.Wait(1);

        Assert.Equal(30, Player.GetEnergyBalance(EnergyType.Standard, updatePredictedBalance: true)!.energy);
        // Read before the order, because the wait below compares with it. The lower bound of 5
        // also makes sure that the order can be paid: from 7 rosettes, for example, exactly 2 must
        // remain.
        var rosettes = Player.GetCurrencyBalance(Rosettes);
        Assert.InRange(rosettes, 5, 9);
        OrderBunting();
        Run.Until(() => Player.GetCurrencyBalance(Rosettes) == rosettes - 5);
        Picture("regatta-town");
    }

    [Fact]
    public void The_prizes_of_a_level_come_with_the_shift_and_no_other_is_promised()
    {
        Options = Options with { Player = "1-3-12" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 201, 1));
        // Has to be read before the shift ends, since the prizes are credited with the shift and
        // the wait below measures the difference.
        var coins = Player.GetCurrencyBalance(1);
        Run.EndShift(2);
        var outro = LevelOutroController.Instance;
        Run.Until(() => Player.GetCurrencyBalance(1) == coins + outro.CoinsEarnedThisLevel);
        // The prizes are part of the level's earnings and are not paid on top of them: with 80
        // points from the shift itself, the total would be 80 + 250 = 330, of which PrizeCoins is
        // 250.
        Assert.Equal(outro.BaseWinPointsEarned + 100 + 150, outro.CoinsEarnedThisLevel);
        Assert.Equal(100 + 150, outro.PrizeCoins);
        var promise = StringManager.Instance.GetString("Outro:PrizeFollows", [""]);
        Run.Stepped += () => Assert.DoesNotContain(Run.Texts(), text => text.Contains(promise, StringComparison.Ordinal));
        Run.GoThroughOutro();
    }

    [Fact]
    public void Clothes_that_a_level_pays_are_shown_without_who_wears_them_and_rosettes_fly_as_such()
    {
        Options = Options with { Player = "1-3-12" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 201, 2));
        Run.EndShift(3);
        // The sets gather sprite names over all steps, because the icons need not be on screen at
        // the same time. A name seen in many steps is kept once, so the assertions don't depend on
        // the number of steps.
        var (besideGoals, won, flying) = (new HashSet<string?>(), new HashSet<string?>(), new HashSet<string?>());
        Run.Stepped += () =>
        {
            besideGoals.UnionWith(Run.Host.Scenes.FindAll<SingleStar>()
                .Select(static star => star.m_GoalRewardIcon.NewImageSlot.Sprite?.Name));
            won.UnionWith(Run.Host.Scenes.FindAll<OutroReward>()
                .Where(static tile => tile.Item?.type == AwardableItemType.CharacterSkin)
                .Select(static tile => tile.m_ItemIcon.NewImageSlot.Sprite?.Name));
            // Narrowed to flying pieces with "Stars" in their object's name, as other rewards may
            // use the same movement. The picture is taken from the image below that object.
            flying.UnionWith(Run.Host.Scenes.FindAll<SimpleFlyToHUDMovementController>()
                .Where(static piece => piece.SceneObject.Name.Contains("Stars"))
                .Select(static piece => piece.SceneObject.FindBelow<Image>()!.Sprite?.Name));
        };
        Run.Wait(3);
        Run.Tap(Run.Host.Display.SafeArea.Size / 2);
        Run.Until(() => flying.Count > 0);
        Run.Wait(0.4);
        Picture("regatta-rosettes");
        Run.GoThroughOutro();
        Assert.Contains("regatta-suit", besideGoals);
        Assert.Contains("regatta-suit", won);
        // Stricter than the two checks above, which tolerate other icons: one more sprite name
        // among the flying pieces, or a piece without a sprite, fails here.
        Assert.Equal(["stars_nip1"], flying);
    }

    [Theory]
    [InlineData(1, "from guests", "en")]
    [InlineData(2, "Traje de Finn", "es")]
    public void The_result_names_a_reached_goal_of_the_day_beside_what_the_level_pays(int level, string prize, string language)
    {
        Options = Options with { Player = "1-3-12", IsDeveloper = true, Language = language };
        Run.StartInTown();
        Run.Wait(2);
        Run.EnterLevel(new LevelPath(1, 201, level));
        var goal = DailyGoalsManager.Instance.GetGoalSet(DailyGoalSet.Type.Standard)!.GetCurrentGoal()!;
        // Reaches the goal between entering the level and ending the shift, so that its news falls
        // due together with the result. Passing the goal's own target avoids a fixed number that
        // would depend on the goal of the day.
        DailyGoalsManager.Instance.CheatAdvanceGoal(DailyGoalSet.Type.Standard, goal.number, goal.target);
        Run.Wait(1);
        Run.EndShift(3);
        Run.Wait(3);
        Run.Tap(Run.Host.Display.SafeArea.Size / 2);
        var news = StringManager.Instance.GetString("DailyGoalProgressToaster:Title:GoalDue");
        // Both conditions apply to the same text. The news of the goal in one label and the prize
        // in another would not end the wait.
        Run.Until(
            () => Run.Texts().Any(text => text.StartsWith(news, StringComparison.Ordinal)
                && text.Contains(prize, StringComparison.Ordinal)),
            20, "both");
        Run.Wait(3);
        Picture($"regatta-goal-{level}");
    }

    [Fact]
    public void A_worse_replay_changes_no_score_and_who_lacks_rosettes_is_led_to_the_regatta()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        // Three stars first, then one: the second score must equal the first, so the weaker shift
        // may neither lower the total nor add to it.
        var best = Play(stars: 3);
        Assert.Equal(best, Play(stars: 1));

        Run.Wait(1);
        OrderBunting();
        Run.AwaitScene("NotEnoughNIPCurrencyModal");
        Run.Tap("NotEnoughNIPCurrencyModal/Go");
        Run.AwaitScene("NIPIntroOutroModal", 60);
    }

    [Fact]
    public void A_new_record_is_celebrated_at_once()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        // This shift sets the record that the next one has to beat. Without it there would be no
        // earlier result of this test to compare with.
        PlayShift(1, stars: 1);
        Run.EnterLevel(new LevelPath(1, 201, 1));
        Run.BeginShift();
        Run.Until(() => Contexts.sharedInstance.game is { isLevelStarted: true, isPaused: false });

        var record = LevelConfigController.Instance.CurrentInitResponse!.PreviousHighBaseScore;
        // Equalling the record is not enough: with a record of 120, 120 coins show nothing and 121
        // bring up the sign.
        Earn(record);
        Assert.False(Run.Sees("LevelHighscore"));
        Earn(record + 1);
        Assert.True(Run.Sees("LevelHighscore"));
        Picture("regatta-record");

        // Sets the shift's total and doesn't add to it, so the second call leaves record + 1. The
        // stats are handed back through ReplaceLevelStats after the change, and the wait gives the
        // display time to react.
        void Earn(int coins)
        {
            var entity = LevelStatsUtils.LevelStatsEntity!;
            entity.levelStats.coinsCollected = coins;
            LevelStatsUtils.ReplaceLevelStats(entity, entity.levelStats);
            Run.Wait(0.7);
        }
    }

    [Fact]
    public void Points_for_quick_service_are_visible_although_a_chain_goes_on_with_it()
    {
        Options = Options with { Player = "1-3-12" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 201, 1));
        Run.BeginShift();
        var game = Contexts.sharedInstance.game;
        Run.Until(
            () => CustomerUtils.GetMovableCustomer(game.GetGroup(GameMatcher.CustomerParty).GetEntities()) is not null, 20);
        Run.Tap("table_2");
        var table = GameEntityLink.GetLinkedEntity(Run.Await("table_2"))!;
        Run.Until(() => CustomerUtils.FindFirstCustomer(table, game) is not null, 10);
        Run.Wait(3);
        var guests = CustomerUtils.FindFirstCustomer(table, game)!;

        // Awards the quick service first and the chain right after it, without a step between
        // them, so the second could hide the first. The assertion looks for the first one's
        // points.
        CustomerUtils.TryAddFastServiceProjectPoints(guests, game);
        CustomerUtils.TryAddChainBonusProjectPoints(guests, game, 3, isPraised: true);
        Run.Wait(0.3);

        Picture("regatta-quick-service");
        Assert.Contains($"+{NIPProjectPointUtils.GetFastServicePoints()}", Run.Texts());
    }

    /// <summary>
    /// Expects the town on top. The drag moves the view 1000 units sideways to reach the marker. It
    /// returns right after Confirm, so the caller decides what must follow: a payment of 5 rosettes
    /// or the window about missing ones.
    /// </summary>
    private void OrderBunting()
    {
        Run.Drag(new Vector2(1300, 600), new Vector2(300, 600));
        Run.Wait(1);
        Run.Tap("Marker regatta_bunting");
        Run.AwaitScene("MapGroupSelect");
        Run.Tap("flags_mapgroupselect_button");
        Run.Tap("Confirm");
    }

    /// <returns>Total score on the leaderboard.</returns>
    private double Play(int stars)
    {
        PlayShift(1, stars);
        // Looked up after PlayShift is back in town. An event of this type must be active, as its
        // instance id selects the leaderboard.
        var run = LTEventManager.Instance.GetActiveEventOfType(LTEventType.nip)!;
        return LTEventManager.Instance.GetPlayerRowForEventLeaderboard(new(run.instanceId))!.score;
    }
}
