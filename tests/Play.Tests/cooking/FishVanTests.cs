/*
 * Plays the game from the town through the fish van's page, its shifts, store and ranking, and
 * checks what the player sees against what the game has on record. A test sets Options before its
 * first step, because they decide which player the game starts with. From there the usual way is
 * town, van page, shift, outro and back to the page, with waits between the steps since scenes
 * change over time. Balances and plays are read from the game's own singletons, so a value needed
 * for comparison has to be noted before the step that changes it. Small helpers bring the game to
 * a common starting point, such as a running shift or a day with a grand prize.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests everything between two shifts in the fish van.</summary>
public sealed class FishVanTests : PlayTest
{
    /// <summary>
    /// Compared with Pupil.Lesson to tell that the van's first lesson is running, and handed to
    /// Pupil.Follow.
    /// </summary>
    private const string Lesson = "kCookingEvent";
    /// <summary>
    /// The first two are sorts of currency for GetCurrencyBalance. The third is the id of a supply,
    /// which is bought as a recipe and has a level in venue 10.
    /// </summary>
    private const int Pearls = 2, SandDollars = 15, Cucumber = 1005;

    /// <summary>
    /// Looked up at each use instead of being kept in a field, so a test that restarts the game
    /// reads the record of the new run.
    /// </summary>
    private static PlayerDataController Record => PlayerDataController.Instance;

    /// <summary>
    /// The van's level. Its first number is the venue that the checks of recipes and machines ask
    /// for, and its chapterPath goes with each purchase made without the store.
    /// </summary>
    private static readonly LevelPath s_Quay = new(10, 1, 1);

    /// <summary>
    /// Needs a running cooking event and throws without one, so tests open the van or await the
    /// event before they read it.
    /// </summary>
    private static int Plays =>
        LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking)!.GetNumPlaysRemaining();

    [Fact]
    public void Before_the_first_shift_the_page_offers_no_boosts_or_upgrades()
    {
        Options = Options with { Player = "2-1-7", HasTutorials = true };
        Run.StartInTown();
        Run.OpenVan();
        Run.Wait(1);
        // Shows that the page has been drawn. Without this the two checks for missing texts would
        // also pass on an empty page.
        Assert.NotEmpty(NumbersInRanking());

        Assert.DoesNotContain("Choose your boosts", Run.Texts());
        Assert.DoesNotContain("Upgrades", Run.Texts());
        Picture("van-first");
    }

    [Fact]
    public void The_closed_van_names_the_restaurant_whose_level_opens_it()
    {
        Options = Options with { Player = "1-2-3" };
        Stop.Find("CookEventComingSoonModal")!.Open(Run);
        // The text must equal a whole entry of the list, including the line break before the
        // bracket.
        Assert.Contains("Opens after level 6 of chapter 5\n(Pizzeria Luna)", Run.Texts());
    }

    [Fact]
    public void A_shift_takes_a_play_and_pays_for_a_recipe()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.OpenVan();
        // Adds energy before the amount is noted, so there is something to lose if the shift were
        // to take energy as well as a play.
        Record.ChangeQuantity(AwardableItemType.Energy, (int)EnergyType.NIPEvent, 7);
        var (plays, coins, energy) = (
            Plays, Record.GetCurrencyBalance(1), Record.GetEnergyAmount(EnergyType.NIPEvent, updatePredictedBalance: false));

        Run.Tap("CookingLevelIntro/Play");
        // Gameplay can be in progress while the scene change still runs, so both conditions are
        // awaited.
        Run.Until(static () => SceneManager.Instance.GameplayInProgress && !SceneManager.Instance.IsTransitioning, what: "the van");
        // The play is gone as soon as the shift starts, not when it ends.
        Assert.Equal(plays - 1, Plays);
        Assert.Equal(energy, Record.GetEnergyAmount(EnergyType.NIPEvent, updatePredictedBalance: false));
        ShiftPlayer.For(Run, Pace.Quick).PlayShift();
        // Read before the outro is left, while the statistics of this level are at hand. The
        // balance is checked against it later.
        var earned = LevelStatsUtils.LevelStatsEntity!.levelStats.truckBucksCollected;
        Run.Await("Stars/Tap to continue");
        Run.Wait(5);
        Assert.Contains("You’re in place 1!", Run.Texts());
        Run.GoThroughOutro();
        Run.AwaitScene("CookingLevelIntro");
        // The player rises from the last place.
        Run.Until(static () => NumbersInRanking().Length > 0, what: "the ranking");
        // The numbers come in the order of the rows on the page, so being equal to their sorted
        // copy means that places count upwards from top to bottom.
        Assert.Equal(NumbersInRanking().Order(), NumbersInRanking());
        // The day's goals are drawn. The shift or the new recipe may reach some of them, which pays 100 or 150 each.
        int[] goals = [0, 100, 150, 250];
        var balance = Record.GetCurrencyBalance(SandDollars);
        // No earlier balance is subtracted, so the player has to begin without sand dollars. For
        // example, 180 earned and a balance of 330 leave 150, which is one of the allowed sums.
        Assert.Contains(balance - earned, goals);
        Assert.Equal(coins, Record.GetCurrencyBalance(1));

        Run.Tap("To the store");
        Run.AwaitScene("CookingStore");
        Run.Tap("Card 1");
        Run.Tap("Question/Buy");
        Run.AwaitScene("RewardsModal");

        // The recipe costs 150, and buying it may itself complete a goal. From a balance of 400,
        // both 250 and 350 would pass, with differences of 0 and 100.
        Assert.Contains(Record.GetCurrencyBalance(SandDollars) - (balance - 150), goals);
        Assert.Equal(1, Record.GetSupplyLevel(Cucumber, inVenue: 10));
    }

    [Fact]
    public void What_a_completed_goal_pays_can_be_spent_in_the_store_after_the_shift()
    {
        Options = Options with { Player = "2-1-7", IsDeveloper = true };
        Run.StartInTown();
        Run.OpenVan();
        Run.Tap("CookingLevelIntro/Play");
        Run.AwaitScene("Venue_Cooking_2");
        // Advancing by the whole target completes the goal whatever progress it has already.
        DailyGoalsManager.Instance.CheatAdvanceGoal(DailyGoalSet.Type.Cooking, Goal().number, Goal().target);
        Run.Until(static () => Goal().IsComplete(), what: "the end of a goal");
        // Ends the shift without any cooking, so the goal is what pays here.
        Run.EndShift(stars: 0);
        Run.Until(
            () =>
            {
                // A tap in the middle of the screen moves the outro on. It is repeated at each
                // poll because the outro may need several.
                if (Run.TopScene == "LevelOutro")
                    Run.Tap(Run.Host.Display.SafeArea.Size / 2);
                // Checked at each poll and not just at the end, so the test fails as soon as the
                // level page comes up before the reward.
                Assert.NotEqual("CookingLevelIntro", Run.TopScene);
                return Run.TopScene == "RewardsModal" && Run.IsAtRest;
            },
            60, "the reward");

        // Fetches the goal anew at each call, so the wait above sees its latest progress.
        static DailyGoal Goal() => DailyGoalsManager.Instance.GetGoalSet(DailyGoalSet.Type.Cooking)!.GetCurrentGoal()!;
    }

    [Fact]
    public void Who_cannot_pay_for_anything_comes_straight_to_the_next_shift()
    {
        // The same way as in the test before, but with no goal completed, so the player comes out
        // of the shift with nothing to spend.
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.OpenVan();
        Run.Tap("CookingLevelIntro/Play");
        Run.AwaitScene("Venue_Cooking_2");
        Run.EndShift(stars: 0);
        Run.Until(
            () =>
            {
                if (Run.TopScene == "LevelOutro")
                    Run.Tap(Run.Host.Display.SafeArea.Size / 2);
                // The store must not come up even for a moment on the way to the next shift.
                Assert.NotEqual("CookingStore", Run.TopScene);
                return Run.TopScene == "CookingLevelIntro" && Run.IsAtRest;
            },
            60, "the next shift");

        Run.Tap("To the store");
        Run.Tap("Card 1");
        Run.Tap("Question/Buy");
        // Buying without enough money opens this window instead of the reward, and its button
        // leads back to the van's page.
        Run.Tap("CookEventTruckBuckInfoModal/To the van");
        Run.AwaitScene("CookingLevelIntro", 30);
        // The way leads past the town.
        Assert.False(SceneManager.Instance.IsSceneLoaded(ScenePaths.kMap));
        Run.Wait(1);
        Picture("van-again");
        Run.Tap("CookingLevelIntro/Play");
        Run.AwaitScene("Venue_Cooking_2");
        // A second shift, begun from the page that was reached through the window, shows that this
        // page works like the first one and can still be left for the town.
        Run.EndShift(stars: 0);
        Run.GoThroughOutro();
        Run.AwaitScene("CookingLevelIntro", 30);
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map", 30);
    }

    [Fact]
    public void Quests_done_in_a_shift_wait_until_the_player_asks_for_them()
    {
        Options = Options with { Player = "2-1-7", IsDeveloper = true };
        Run.StartInTown();
        Run.OpenVan();
        Run.Tap("CookingLevelIntro/Play");
        Run.AwaitScene("Venue_Cooking_2");
        var quests = QuestManager.Instance;
        // Keeps the id and not the quest, which is looked up again below. First throws if the
        // player has no started quest with this reward.
        var done = quests.Quests.First(static quest => quest is { State: QuestState.Started, config.rewardId: 4023 }).id;
        quests.CheatAdvanceQuest(done, 100);
        Run.Until(() => quests.GetQuestById(done).IsFinishable);
        // Switched on before the shift ends, so that it holds on the whole way through the outro
        // and back to the town.
        QuestIntroOutroController.Instance.StartsQuests = true;
        Run.EndShift(stars: 0);
        Run.Until(
            () =>
            {
                if (Run.TopScene == "LevelOutro")
                    Run.Tap(Run.Host.Display.SafeArea.Size / 2);
                // The quest is finishable by now, so its reward could come up here. It must not
                // interrupt the way to the next shift.
                Assert.NotEqual("RewardsModal", Run.TopScene);
                return Run.TopScene == "CookingLevelIntro" && Run.IsAtRest;
            },
            60, "the next shift");
        Run.Tap("CookingLevelIntro/icon-close");
        Run.AwaitScene("Map");
        // Gives the town time to open a window by itself. Only after it has stayed on top does the
        // test ask for the quests.
        Run.Wait(5);
        Assert.Equal("Map", Run.TopScene);

        Run.Tap("Quests");
        Run.AwaitScene("RewardsModal", 60);
    }

    [Fact]
    public void The_first_shift_shows_how_to_cook_and_serve()
    {
        Options = Options with { Player = "2-1-7", HasTutorials = true };
        Run.StartInTown();
        Run.OpenVan();
        Run.Tap("CookingLevelIntro/Play");

        // GoOn is passed along to close the windows and conversations that come between the steps
        // of the lesson.
        new Pupil(Run).Follow(Lesson, GoOn, seconds: 200);

        Assert.True(Contexts.sharedInstance.game.isLevelStarted);
        // Money in the van's own currency is the sign that a guest was served and paid.
        Assert.True(LevelStatsUtils.LevelStatsEntity!.levelStats.truckBucksCollected > 0, "the first guest was not served");
    }

    /// <summary>Also while the lesson's words are still to come.</summary>
    [Fact]
    public void A_click_on_what_the_first_lesson_lights_counts_at_once()
    {
        // The id of the fish once it is done. IsLit needs it to tell a pan that can be emptied
        // from one that is still frying.
        const int friedFish = 1003;
        Options = Options with { Player = "2-1-7", HasTutorials = true };
        Run.StartInTown();
        Run.OpenVan();
        Run.Tap("CookingLevelIntro/Play");
        Run.Until(static () => Pupil.Lesson == Lesson && Contexts.sharedInstance.game.isLevelStarted, 60, "the first lesson");

        // The order of cooking: take a fish, lift it from the pan, then finish it on the board.
        // Each round relies on the one before.
        foreach (var target in new[] { "v10_crate_1", "v10_left_pan_1", "v10_left_board_1" })
        {
            Run.Until(() => Active().AsksNextFor(target) && IsLit(target), 30, target);
            // Noted before the tap, because the step has moved on when the tap counts and the
            // message should name the one that was clicked.
            var step = Active().CurrentStepIndex;
            // The result of the tap is not used, since the wait below decides whether it counted.
            Run.TryTap(target);
            // Half a second is the measure of "at once". A lesson that takes the click later fails
            // here.
            Run.Until(() => !Active().AsksNextFor(target), 0.5, $"the end of the request for {target}, clicked in step {step}");
        }

        static Tutorial Active() => TutorialManager.Instance.ActiveTutorial!;

        // For the pan a highlight is not enough, as it can be lit while the fish is still raw.
        // With two highlights and no fried fish among the supplies, the answer is false for the
        // pan and true for the crate.
        static bool IsLit(string target) => Active().ActiveHighlightCount > 0
            && (target != "v10_left_pan_1" || Contexts.sharedInstance.game.GetGroup(GameMatcher.Supply).GetEntities()
                .Any(static supply => supply.supply.config?.id == friedFish));
    }

    [Fact]
    public void The_first_fries_have_a_lesson_of_their_own()
    {
        const int rawFries = 1011, fries = 1012;
        Options = Options with { Player = "2-1-7", Trial = "van", HasTutorials = true };
        Run.StartInTown();
        Run.OpenVan();
        Run.Tap("CookingLevelIntro/Play");
        Run.Until(
            static () => Pupil.Lesson == Lesson && Contexts.sharedInstance.game.isLevelStarted, 60, "the first lesson");
        // Skips the first lesson, which is not the subject here, and ends the shift so that the
        // next one can bring the lesson about fries.
        TutorialManager.Instance.SkipActiveTutorial();
        Run.EndShift(stars: 0);
        Run.Until(
            () =>
            {
                if (Run.TopScene == "LevelOutro")
                    Run.Tap(Run.Host.Display.SafeArea.Size / 2);
                return Run.TopScene == "CookingLevelIntro" && Run.IsAtRest;
            },
            60, "the next shift");

        new Pupil(Run).Follow("kFries", GoOn, seconds: 200);

        // Either state will do, because the lesson may end before the fries are done. A supply
        // without a config has no id and does not match.
        Run.Until(
            static () => Contexts.sharedInstance.game.GetGroup(GameMatcher.Supply).GetEntities()
                .Any(static supply => supply.supply.config?.id is rawFries or fries),
            10, "fries");
    }

    [Fact]
    public void Whoever_only_looks_into_the_van_finds_the_town_as_it_was()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.OpenVan();

        Run.Tap("CookingLevelIntro/icon-close");
        Run.AwaitScene("Map");
        Run.Settle();

        // A shift in the van deals with another type of energy, so after a mere look inside, the
        // counters in the town must be back at the standard type.
        Assert.All(
            Runtime.Scenes.FindAll<EnergyHUDController>(),
            static counter => Assert.Equal(EnergyType.Standard, counter.m_EnergyType));
    }

    [Fact]
    public void Whoever_passes_by_does_not_take_its_clicks()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        Run.Wait(8);
        var van = Run.Await("Fish van/van-open");
        // Puts each person at the van's own place but 0.7 lower, so that they stand where the
        // click goes.
        foreach (var person in MapCharacterManager.Instance!.GetActiveCharacters())
            person.Transform.Position = van.Transform.Position with { Y = van.Transform.Position.Y - 0.7f };

        Run.Tap(van);

        // The window for the player's name is the first thing the van opens for this player, so
        // its arrival proves that the van got the click.
        Run.AwaitScene(ScenePaths.kNameEntryModal.name!);
    }

    [Fact]
    public void A_shift_that_the_server_refuses_again_and_again_leaves_the_town_as_it_was()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        // Replaces the level in the parameters of every level request with number 99. The second
        // attempt is therefore refused just like the first.
        ALevelRequest.OnInitParams += static call => call["level"] = new LevelPath(10, 1, 99).ToDict();
        CookingUtils.LoadLevelIntro(LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking));
        Run.Tap("Try again");
        Run.Wait(1);
        Run.Tap("Later");

        // The refusals are expected errors, so they are taken out here and checked to be nothing
        // but answers with status 400.
        Assert.All(TakeErrors(), static error => Assert.Contains("400", error));
        // Opening a level holds back the town's content. After "Later" the queue has to run again,
        // or nothing more would come up in the town.
        Assert.False(MapContentQueue.Instance!.IsPaused);
    }

    [Fact]
    public void A_swapped_goal_of_the_day_comes_to_rest()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.OpenVan();
        Run.Tap("icon-swap");
        Run.AwaitScene("DailyGoalSwapModal");
        Run.Settle();

        Run.Tap("DailyGoalSwapModal/Swap");
        Run.AwaitScene("CookingLevelIntro");
        // The reel has to vanish first. Awaiting it straight away would be met by the reel from
        // before the swap, and the spin would go untested.
        Run.Until(() => !Run.Sees("In progress/Reel"), what: "the spin");

        Run.Await("In progress/Reel");
    }

    [Fact]
    public void The_look_that_its_best_cook_wins_leads_there()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        AwaitGrandPrize();
        // Opens the choice of looks for the statue directly instead of through a tap in the town.
        MapSceneManager.Instance.BeginMapGroupSelection(
            "statue", null, 0, false, GroupTransition.TransitionSpeed.None, null);
        Run.AwaitScene("MapGroupSelect");

        Run.Tap("golden_fish_mapgroupselect_button");
        Run.Wait(0.5);
        Picture("statue-prize");
        Run.Tap("Win it");

        Run.AwaitScene(ScenePaths.kNameEntryModal.name!);
        // Looking at the prize must not put it up: the statue still has the cup.
        Assert.Equal("cup", MapSceneManager.Instance.GetGroupState("statue"));
    }

    [Fact]
    public void The_ranking_shows_the_first_places_together_with_the_players_own()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        AwaitGrandPrize();
        Run.OpenVan();
        Run.Wait(1);
        Picture("van-grand-prize");

        var board = Runtime.Scenes.Find<EventLeaderboard>()!;
        // The grand prize takes up room on the board, so the check of the rows means something
        // only when it is there.
        Assert.True(board.m_GrandPrize!.HasPrize);
        // Both rows must be in view at the same scroll position, as nothing is scrolled between
        // the two checks.
        Assert.True(IsInView(static row => row.IsPlayer));
        Assert.True(IsInView(static row => row.m_LeaderboardPlace1.IsActiveInTree));

        bool IsInView(Func<LeaderboardUISlot, bool> isRow)
        {
            // Throws if no active row matches. Otherwise the corners of the row are brought into
            // the space of the visible area.
            var view = ScrollRectUtils.GetViewRect(board.m_ScrollRect);
            var row = (CanvasTransform)Runtime.Scenes.FindAll<LeaderboardUISlot>()
                .First(row => row.SceneObject.IsActiveInTree && isRow(row)).m_ContentsContainer.Transform;
            // Two opposite corners are enough for an upright rectangle. With a view from 0 to 300,
            // a row from 260 to 340 has one corner outside and counts as not in view.
            return new[] { row.Rect.Min, row.Rect.Max }.All(
                corner => view.Rect.Contains(view.FromWorld(row.ToWorld(new Vector3(corner, 0))).AsVector2()));
        }
    }

    [Fact]
    public void The_usual_view_of_the_town_comes_back_when_the_page_closes()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        var town = MapSceneManager.Instance.mapInput!;
        // At the beach, from where the van is out of view.
        MapCameraManager.Instance.CameraPanZoomTo(town.FirstViewPlace with { Y = -9 }, town.FirstViewSize);
        Run.Wait(3);
        Run.OpenVan();
        Run.Wait(3);
        // Noted while the page is open. It shows that the camera went from the beach to the van,
        // before the closing moves it again.
        var van = town.Transform.Position;

        Run.Tap("CookingLevelIntro/icon-close");
        Run.AwaitScene("Map");
        Run.Wait(3);

        Assert.InRange(van.Y, -1, 1);
        // The town returns to its first view, not to the place at the beach from where the van was
        // opened.
        Assert.Equal(town.FirstViewPlace, town.Transform.Position);
        Assert.Equal(town.FirstViewSize, Runtime.Drawing.MainCamera!.HalfHeight);
    }

    [Fact]
    public void Plays_that_midnight_has_brought_are_not_paid_for()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.OpenVan();
        // Both are noted before the count is set to 0 below, as they are what the refill must lead
        // back to.
        var (plays, pearls) = (Plays, Record.GetCurrencyBalance(Pearls));
        // The game does not know of them yet.
        LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking)!.GetState()!.numPlaysRemaining = 0;

        Run.Tap("Play without energy");
        Run.AwaitScene("OutOfEnergyModal");
        Run.Tap("Refill");
        // The count rises from 0 to the old number, although no pearls are taken, as the last
        // check shows.
        Run.Until(() => Plays == plays, what: "new plays");

        Assert.Equal(pearls, Record.GetCurrencyBalance(Pearls));
    }

    [Fact]
    public void Who_is_first_already_reads_so_before_paying_for_more_time()
    {
        BeginShift();
        Run.Wait(2);
        Picture("van-special");
        // The station of the day's special.
        Assert.Single(Runtime.Scenes.FindAll<DailySpecialMark>(), static mark => mark.m_Mark.IsActive);

        Run.RunOutOfTime(coins: 5000);
        Run.AwaitScene("PayToContinue");
        Run.Wait(1);
        Picture("van-first");

        Assert.Contains(Run.Texts(), static text => text.StartsWith("You’re in first place already!", StringComparison.Ordinal));
    }

    /// <summary>
    /// With 500 coins there are still places to win, with 5000 there are none, so the pause has to
    /// choose between two texts.
    /// </summary>
    [Theory]
    [InlineData(500, "Going on can move you up the scoreboard.")]
    [InlineData(5000, "You keep everything you earned.")]
    public void The_pause_promises_a_better_place_only_while_there_is_one(int coins, string text)
    {
        BeginShift();
        Run.Wait(2);
        // Set directly, since the text depends on the sum and not on how it was earned. It has to
        // be there before the pause opens.
        LevelStatsUtils.LevelStatsEntity!.levelStats.coinsCollected = coins;
        Run.Press(Key.Escape);
        Run.Wait(1);
        Picture($"van-pause-{coins}");

        Assert.Contains(text, Run.Texts());
    }

    [Fact]
    public void A_result_says_what_one_shift_must_earn_for_the_next_prize()
    {
        const int earned = 100;
        BeginShift();
        Run.RunOutOfTime(earned);
        Run.AwaitScene("PayToContinue");
        // Declines the offer of more time, which leads on to the result.
        Run.Press(Key.Escape);
        Run.Await("Stars/Tap to continue");
        Run.Wait(2);
        Picture("van-next-place");

        // The player's place is one more than the number of rows ahead: 7 rows ahead make place 8.
        var ahead = CookingUtils.FindRowsAhead(earned)!;
        var tiers = LevelSelectionController.Instance.SelectedLTEventInstance!.rewardTiers;
        // Throws if no better prize is left, so the sum earned must be low enough to leave one.
        var (score, _) = CookingUtils.FindNextPrize(tiers, ahead)!.Value;
        Assert.Contains(Run.Texts(), text =>
            text.StartsWith($"Place {ahead.Length + 1}. ", StringComparison.Ordinal)
            && text.Contains($"{StringUtils.FormatNumber(score)} in one shift wins ", StringComparison.Ordinal));
    }

    [Fact]
    public void A_new_recipe_shows_the_machines_that_come_with_it()
    {
        const int fries = 1012, secondPan = 1052;
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        // Finishing the remaining plays earns the money for the two recipes below, whose purchases
        // have to succeed.
        PlayAll();
        // Ask turns the callback into a result that can be awaited. An answer of null counts as a
        // purchase that failed.
        foreach (var recipe in new[] { Cucumber, fries })
            Assert.True(Run.Ask(done => PlayerDataController.Instance.PurchaseSupplyUnlock(
                recipe, s_Quay.chapterPath, answer => done(answer is not null))));
        Run.OpenVan();
        Run.Tap("To the store");
        Run.Await("Card 1/Machine");
        Run.Wait(1);
        Picture("van-machine");
        var (picture, machine) = (Run.Find("Card 1/Picture")!.Transform, Run.Find("Card 1/Machine")!.Transform);
        // The right edge of the picture must not pass the left edge of the machine, so the two do
        // not overlap on the card.
        Assert.True(GetEdge(picture, 1) <= GetEdge(machine, -1));
        Assert.Contains(Run.Texts(), static text => text.StartsWith("One of 4 machines ", StringComparison.Ordinal));
        Run.Tap("Card 1");
        Run.Wait(1);
        Picture("van-machine-question");
        Run.Tap("Question/Buy");
        Run.AwaitScene("RewardsModal");
        Run.Wait(3);
        Picture("van-machine-bought");

        Assert.Contains("Second fish pan", Run.Texts());
        // The machine was not bought by itself. Its level of 1 comes from the purchase of the
        // recipe.
        Assert.Equal(1, Record.GetStationLevel(secondPan, 1, 10));

        // Side is 1 for the right edge and -1 for the left. At X 100, with a width of 80 and a
        // scale of 0.5, the edges are 120 and 80. This holds for places whose position is their
        // centre.
        static float GetEdge(Transform place, int side) =>
            place.Position.X + side * ((CanvasTransform)place).Rect.Width * place.Scale.X / 2;
    }

    [Fact]
    public void Who_has_neither_tickets_nor_pearls_goes_on_for_a_clip()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.OpenVan();
        Run.Tap("CookingLevelIntro/Play");
        Run.AwaitScene("Venue_Cooking_2");
        // Only the game's copy of the balance is reduced.
        Record.PayCosts(
        [
            new ItemQuantity(AwardableItemType.Currency, Pearls, Record.GetCurrencyBalance(Pearls)),
            .. new[] { 0, 2, 3 }.Select(static sort => new ItemQuantity(
                AwardableItemType.LevelContinue, sort, Record.GetInventoryBalance(AwardableItemType.LevelContinue, sort))),
        ]);
        Run.RunOutOfTime(coins: 100);
        Run.AwaitScene("PayToContinue");
        Run.Wait(1);
        Picture("van-clip");

        Run.Tap("For a clip");
        Run.Until(static () => !Contexts.sharedInstance.game.isPaused, 30, "the way on");

        Assert.Equal("Venue_Cooking_2", Run.TopScene);
        // The clip has to grant new time, so a clock at zero fails, as does one beyond 30 seconds.
        Assert.InRange(CountdownSystem.GetTimeRemaining(Contexts.sharedInstance.game.levelEntity!), 5, 30);
    }

    [Fact]
    public void A_game_that_ends_in_a_shift_has_used_the_play_and_earned_nothing()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.OpenVan();
        var (plays, money) = (Plays, Record.GetCurrencyBalance(SandDollars));
        Run.Tap("CookingLevelIntro/Play");
        Run.AwaitScene("Venue_Cooking_2");
        Run.BeginShift();
        // Works for a while without finishing, so there is something earned that could wrongly be
        // kept.
        ShiftPlayer.For(Run, Pace.Quick).Work(30);

        Run.Restart();
        Run.StartInTown();
        Run.OpenVan();

        // Read after the restart, so the numbers are those that outlast the run: one play fewer
        // and the same money.
        Assert.Equal((plays - 1, money), (Plays, Record.GetCurrencyBalance(SandDollars)));
    }

    [Fact]
    public void A_game_that_ends_in_the_outro_has_paid_once()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.OpenVan();
        Run.Tap("CookingLevelIntro/Play");
        Run.AwaitScene("Venue_Cooking_2");
        ShiftPlayer.For(Run, Pace.Quick).PlayShift();
        Run.AwaitScene("LevelOutro");
        // Has to be read before the restart, which ends the level and its statistics.
        var earned = LevelStatsUtils.LevelStatsEntity!.levelStats.truckBucksCollected;

        Run.Restart();
        Run.StartInTown();

        // Equal and not merely greater: paying twice or not at all would both fail. The player
        // starts with none of this currency.
        Assert.Equal(earned, Record.GetCurrencyBalance(SandDollars));
    }

    [Fact]
    public void New_plays_cost_more_the_second_time_and_the_window_says_so()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        var plays = Plays;
        // The price doubles from the first refill to the second. Each round uses up all plays,
        // pays, and compares the window's price with what was taken.
        foreach (var price in new[] { 5, 10 })
        {
            PlayAll();
            Run.OpenVan();
            var pearls = Record.GetCurrencyBalance(Pearls);
            Run.Tap("Play without energy");
            Run.AwaitScene("OutOfEnergyModal");
            Assert.Contains($"{price}", Run.Text("Refill"), StringComparison.Ordinal);
            Run.Tap("Refill");
            Run.Until(() => Plays == plays, what: "new plays");
            Assert.Equal(pearls - price, Record.GetCurrencyBalance(Pearls));
            // The second round begins in a new run, so the higher price must outlast the end of
            // the game.
            Run.Restart();
            Run.StartInTown();
        }
    }

    [Fact]
    public void On_Friday_the_prize_comes_by_itself_recipes_are_kept_and_one_guest_stops_the_others()
    {
        // In seconds, 259200 in all. The restart below lets this much time pass, which ends the
        // stage.
        const int threeDays = 3 * 24 * 3600;
        Options = Options with { Player = "2-1-7", HasNews = true };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        PlayAll();
        Assert.True(Run.Ask(static done => PlayerDataController.Instance.PurchaseSupplyUnlock(
            Cucumber, s_Quay.chapterPath, answer => done(answer is not null))));

        Run.Restart(threeDays);
        Run.StartInTown();
        AwaitNews("CookingLeaderboardClaim");
        Run.Wait(1);
        Picture("van-prize");
        Run.Tap("Collect");
        Run.AwaitScene("RewardsModal");
        Run.Restart();
        Run.StartInTown();
        // Watches for at least 20 seconds, closing other windows meanwhile, since a second claim
        // could wait behind them.
        for (var i = 0; i < 20; i++)
            Assert.False(IsShowingNews("CookingLeaderboardClaim"));

        Assert.Equal(1, Record.GetSupplyLevel(Cucumber, inVenue: 10));
        Run.EnterLevel(s_Quay);
        Run.BeginShift();
        var player = ShiftPlayer.For(Run, Pace.Average);
        // Plays in steps of one second until a guest freezes the others. The limit turns an
        // endless wait into a failure with a reason.
        for (var i = 0; !IsAnybodyFrozen(); i++)
        {
            Assert.True(i < 100, "Nobody stops the others.");
            player.Work(1);
        }
        Run.Until(() => Run.Texts().Contains("Serve Mabel first! Then the ice melts."), 2, "the reason");
        Picture("van-frozen");
        // Goes on serving until the frozen guests are released, again with a limit.
        for (var i = 0; IsAnybodyFrozen(); i++)
        {
            Assert.True(i < 40, "The others are never served again.");
            player.Work(1);
        }
        Run.Wait(0.5);
        Assert.DoesNotContain("Serve Mabel first! Then the ice melts.", Run.Texts());
    }

    [Fact]
    public void A_box_can_be_bought_again_where_it_was_opened()
    {
        Options = Options with { Player = "2-1-7", Trial = "van" };
        Run.StartInTown();
        Run.OpenVan();
        Run.Tap("CookingLevelIntro/Play");
        Run.AwaitScene("Venue_Cooking_2");
        ShiftPlayer.For(Run, Pace.Quick).PlayShift();
        Run.GoThroughOutro();
        Run.AwaitScene("CookingLevelIntro");
        var money = Record.GetCurrencyBalance(SandDollars);
        Run.Tap("To the store");
        Run.Await("Card 2");
        // Noted in the store before the box opens, to be compared once both boxes are done.
        var music = MusicManager.Instance.CurrentMusicState;
        Run.Tap("Card 2");
        Run.Tap("Question/Buy");
        Run.AwaitScene("MysteryBoxModal");

        // The box has to have arrived closed before the tap that opens it. An earlier tap could be
        // lost.
        Run.Until(static () => Boxes.Current.ModalState == MysteryBoxModal.MysteryBoxModalState.Closed);
        Run.Tap("Tap");
        Run.Tap("Once more");

        // The first box costs 200 and the second 240, so 1000 must become 560.
        Run.Until(() => Record.GetCurrencyBalance(SandDollars) == money - 200 - 240, what: "the second price");
        Run.AwaitScene("MysteryBoxModal");
        // Taps about twice a second until the second box has shown everything and the store is on
        // top again.
        Run.Until(
            () =>
            {
                Run.Tap(Run.Host.Display.SafeArea.Size / 2);
                Run.Wait(0.5);
                return Run.TopScene == "CookingStore";
            },
            what: "the store after the second box");
        // A click too many, beside the window.
        Run.Tap(new Vector2(800, 40));
        Run.Wait(1);
        Assert.Equal("CookingStore", Run.TopScene);
        Assert.Equal(music, MusicManager.Instance.CurrentMusicState);
    }

    /// <summary>Only the second stage has one.</summary>
    private void AwaitGrandPrize()
    {
        Run.AwaitCookingEvent();
        // Goes on by one day at a time, seven at most, until the event offers a reward for tier 0.
        // The event is awaited again after each jump, because the time skipped may have ended a
        // stage.
        for (var days = 0; days < 7 && !HasGrandPrize(); days++)
        {
            Run.Skip(24 * 3600);
            Run.AwaitCookingEvent();
        }

        static bool HasGrandPrize() => LTEventManager.GetLeaderboardTierReward(
            LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking), 0) is not null;
    }

    /// <summary>Places of the ranking from top to bottom, without those that have a medal.</summary>
    private static int[] NumbersInRanking() =>
    [
        .. Runtime.Scenes.FindAll<LeaderboardUISlot>()
            .Where(static row => row.m_ContentsContainer.IsActiveInTree)
            .OrderByDescending(static row => row.m_ContentsContainer.Transform.Position.Y)
            .SelectMany(static row => new[] { row.m_LeaderboardPlace4, row.m_LeaderboardPlace4_player })
            .Where(static badge => badge.IsActive)
            .Select(static badge => int.Parse(badge.FindBelow<Label>()!.Text)),
    ];

    /// <summary>
    /// False also when there are no guests at all.
    /// </summary>
    private static bool IsAnybodyFrozen() => Array.Exists(
        Contexts.sharedInstance.game.GetGroup(GameMatcher.CustomerState).GetEntities(),
        static guest => guest.customerState.state == CustomerState.FrozenWhileWaitingForRequest);

    /// <summary>
    /// Sets the options itself and therefore has to be the first call of a test. It ends with
    /// Run.BeginShift, after which the shift is running.
    /// </summary>
    private void BeginShift()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.OpenVan();
        Run.Tap("CookingLevelIntro/Play");
        Run.AwaitScene("Venue_Cooking_2");
        Run.BeginShift();
    }

    private void PlayAll()
    {
        // The number of plays is read once, as it falls with each shift. With 3 plays, a loop that
        // counted up and compared with the current number would stop after 2.
        for (var i = Plays; i > 0; i--)
            Assert.True(Run.StartLevel(s_Quay) && Run.FinishLevel());
    }

    /// <summary>Watches for a second, and closes other windows.</summary>
    private bool IsShowingNews(string window)
    {
        Run.Wait(1);
        if (Run.TopScene == window)
            return true;
        // Another window is closed only once it is at rest. The claim may come up after that, so
        // callers ask again and again.
        if (Run.TopScene != "Map" && Run.IsAtRest)
            Run.Press(Key.Escape);
        return false;
    }

    private void GoOn()
    {
        // Does nothing while something moves. The chain stops at the first tap that succeeds, so
        // one call makes one step at most.
        if (Run.IsAtRest)
            _ = Run.TryTap("That's me!") || Run.TryTap("CookingLevelIntro/Play") || Run.TryTap("Begin")
                || Run.TryTap("ConversationModal/Skip") || Run.TryTap("CookEventIntroModal/Close");
    }
}
