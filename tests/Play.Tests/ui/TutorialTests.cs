/*
 * Plays the shipped tutorials with a scripted player and checks that they begin, end, return or
 * give way at the right moment. BeginAs prepares a run: it chooses the saved player, attaches the
 * watcher of speech bubbles and the pupil, and starts in town; other helpers lead on to a level,
 * the store or the bakery. A test then lets m_Pupil follow a lesson by name, or acts on its own in
 * a Run.Until loop whose condition also does the clicking. When the run ends, EndRun fails the
 * test if the watcher has noted a fault.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests tutorials with a player who follows them.</summary>
public sealed class TutorialTests : PlayTest
{
    /// <summary>
    /// Set by BeginAs, and null before it. A test has to go through BeginAs or a helper that calls
    /// it first.
    /// </summary>
    private Pupil m_Pupil = null!;
    /// <summary>
    /// Created by CloseWindowOrWork when a shift first needs work, and kept so that later calls go
    /// on with the same waiter.
    /// </summary>
    private Waiter? m_Waiter;
    /// <summary>
    /// Stays null if a test fails before BeginAs, which EndRun allows for.
    /// </summary>
    private LessonSight? m_Sight;

    private static TutorialManager Tutorials => TutorialManager.Instance;

    private static int Coins => Player.GetInventoryBalance(AwardableItemType.Currency, 1);

    /// <summary>
    /// Holds for the tests of this class. They change further options using "with", which keeps
    /// these two switched on.
    /// </summary>
    public TutorialTests() => Options = Options with { HasTutorials = true, HasStory = true };

    [Fact]
    public void A_new_player_is_led_from_the_first_guest_to_the_first_terrace()
    {
        BeginAs("new");
        EnterFirstLevel();
        // A second pupil who thinks for 12 seconds instead of 0.5 takes this lesson. The shift has
        // to have started, and must not have been lost over his slowness.
        new Pupil(Run) { SecondsOfThought = 12 }.Follow("kFirstOrder", Begin, seconds: 200);
        Assert.True(Contexts.sharedInstance.game.isLevelStarted);

        // The condition does the work too: a call checks the texts, acts once and then says
        // whether the shift is over. Many tests here use Run.Until in this way.
        Run.Until(
            () =>
            {
                // The lesson has just explained it.
                Assert.DoesNotContain("The table takes on their color!", Run.Texts());
                CloseWindowOrWork();
                return Run.TopScene == "LevelOutro";
            },
            200, "the end of the shift");
        Run.GoThroughOutro();
        m_Pupil.Follow("kFirstBuild", CloseTalk);
        // The quest with number 102 is the one that builds the terrace.
        Run.Until(() => QuestManager.Instance.CompletedQuestIds.Contains(102), 60, "the terrace");
        Assert.False(Run.Sees("Admirer"), "the passer-by of the selection has stayed");
    }

    /// <summary>The level is won while the player is in town, so the scene is queued before the lesson begins.</summary>
    [Fact]
    public void The_scene_that_a_lesson_waits_for_does_not_wait_for_the_lesson()
    {
        BeginWithFirstBuild();
        // Would run out of time if the queued scene and the lesson waited for each other.
        m_Pupil.Follow("kFirstBuild", CloseTalk);
    }

    /// <summary>The looks are fully visible before the lesson points at them.</summary>
    [Fact]
    public void A_click_on_a_look_counts_although_the_lesson_about_it_is_only_beginning()
    {
        BeginWithFirstBuild();
        Run.Until(
            () =>
            {
                // Checked before the pupil acts. Otherwise he could click the look himself, and
                // the early click would not be tested.
                if (Run.Sees("butter_mapgroupselect_button"))
                    return true;
                // Outside the lesson, or when the pupil has nothing to obey, a conversation may be
                // in the way and is skipped.
                if (Pupil.Lesson != "kFirstBuild" || !m_Pupil.TryObey())
                    CloseTalk();
                return false;
            },
            120, "the looks");
        // Makes sure that the click below is really early: the lesson must not have come to the
        // step that waits for it.
        Assert.NotEqual(TutorialStepType.WaitForTaps, Tutorials.CurrentStepConfig?.stepType);

        Run.Tap(Run.PlaceOf(Run.Find("butter_mapgroupselect_button")!));

        Run.Until(() => Run.Texts().Contains("Yellow parasol"), 5, "the look in its place");
    }

    [Fact]
    public void A_lesson_that_gave_way_to_a_click_begins_when_the_player_is_back()
    {
        BeginAs("1-2-3");
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        // Covered by the lesson that is about to begin.
        Run.Until(() => Run.TopScene == "VenueStore" || Click("To the store"), 5, "the store");
        // Escape leads back from the store, and the lesson that the click had pushed aside has to
        // come after all.
        Run.Settle();
        Run.Press(Key.Escape);
        m_Pupil.Follow("kNapkins");

        // Taps the place of the button, because a tap by name would fail on something covered. It
        // returns false in either case, so that the loop ends when the store is really on top.
        bool Click(string name)
        {
            if (Run.Find(name) is var button && button != null)
                Run.Tap(Run.PlaceOf(button));
            return false;
        }
    }

    [Fact]
    public void What_a_lesson_points_at_is_there_while_the_mouse_still_rests_after_a_talk()
    {
        BeginAs("new");
        // The middle of the width at 12 percent of the height, where the taps on the talk leave
        // the mouse: 800 and 120 in a window of 1600 by 1000.
        var place = new Vector2(Run.Host.Display.Size.Width * 0.5f, Run.Host.Display.Size.Height * 0.12f);
        Run.Until(
            () =>
            {
                if (SceneManager.Instance.StoryInProgress)
                    Run.Tap(place);
                Run.Wait(0.25);
                // The loop ends when the lesson asks for a tap and its words are visible, not
                // merely when the talk is over.
                return Tutorials.CurrentStepConfig?.stepType == TutorialStepType.WaitForTaps
                    && Tutorials.TutorialCanvas is { SpeechBubble.IsVisible: true };
            },
            90, "the first words of the lesson");
        // Leaves time for a fade to finish before the opacity is compared with exactly 1.
        Run.Wait(1);
        Assert.All(
            Run.Find("PlayButton")!.FindAllBelow<CanvasFocusFader>(),
            static fader => Assert.Equal(1, fader.m_CanvasGroup.Alpha));
    }

    [Fact]
    public void Escape_skips_what_people_say_during_a_lesson_and_does_not_ask_to_quit_in_a_film()
    {
        BeginWithFirstBuild();
        Run.Until(
            () =>
            {
                if (SceneManager.Instance.StoryInProgress)
                    Run.Press(Key.Escape);
                Run.Wait(1);
                // Checked after every press, since one Escape too many would bring up the question
                // whether to quit.
                Assert.NotEqual("GenericConfirmation", Run.TopScene);
                return Tutorials.CurrentStepConfig?.stepType == TutorialStepType.WaitForTaps;
            },
            60, "the end of the film");
    }

    [Fact]
    public void A_lesson_about_the_town_stays_there_when_the_player_starts_a_shift_instead()
    {
        BeginAs("1-3-11");
        Run.Until(
            () =>
            {
                // Other lessons may come first for this player. They are skipped until the one
                // about the town is reached and has come to its arrow.
                if (Pupil.Lesson != "kMapEvent")
                    Tutorials.SkipActiveTutorial();
                return Tutorials.CurrentStepConfig?.stepType == TutorialStepType.Action;
            },
            what: "the arrow at the boathouse");
        Run.Wait(2);
        Assert.True(IsSpeaking());
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        Run.Settle();
        // The lesson may still be active here, but its bubble has to be hidden while the window
        // for the level is open.
        Assert.False(IsSpeaking(), "the lesson covers the window");
        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("Venue_1");
        Run.Until(static () => Pupil.Lesson != "kMapEvent", seconds: 2, "the end of the lesson");
        Run.AwaitScene("NewItemModal");
        Run.Settle();
        Run.Tap("NewItemModal/Close");

        // The lesson was ended by entering the venue and not completed, so it has to come again
        // after the shift.
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        Run.Until(static () => Pupil.Lesson == "kMapEvent", what: "the lesson again");

        // Looks at whether the objects of the bubble are active in the scene tree, because the
        // canvas itself stays while the lesson is silent.
        static bool IsSpeaking() => Tutorials.TutorialCanvas!.SpeechBubble.m_SpeechBubbleObjects.IsActiveInTree;
    }

    [Fact]
    public void Better_coffee_is_a_gift_that_is_given_once()
    {
        BeginAs("1-1-3");
        OpenStore();
        Run.Until(() => Tutorials.CurrentStepConfig?.stepType == TutorialStepType.WaitForTaps);
        // Counted once the lesson waits for a tap, when the coins for the upgrade have already
        // been given.
        var coins = Coins;
        // The game ends in the middle of the lesson. When the lesson comes to the same step again
        // the balance must be unchanged, so the gift was not added twice.
        Run.Crash();
        Run.StartInTown();
        OpenStore();
        Run.Until(() => Tutorials.CurrentStepConfig?.stepType == TutorialStepType.WaitForTaps);
        Assert.Equal(coins, Coins);
        m_Pupil.Follow("kVenueStore");
        // Coffee is supply 101, and level 2 is its first improvement.
        Run.Until(() => Player.GetSupplyLevel(101) == 2, what: "better coffee");
    }

    [Fact]
    public void Who_wants_to_build_after_a_shift_meets_no_lesson_in_the_store()
    {
        BeginAs("1-1-3");
        Run.EnterLevel(3);
        Run.EndShift(stars: 3);
        // No lesson is followed on the way, so the window for spending stars has to come up by
        // itself within the limit.
        TapBelowRewards("Continue");
        Run.AwaitScene("SpendStarsModal", 60);
    }

    [Fact]
    public void A_new_dish_is_shown_before_the_shift()
    {
        BeginAs("1-1-4");
        EnterNextLevel();
        m_Pupil.Follow("kNewDish", CloseWindowOrWork);
        // Either outcome will do, because CloseWindowOrWork may already have tapped Begin during
        // the lesson.
        Run.Until(() => Run.TryTap("Begin") || Contexts.sharedInstance.game.isLevelStarted, what: "the shift");
    }

    [Fact]
    public void A_lent_boost_is_his_own()
    {
        BeginAs("1-1-6");
        var boosts = CountBoosts();
        Run.Tap("PlayButton/Play");
        m_Pupil.Follow("kBoosts");
        Run.AwaitScene("LevelIntro");
        Run.Settle();
        // The lesson has added one boost to those he had.
        Assert.Equal(boosts + 1, CountBoosts());
        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("Venue_1");
        // Counted anew in the venue, where a chosen boost may already be used up. The balance
        // after the restart has to agree with this one and not with that of the town.
        var left = CountBoosts();
        Run.Restart();
        Run.StartInTown();
        Assert.Equal(left, CountBoosts());

        static int CountBoosts() => Player.GetInventoryBalance(AwardableItemType.Boost, 1);
    }

    [Theory]
    [InlineData("1-1-5", "kHearts")]
    [InlineData("1-1-8", "kBrisko")]
    [InlineData("1-1-9", "kSugarHeart")]
    [InlineData("1-1-10", "kSecondOrder")]
    [InlineData("1-2-1", "kCook")]
    [InlineData("1-2-2", "kSwapBell")]
    [InlineData("1-2-4", "kKitchenBell")]
    [InlineData("2-1-10", "kBalloons")]
    [InlineData("3-1-1", "kHotel")]
    [InlineData("3-1-3", "kLift")]
    public void A_shift_goes_on_after_its_lesson(string level, string lesson)
    {
        BeginAs(level);
        EnterNextLevel();
        m_Pupil.Follow(lesson, CloseWindowOrWork, seconds: 200);
        // Proves that the lesson has left the shift running. The waiter used during the lesson
        // then works on, if there was one, so that the shift is shown to be playable as well.
        Assert.True(Contexts.sharedInstance.game.isLevelStarted);
        (m_Waiter ?? new Waiter(Run, Pace.Quick)).Work(10);
    }

    [Fact]
    public void The_lesson_about_the_bell_swaps_two_groups()
    {
        BeginAs("1-2-2");
        EnterNextLevel();
        m_Pupil.Follow("kSwapBell", CloseWindowOrWork);
        // One swap in the statistics shows that the tap on the bell had its effect and was not
        // merely accepted by the lesson.
        Run.Until(static () => LevelStatsUtils.LevelStatsEntity!.levelStats.swapsUsed == 1, 1, "the swap");
    }

    [Fact]
    public void In_the_bakery_he_learns_that_guests_seat_themselves()
    {
        EnterBakery(level: 1);
        Run.Until(
            () =>
            {
                // The window for a new dish lies over the Begin button, so it is closed first.
                // Begin is tried when there is no such window.
                if (!Run.TryTap("NewItemModal/Close"))
                    Run.TryTap("Begin");
                return Tutorials.CurrentStepConfig?.stepType == TutorialStepType.WaitForAnyTap;
            },
            60, "the bubble");
        Run.Wait(0.3);
        Picture("bakery-lesson");
        // Meant for the shift, which has just stopped.
        Run.Tap("v11_coffee");
        m_Pupil.Follow("kBakery");
        // Nell is the entity with the PlayerAvatar component. What she carries are her occupants.
        var (game, nell) = (Contexts.sharedInstance.game, Contexts.sharedInstance.game.GetGroup(GameMatcher.PlayerAvatar).First);
        Run.Until(() => ContainerUtils.GetOccupants(nell, game).Any(), 5, "the coffee");
        // The group follows the game, so its count rises while the loop below waits.
        var guests = game.GetGroup(GameMatcher.CustomerState);
        // They follow at once, and not only when the first one has been served.
        Run.Until(() => guests.Count > 2, 8, "further guests");
    }

    [Theory]
    [InlineData("11-1-1", "v11_croissant_tray")]
    [InlineData("1-1-5", "v1_coffee")]
    public void A_click_on_a_station_that_closes_a_bubble_counts_there_too(string level, string station)
    {
        // The bakery is entered through the menu of its venue, while the other player goes on to
        // his next level.
        if (level == "11-1-1")
        {
            EnterBakery(level: 1);
        }
        else
        {
            BeginAs(level);
            EnterNextLevel();
        }
        AwaitBubble();

        // Covered by the button for taps anywhere.
        Run.Tap(Run.PlaceOf(Run.Await(station)));

        // One click has to do two things: end the lesson within a second, and send Nell to the
        // station, so that she holds something within eight.
        Run.Until(() => !Tutorials.InTutorialMode, 1, "the end of the lesson");
        var (game, nell) = (Contexts.sharedInstance.game, Contexts.sharedInstance.game.GetGroup(GameMatcher.PlayerAvatar).First);
        Run.Until(() => ContainerUtils.GetOccupants(nell, game).Any(), 8, station);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(true, 0.7)]
    [InlineData(false, 2)]
    public void A_click_on_a_bubble_or_an_empty_table_only_closes_the_bubble(bool isOnBubble, double seconds)
    {
        EnterBakery(level: 1);
        AwaitBubble(seconds);
        var (game, size) = (Contexts.sharedInstance.game, Runtime.Display.Size);
        // Searches a grid that leaves out the edges for a point above a table where a visit is
        // useless, on the bubble or beside it as the case demands. At 1600 by 1000 the points are
        // 25 pixels apart in both directions. If there is none, First throws.
        var place = (
            from x in Enumerable.Range(1, 63)
            from y in Enumerable.Range(1, 39)
            select new Vector2(x * size.Width / 64f, y * size.Height / 40f)).First(point =>
                Tutorials.IsOnBubble(point) == isOnBubble && TapSystem.FindAt(point) is { } found
                && GameEntityLink.GetLinkedEntity(found) is { hasCustomerStation: true } table
                && CustomerStationUtils.IsUselessToVisit(table, game));

        Run.Tap(place);

        Run.Until(() => !Tutorials.InTutorialMode, 1, "the end of the lesson");
        var nell = game.GetGroup(GameMatcher.PlayerAvatar).First!;
        // Ten looks at intervals of 0.1 seconds cover one second, so a walk that begins a little
        // late is noticed too.
        for (var i = 0; i < 10; i++)
        {
            Assert.False(nell.hasDestination2D);
            Run.Wait(0.1f);
        }
    }

    [Fact]
    public void A_click_that_closes_a_bubble_seats_nobody()
    {
        BeginAs("1-1-5");
        EnterNextLevel();
        AwaitBubble();
        var game = Contexts.sharedInstance.game;
        // Needs a free table that the click really hits: it is visible, not under the bubble, and
        // the topmost thing to tap at its own place.
        var table = game.GetGroup(GameMatcher.CustomerStation).GetEntities().First(station =>
            StationUtils.IsInState(station, StationState.Vacant) && station.view.gameObject is { } view
            && !Tutorials.IsOnBubble(Run.PlaceOf(view)) && TapSystem.FindAt(Run.PlaceOf(view)) == view);

        Run.Tap(Run.PlaceOf(table.view.gameObject!));

        Run.Until(() => !Tutorials.InTutorialMode, 1, "the end of the lesson");
        // Gives a guest five seconds to sit down. Afterwards somebody must still be in line, and
        // the table must have no party.
        Run.Wait(5);
        Assert.Contains(game.GetGroup(GameMatcher.CustomerState).GetEntities(), CustomerUtils.IsInLineState);
        Assert.Null(GameNodeUtils.FindFirst(table, game, CustomerPartyUtils.HasCustomerParty));
    }

    [Fact]
    public void Whoever_begins_the_bakery_with_a_late_level_is_shown_all_its_dishes_first()
    {
        // The order counts, as the list is compared with the windows in the sequence in which they
        // came.
        string[] dishes = ["Croissant", "Cupcake", "Pretzel", "Cocoa", "Sponge cake", "Iced cake"];
        var shown = new List<string>();
        EnterBakery(level: 8);
        Run.Until(
            () =>
            {
                // As long as no window stands still on top, Begin is tried, and the loop ends when
                // the shift has started.
                if (Run.TopScene != "NewItemModal" || !Run.IsAtRest)
                {
                    Begin();
                    return Contexts.sharedInstance.game.isLevelStarted;
                }
                Run.Wait(1);
                Picture($"bakery-new-{shown.Count}");
                // Keeps the texts that name a dish. A dish that was introduced twice would be in
                // the list twice and fail the comparison.
                shown.AddRange(dishes.Intersect(Run.Texts()));
                Run.Tap("NewItemModal/Close");
                // Lets the closed window disappear, so that the next call does not count it again.
                Run.Wait(1);
                return false;
            },
            120, "the shift");
        Assert.Equal(dishes, shown);
    }

    /// <summary>Begins the shift, and waits until a click anywhere closes its first bubble.</summary>
    private void AwaitBubble(double seconds = 2)
    {
        // A new dish is closed before Begin is tried. WaitsForAnyTap then tells that a click
        // anywhere would be taken.
        Run.Until(
            () =>
            {
                if (!Run.TryTap("NewItemModal/Close"))
                    Run.TryTap("Begin");
                return Tutorials.WaitsForAnyTap;
            },
            60, "the bubble");
        // The bubble gets this much more time, so callers can click early, as with 0.7, or late.
        Run.Wait(seconds);
    }

    /// <summary>
    /// Leads from town to the menu of the bakery and starts the given level there. It returns right
    /// after the tap on Play, so callers have to wait for the venue themselves.
    /// </summary>
    private void EnterBakery(int level)
    {
        Options = Options with { HasNews = true };
        BeginAs("11-1-1");
        Run.Until(
            () =>
            {
                if (Run.TopScene == "PooledChapterMenu")
                    return true;
                // Lessons on the way would block the taps. Whatever else covers the map is closed
                // with Escape until the venue can be tapped.
                Tutorials.SkipActiveTutorial();
                if (Run.TopScene == "Map")
                    Run.TryTap("Venue 11");
                else
                    Run.Press(Key.Escape);
                Run.Wait(1);
                return false;
            },
            60, "the levels of the bakery");
        // The button is named after chapter and level, so level 8 gives LevelButton_1_8.
        Run.Tap($"LevelButton_1_{level}/Number");
        Run.AwaitScene("LevelIntro");
        Run.Settle();
        Run.Tap("LevelIntro/Play");
    }

    [Theory]
    [InlineData("1-2-3", "kNapkins", "Venue_1")]
    [InlineData("2-1-5", "kMitt", "Venue_2")]
    public void A_new_boost_is_explained_before_its_level(string level, string lesson, string venue)
    {
        BeginAs(level);
        OpenNextLevel();
        m_Pupil.Follow(lesson);
        // The lesson must leave the window open and usable, because the level is started from it.
        Run.Tap("LevelIntro/Play");
        Run.AwaitScene(venue);
    }

    [Fact]
    public void A_boost_chosen_before_the_lesson_can_be_read_is_followed_by_the_lesson()
    {
        BeginAs("1-2-3");
        OpenNextLevel();
        // Taps the place of the slot right after the window has opened, without asking whether a
        // lesson covers it.
        Run.Tap(Run.PlaceOf(Run.Find("Boost_Item_1_Slot")!));
        m_Pupil.Follow("kNapkins");
        // The early choice is kept, and following the lesson has not added or removed a boost.
        Assert.Equal([1], PlayerDataController.Instance.BoostConsumer.SelectedItems);
    }

    /// <summary>From one second on, a button takes the clicks.</summary>
    [Theory]
    [InlineData(0.8)]
    [InlineData(0.97)]
    [InlineData(1.2)]
    public void A_click_closes_a_bubble_whenever_it_begins(double delay)
    {
        BeginAs("1-2-3");
        OpenNextLevel();
        Run.Until(() => Tutorials.WaitsForAnyTap, 20);
        Run.Wait(delay);
        var place = new Vector2(Run.Host.Display.Size.Width, Run.Host.Display.Size.Height) / 2;
        // A drag that ends where it began is a click held for 0.1 seconds. With a delay of 0.97 it
        // is pressed before the button takes over at one second and released after it, at 1.07.
        Run.Drag(place, place, 0.1);
        Run.Until(() => Pupil.Lesson != "kNapkins", 1, "the end of the lesson");
    }

    [Fact]
    public void A_tap_on_the_boost_that_is_explained_selects_it_too()
    {
        BeginAs("2-1-5");
        OpenNextLevel();
        Run.Until(() => Tutorials.CurrentStepConfig?.stepType == TutorialStepType.WaitForAnyTap, 20);
        // Long enough for the button that takes taps anywhere to be there, so the tap has to pass
        // through it to reach the slot.
        Run.Wait(1.5);
        // Covered by the button for taps anywhere.
        Run.Tap(Run.PlaceOf(Tutorials.GetRegisteredObjectByName("Boost_Item_7_Slot")!));
        Run.Until(() => Pupil.Lesson != "kMitt", 5);
        // The one tap has closed the bubble and chosen boost 7.
        Assert.Equal([7], PlayerDataController.Instance.BoostConsumer.SelectedItems);
    }

    [Theory]
    [InlineData("1-2-1", "kGuests", "icon-guests")]
    [InlineData("1-2-3", "kDailyGoals", "Quests")]
    [InlineData("1-2-5", "kCloset", "icon-closet")]
    [InlineData("1-3-9", "kCollections", "icon-closet")]
    public void What_is_new_is_explained_once_to_those_who_open_it(string level, string lesson, string button)
    {
        BeginAs(level);
        // The lesson belongs to the screen, so five seconds in town must not bring it.
        Run.Wait(5);
        Assert.NotEqual(lesson, Pupil.Lesson);
        Open(button, lesson);
        m_Pupil.Follow(lesson, SwipeAtFish);
        // The end of the lesson has to be settled before the restart. The second visit would
        // otherwise test an interrupted lesson.
        Run.Until(() => Run.IsAtRest && !Tutorials.IsLocked);
        Run.Restart();
        Run.StartInTown();
        Run.TapInDock(button);
        Run.Until(() => Run.TopScene != "Map" && Run.IsAtRest, 20, "the screen");
        // Gives the lesson time to appear, as its absence proves nothing right after the screen
        // has opened.
        Run.Wait(3);
        Assert.NotEqual(lesson, Pupil.Lesson);
    }

    [Fact]
    public void Who_has_dressed_Nell_is_not_taught_how()
    {
        const int oilskin = 3001;
        BeginAs("1-2-5");
        Run.Wait(5);
        // Dresses her through a direct request, without opening the closet, where the lesson would
        // begin.
        AvatarHttpController.Instance.IssueAvatarUpdateRequest([oilskin], static (_, _) => { });
        Run.Wait(1);
        Run.TapInDock("icon-closet");
        Run.Until(() => Run.TopScene == "AvatarUI" && Run.IsAtRest, what: "the closet");
        Run.Wait(3);
        Assert.Contains(oilskin, AvatarEquipManager.Instance.GetEquippedAvatarIds());
        // The coat is worn and the closet is open, so the lesson had its chance and stayed away.
        Assert.Null(Pupil.Lesson);
    }

    [Theory]
    [InlineData("1-1-6", "PlayButton/Play", "LevelIntro")]
    [InlineData("1-2-1", "icon-guests", "CharacterLibrary")]
    [InlineData("1-2-3", "Quests", "ProgressModal")]
    public void A_lesson_speaks_before_anybody_aims_at_a_button(string level, string button, string scene)
    {
        BeginAs(level);
        Run.Wait(5);
        Run.TapInDock(button);
        Run.Until(() => Run.TopScene == scene && Run.IsAtRest, what: scene);
        // The bubble has to be visible 0.3 seconds after the screen has come to rest, before a
        // player could aim at something.
        Run.Wait(0.3);
        Assert.True(Tutorials.TutorialCanvas is { SpeechBubble.IsVisible: true });
    }

    /// <summary>Clicks as soon as the screen stands still, then later, and then reads: whatever was not read comes again.</summary>
    [Theory]
    [InlineData("1-1-6", "kBoosts", "PlayButton/Play", "LevelIntro", true)]
    [InlineData("1-2-1", "kGuests", "icon-guests", "CharacterLibrary", false)]
    [InlineData("1-2-3", "kDailyGoals", "Quests", "ProgressModal", false)]
    [InlineData("1-2-3", "kNapkins", "PlayButton/Play", "LevelIntro", false)]
    [InlineData("1-2-5", "kCloset", "icon-closet", "AvatarUI", false)]
    [InlineData("1-3-9", "kCollections", "icon-closet", "AvatarUI", false)]
    [InlineData("1-4-4", "kSecretMenu", "HudSecretMenuButton", "SecretMenuModal", false)]
    public void Until_a_lesson_can_be_read_each_click_counts(
        string level, string lesson, string button, string scene, bool isGift)
    {
        BeginAs(level);
        Run.Wait(5);
        var isOver = false;
        // The visits differ in how long the player waits before he clicks to close the screen. The
        // loop stops at the first click that the lesson takes for itself.
        foreach (var delay in new[] { 0.2, 0.6, 1.2 })
        {
            Run.TapInDock(button);
            Run.Until(() => Run.TopScene == scene && Run.IsAtRest, what: scene);
            Run.Wait(delay);
            // Noted before the click, which may close the bubble.
            var wasLegible = Tutorials.TutorialCanvas is { SpeechBubble.IsVisible: true };
            Run.Tap(Run.Find($"{scene}/icon-close")!);
            Run.Wait(1);
            // The screen has closed, so the click counted. No lesson may be left over in town, and
            // the next visit waits longer.
            if (Run.TopScene != scene)
            {
                Run.AwaitScene("Map");
                Assert.Null(Pupil.Lesson);
                Run.Settle();
                continue;
            }
            // The screen is still open, so the lesson took the click. That is allowed if its words
            // could be seen.
            Assert.True(wasLegible, $"the click after {delay} s was lost");
            isOver = true;
            break;
        }
        // The last check is for lessons that were never read. It is left out once a click has
        // closed the words, and for a lesson that comes with a gift.
        if (isGift || isOver)
            return;
        Run.TapInDock(button);
        Run.Until(() => Pupil.Lesson == lesson, what: "the lesson on another visit");
    }

    [Fact]
    public void The_regulars_get_their_first_stamp()
    {
        BeginAs("1-3-3");
        Run.Wait(5);
        // Brings the first regular up one level by hand. The lesson afterwards builds on that.
        Run.Tap("icon-guests");
        Run.Tap("horizontal_scroller_character_1_button");
        Run.Tap("LevelUpButton");
        Run.Tap("Thanks");
        Run.Settle();
        Run.Restart();
        Run.StartInTown();
        var coins = Coins;
        DeepLinkHelper.NavigateFromMapToCharacterLibraryUI(characterId: 1);
        // The pupil is also given something to do when a reward is in the way: thank for it, or
        // tap the middle of its window once that stands still.
        m_Pupil.Follow("kLoyalty", () =>
        {
            if (!Run.TryTap("Thanks") && Run.TopScene == "RewardsModal" && Run.IsAtRest)
                Run.Tap(Run.Host.Display.SafeArea.Size / 2);
        });
        Run.Wait(1);
        // The level is 2 and the coins are those from after the restart, so the lesson has paid
        // nothing on top. The pair reports both values if one is wrong.
        Assert.Equal((2, coins), (Player.GetVenueProgress(1)!.characterLoyalty[1].level, Coins));
    }

    [Fact]
    public void Who_is_out_of_breath_gets_pearls_for_a_refill()
    {
        BeginAs("new");
        m_Pupil.Follow("kWelcome");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        // Uses up the energy first, so that the tap on Play below leads to the lesson and not into
        // the level.
        Run.SpendEnergy(levels: 6);
        Run.Tap("PlayButton/Play");
        Run.Tap("LevelIntro/Play");
        m_Pupil.Follow("kEnergy");
        // The refill has to arrive in the balance of the player, not just on the screen.
        Run.Until(() => Player.GetEnergyAmount(EnergyType.Standard, false) > 5, what: "energy");
    }

    [Theory]
    [InlineData(6, "kTrialTown")]
    [InlineData(1, "kTrialWinter")]
    public void In_its_season_a_lesson_comes_in_place_of_another(int month, string lesson)
    {
        var day = new DateTimeOffset(2026, month, 8, 9, 0, 0, TimeSpan.Zero);
        // Both cases have the same player and tutorials. The clock of the run is what decides
        // which lesson comes.
        Options = Options with { Trial = "tutorials", Time = new DrivenTime(day) };
        BeginAs("1-1-10");
        Run.Until(static () => Pupil.Lesson is not null, 60, "a lesson");
        Assert.Equal(lesson, Pupil.Lesson);
    }

    /// <summary>Covers all kinds of steps that the shipped tutorials do not use.</summary>
    [Theory]
    [InlineData("kTrialShift")]
    [InlineData("kTrialTown")]
    [InlineData("kTrialStore")]
    public void Every_kind_of_step_comes_to_its_end(string lesson)
    {
        Options = Options with { Trial = "tutorials" };
        BeginAs("1-1-10");
        // The lesson about the town comes first for this player. For the other two it is skipped,
        // and the lock has to be gone before they can be reached.
        if (lesson != "kTrialTown")
        {
            Run.Until(() => Pupil.Lesson == "kTrialTown");
            TutorialManager.Instance.SkipActiveTutorial();
            Run.Until(() => Pupil.Lesson is null && !TutorialManager.Instance.IsLocked);
        }
        // The next level has a lesson of its own.
        if (lesson == "kTrialShift")
            Run.EnterLevel(9);
        else if (lesson == "kTrialStore")
            OpenStore();
        // Begin or a conversation may stand between the steps. The result is discarded because the
        // pupil expects an action and not a condition.
        m_Pupil.Follow(lesson, () => _ = Run.TryTap("Begin") || Run.TryTap("ConversationModal/Skip"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_lesson_between_a_shift_and_its_stars_reports_it_or_leaves_that_to_the_game(bool isSkipped)
    {
        Options = Options with { Trial = "report" };
        BeginAs("1-1-10");
        Run.EnterLevel(10);
        Run.CloseShift(stars: 1);
        Run.Until(static () => Pupil.Lesson == "kTrialReport", 60, "the lesson");
        // The shift is won, but nothing has been recorded while the lesson runs. This makes the
        // check at the end meaningful.
        Assert.Equal(0, Player.GetNumWinConditionsMet(1, 1, 10));
        if (isSkipped)
            Tutorials.SkipActiveTutorial();
        Run.AwaitScene("LevelOutro", 60);
        Run.Wait(2);
        // One star and one attempt show that the result was reported once: an omission would leave
        // 0, and a report by both lesson and game would count two attempts.
        Assert.Equal(
            (1, 1), (Player.GetNumWinConditionsMet(1, 1, 10), Player.GetLevelProgress(1, 1, 10)!.numAttempts));
    }

    /// <summary>A tap seats a guest who is still on her way to the front of the line.</summary>
    [Theory]
    [InlineData("new", "kFirstOrder", "table_1")]
    [InlineData("1-2-1", "kCook", "table_1")]
    [InlineData("3-1-1", "kHotel", "room_1")]
    public void Who_taps_the_table_all_the_time_gets_through_the_lesson_too(string player, string lesson, string table)
    {
        BeginAs(player);
        if (player == "new")
            EnterFirstLevel();
        else
            EnterNextLevel();
        // Besides what the lesson asks for, the table is tapped about five times a second, whether
        // or not the tap is wanted at that moment.
        m_Pupil.Follow(lesson, () =>
        {
            Begin();
            Run.TryTap(table);
            Run.Wait(0.2);
        });
        // The pause menu opens, so no block on taps was left behind.
        Run.Tap("icon-pause");
        Run.AwaitScene("LevelPauseMenu");
    }

    /// <summary>Repeats the tap that a step will ask for until then, and afterwards only if none has counted.</summary>
    [Theory]
    [InlineData("new", "kFirstOrder")]
    [InlineData("1-2-1", "kCook")]
    [InlineData("3-1-1", "kHotel")]
    public void A_tap_shortly_before_a_lesson_asks_for_it_counts(string player, string lesson)
    {
        BeginAs(player);
        if (player == "new")
            EnterFirstLevel();
        else
            EnterNextLevel();
        Run.Until(() => Pupil.Lesson == lesson, 60, lesson);
        // The number of taps is read from the steps of the lesson, and late counts those that had
        // to be repeated although the player had tapped before.
        var (all, late) = (CountTaps(), 0);
        Run.Until(
            () =>
            {
                Begin();
                if (Pupil.Lesson != lesson)
                    return true;
                var tutorial = Tutorials.ActiveTutorial!;
                if (tutorial.CurrentStepConfig?.stepType == TutorialStepType.WaitForTaps)
                {
                    var step = tutorial.CurrentStepIndex;
                    // An earlier tap gets a second to take effect. If the step is still the same
                    // after that, it did not count, and the pupil taps as asked.
                    Run.Wait(1);
                    if (tutorial.CurrentStepIndex == step && m_Pupil.TryObey())
                        late++;
                }
                else if (FindNextTap(tutorial) is { } target && !Tutorials.AllowsTap(target))
                {
                    // The lesson does not yet accept this target, so this is the early tap that is
                    // under test.
                    Run.TryTap(target);
                    Run.Wait(0.2);
                }
                return false;
            },
            120, $"the end of {lesson}");
        // At least one early tap has to have counted: of five taps, four may be repeated but not
        // five.
        Assert.True(late < all, $"{late} of {all} taps had to be repeated");

        static int CountTaps() => Tutorials.ActiveTutorial!.Data.tutorialStepConfigs!
            .Count(static step => step.stepType == TutorialStepType.WaitForTaps);

        // Finds the next step that waits for a tap, the current one included, and takes the first
        // of its targets: "table_1,table_2" gives "table_1". Null if no such step is left.
        static string? FindNextTap(Tutorial tutorial) => tutorial.Data.tutorialStepConfigs!
            .Skip(tutorial.CurrentStepIndex)
            .FirstOrDefault(static step => step.stepType == TutorialStepType.WaitForTaps)
            ?.stepParams!["entities"].Split(',')[0];
    }

    [Fact]
    public void A_table_has_a_ring_only_when_the_lesson_accepts_a_tap_on_it()
    {
        BeginAs("1-2-1");
        EnterNextLevel();
        var ringed = Array.Empty<string>();
        Run.Until(
            () =>
            {
                Begin();
                // Goes from a ring with a picture up to the parent that has a colour, and from
                // there to the name by which lessons know the object.
                ringed = [.. Run.Host.Scenes.FindAll<ColourMark>()
                    .Where(static mark => mark.m_Ring != null && mark.m_Ring.Sprite != null)
                    .Select(static mark => GameEntityLink.GetLinkedGameObject(
                        GameNodeUtils.FindLinkedSceneParent(mark.SceneObject, ColorUtils.HasColor))!.Name)];
                return ringed.Length > 0;
            },
            60, "a ring");
        Assert.Equal("kCook", Pupil.Lesson);
        // The loop has ended with at least one name, so this check is not made on an empty list.
        Assert.All(ringed, static table => Assert.True(Tutorials.AllowsTap(table)));
    }

    [Fact]
    public void A_lesson_that_gets_stuck_can_be_skipped_after_a_while()
    {
        BeginAs("1-1-5");
        EnterNextLevel();
        Run.Until(() => Pupil.Lesson == "kHearts" && AutoPlayer.IsVenue(Run.TopScene) && Run.Sees("Begin"));
        // Blocks the taps from outside the lesson, which therefore does not lift the block in its
        // next step. This imitates a lesson that is stuck.
        Tutorials.BlockAllTaps();
        Run.Until(static () => Tutorials.TutorialCanvas!.IsSkipButtonVisible, 20, "the way out");
        Run.Wait(1);
        Run.Tap("TutorialCanvas/Skip");
        // Skipping has to lift the block as well, or the shift could not be begun.
        Run.BeginShift();
    }

    [Fact]
    public void The_lesson_about_the_first_terrace_does_not_go_along_into_a_shift()
    {
        BeginWithFirstBuild();
        Run.Until(
            () =>
            {
                CloseTalk();
                return Tutorials.CurrentStepConfig?.stepType == TutorialStepType.WaitForTaps;
            },
            60);
        // The lesson is left while it waits for a tap in town, the moment at which it would hold
        // on longest.
        Run.EnterLevel(2);
        Assert.NotEqual("kFirstBuild", Pupil.Lesson);
    }

    [Theory]
    [InlineData("ConversationModal")]
    [InlineData("ProgressModal")]
    [InlineData("MapGroupSelect")]
    public void The_first_terrace_is_explained_again_if_the_game_ended_meanwhile(string scene)
    {
        BeginWithFirstBuild();
        Run.Until(
            () =>
            {
                // Stops at the given scene while the lesson is active, so that the crash hits
                // another stage of it in each case.
                if (Pupil.Lesson == "kFirstBuild" && Run.TopScene == scene)
                    return true;
                if (Pupil.Lesson is null || !m_Pupil.TryObey())
                    CloseTalk();
                return false;
            },
            120, scene);
        Run.Crash();
        Run.StartInTown();
        // After the crash the lesson is followed from the beginning, up to the finished terrace.
        m_Pupil.Follow("kFirstBuild", CloseTalk);
        Run.Until(() => QuestManager.Instance.CompletedQuestIds.Contains(102), 60, "the terrace");
    }

    [Fact]
    public void A_lesson_that_enters_the_venue_by_itself_brings_the_sounds_along()
    {
        BeginAs("1-2-1");
        EnterNextLevel();
        Run.AwaitScene("Venue_1");
        // The sounds shared by the venues and those of this venue are separate banks, and both are
        // needed.
        Assert.True(AudioBankUtils.Instance.IsBankLoaded("SFX_Common_Venue"));
        Assert.True(AudioBankUtils.Instance.IsBankLoaded("Audio_Venue_1"));
    }

    [Theory]
    [InlineData("new", "kWelcome")]
    [InlineData("new", "kFirstOrder")]
    [InlineData("1-1-3", "kVenueStore")]
    [InlineData("1-1-4", "kNewDish")]
    [InlineData("1-1-6", "kBoosts")]
    [InlineData("1-1-8", "kBrisko")]
    [InlineData("1-2-1", "kCook")]
    [InlineData("1-2-3", "kNapkins")]
    [InlineData("3-1-1", "kHotel")]
    public void Who_taps_at_random_gets_out_of_every_lesson(string player, string lesson)
    {
        BeginAs(player);
        // Goes to the place where the lesson begins. The welcome needs no way there, as it comes
        // in town.
        if (lesson == "kFirstOrder")
        {
            EnterFirstLevel();
        }
        else if (lesson == "kVenueStore")
        {
            OpenStore();
        }
        else if (lesson is "kBoosts" or "kNapkins")
        {
            OpenNextLevel();
        }
        else if (lesson != "kWelcome")
        {
            EnterNextLevel();
        }
        Run.Until(() => Pupil.Lesson == lesson, 60);

        // The fixed seed gives the same sequence of places in each run, so a failure can be
        // repeated.
        var chance = new Random(4);
        var (width, height) = Run.Host.Display.Size;
        Run.Until(
            () =>
            {
                Run.Tap(new Vector2(chance.Next(width), chance.Next(height)));
                Run.Wait(0.15);
                return Pupil.Lesson != lesson;
            },
            60, $"the end of {lesson}");
        // Leaving the lesson is not enough: an automatic player has to get from there into a
        // running shift. It draws from the same random numbers.
        var next = new AutoPlayer(Run, chance);
        next.PlayUntil(() => AutoPlayer.IsVenue(Run.TopScene) && Contexts.sharedInstance.game.isLevelStarted);
    }

    [Fact]
    public void The_first_shift_is_guided_again_for_who_leaves_or_closes_the_game_and_skipping_frees_all()
    {
        BeginAs("new");
        m_Pupil.Follow("kWelcome");
        EnterFirstShift();
        // Ends the game in the middle of the first order. The lesson has to come again when the
        // shift is entered once more.
        Run.Restart();
        Run.StartInTown();
        EnterNextLevel();
        EnterFirstShift();

        Run.Tap("TutorialCanvas/Skip");
        Run.Until(() => !TutorialManager.Instance.InTutorialMode);
        Run.Tap("icon-pause");
        Run.AwaitScene("LevelPauseMenu");
        // Skipping counts as the end of the lesson even after a restart, so this time the shift
        // has to stay without one.
        Run.Restart();
        Run.StartInTown();
        EnterNextLevel();
        Run.BeginShift();
        Run.Wait(5);
        Assert.Null(Pupil.Lesson);

        // Works from the window of the level as well as from the venue, since the two ways here
        // end in different scenes. It returns three seconds into the lesson.
        void EnterFirstShift()
        {
            if (Run.TopScene != "Venue_1")
                Run.AwaitScene("LevelIntro");
            Run.TryTap("LevelIntro/Play");
            Run.AwaitScene("Venue_1");
            Run.BeginShift();
            Run.Until(() => Pupil.Lesson == "kFirstOrder");
            Run.Wait(3);
        }
    }

    [Theory]
    [InlineData("1-1-2", "Bun")]
    [InlineData("1-2-3", "Burger")]
    [InlineData("1-2-5", "Pia")]
    [InlineData("2-1-4", "Olive pizza")]
    public void Whatever_is_new_in_a_level_is_introduced(string level, string name)
    {
        BeginAs(level);
        EnterNextLevel();
        Run.Until(
            () =>
            {
                Begin();
                // A window that is still moving might not show its texts yet, so it has to be at
                // rest.
                return Run.TopScene == "NewItemModal" && Run.IsAtRest;
            },
            60, "the window");
        Run.Wait(1);
        Picture($"new-{name}");
        Assert.Contains(name, Run.Texts());
        // The store comes later than the bun, and has no better burger yet.
        Assert.Equal(name == "Olive pizza", Run.Texts().Any(static text => text.Contains("“Upgrades”")));
        // The window has a button to close it. The one for skipping the lesson must not be there
        // beside it.
        Assert.False(Tutorials.TutorialCanvas!.IsSkipButtonVisible, "two buttons close the window");
        Run.Tap("NewItemModal/Close");
        // Nothing that the player knows from earlier chapters.
        Run.Until(() => Contexts.sharedInstance.game.isLevelStarted, what: "the shift");
    }

    /// <summary>The scene changes at another step of the lesson each time.</summary>
    [Theory]
    [InlineData(15)]
    [InlineData(16)]
    [InlineData(17)]
    [InlineData(18)]
    [InlineData(19)]
    [InlineData(20)]
    public void A_lesson_goes_on_when_the_scene_changes_at_one_of_its_steps(int framesOfDelay)
    {
        BeginAs("1-1-2");
        // Set up before the level is entered, because it holds back the answer to that request.
        // The number of frames decides which step of the lesson the change of scene meets.
        SlowLine.Delay<LevelStartRequest>(Run, framesOfDelay);
        EnterNextLevel();
        Run.Until(
            () =>
            {
                CloseWindowOrWork();
                // The pause button can be tapped when the lesson no longer blocks it and the shift
                // is on screen.
                return Run.TryTap("icon-pause");
            },
            60, "the shift");
        Run.AwaitScene("LevelPauseMenu");
    }

    [Fact]
    public void A_letter_clicked_as_the_first_words_appear_opens_and_they_come_back_without_the_film()
    {
        BeginAs("new");
        Run.Tap("Controls/Skip", 60);
        Run.Until(() => Run.Sees("TutorialCanvas/Skip"), 20, "the first words");

        // Taps the place of the icon, as the lesson that is just appearing may already cover it.
        Run.Tap(Run.PlaceOf(Run.Await("icon-letters")));
        Run.AwaitScene("InboxModal");
        Run.Press(Key.Escape);

        // Nothing skips the film this time, so the words have to return without it.
        Run.Until(() => Run.Sees("TutorialCanvas/Skip"), 20, "the words again");
        Assert.Equal("kWelcome", Pupil.Lesson);
    }

    /// <summary>The server's answer at its end is lost permanently.</summary>
    [Fact]
    public void A_lesson_whose_end_nobody_hears_of_lets_the_game_go_on()
    {
        BeginAs("new");
        Run.Until(() => Pupil.Lesson == "kWelcome");
        // The server is stopped before the lesson is skipped, so the report of its end gets no
        // answer.
        Run.StopServer();
        TutorialManager.Instance.SkipActiveTutorial();
        Run.Until(() => HttpUtils.IsErrorDisplayed, 120);
        Run.Tap("Others/Later");
        Run.StartServer();
        // Waits until the message is gone and the manager has given up its lock, since a lock that
        // stayed would keep the player from going on.
        Run.Until(() => !HttpUtils.IsErrorDisplayed && !Tutorials.IsLocked);
        EnterNextLevel();
        Run.AwaitScene("Venue_1");
        // The stopped server causes errors that belong to this test.
        TakeErrors();
    }

    /// <summary>
    /// The run is ended first and the faults of the bubbles are checked afterwards, so a fault does
    /// not keep the run from being closed.
    /// </summary>
    private protected override void EndRun()
    {
        base.EndRun();
        Assert.Empty(m_Sight?.Faults ?? []);
    }

    /// <summary>
    /// Ignores whether there was such a button, so loops can call it at each turn.
    /// </summary>
    private void Begin() => Run.TryTap("Begin");

    /// <summary>Opens a screen from the town until its lesson comes, with those that come before it.</summary>
    private void Open(string button, string lesson) => Run.Until(
        () =>
        {
            // The wanted lesson is checked for first, so that it is not skipped like those that
            // come before it.
            if (Pupil.Lesson == lesson)
                return true;
            if (Pupil.Lesson is not null)
                Tutorials.SkipActiveTutorial();
            else if (Run.TopScene == "Map")
                Run.TapInDock(button);
            else if (Run.IsAtRest)
                Run.Press(Key.Escape);
            // Gives the screen time to open and its lesson to begin before the next look.
            Run.Wait(2.5);
            return false;
        },
        90, lesson);

    /// <summary>
    /// Passed along as the thing to do between steps, so it does nothing on other screens or while
    /// this one moves. The button for a free game goes before the swipe.
    /// </summary>
    private void SwipeAtFish()
    {
        if (Run.TopScene != "CollectionsPinataScene" || !Run.IsAtRest)
            return;
        if (Run.Sees("Free play"))
            Run.TryTap("Free play");
        else
            Run.TrySwipe("Physics/Fish");
    }

    private void CloseTalk() => Run.TryTap("ConversationModal/Skip");

    /// <summary>
    /// The options are set before Run is first used here, and the watcher and the pupil are
    /// attached before the start, so they are there from the first lesson on.
    /// </summary>
    private void BeginAs(string player)
    {
        Options = Options with { Player = player };
        m_Sight = new LessonSight(Run);
        m_Pupil = new Pupil(Run) { SecondsOfThought = 0.5 };
        Run.StartInTown();
    }

    /// <summary>
    /// The welcome leads to the window of the first level by itself, so that scene is awaited and
    /// not opened.
    /// </summary>
    private void EnterFirstLevel()
    {
        m_Pupil.Follow("kWelcome");
        Run.AwaitScene("LevelIntro");
        Run.Settle();
        Run.Tap("LevelIntro/Play");
    }

    /// <summary>Starts in town, after the first level was won.</summary>
    private void BeginWithFirstBuild()
    {
        BeginAs("new");
        m_Pupil.Follow("kWelcome");
        Run.AwaitScene("LevelIntro");
        // Closes the level that the welcome has opened. The first level is then won from town by
        // ReachLevel and not by playing.
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.ReachLevel(2);
    }

    /// <summary>
    /// The way to the store leads through the window of the next level.
    /// </summary>
    private void OpenStore()
    {
        Run.Tap("PlayButton/Play");
        Run.Tap("To the store");
        Run.AwaitScene("VenueStore");
    }

    /// <summary>
    /// Does one thing per call, in order of urgency: close the window for a new item, tap Begin, or
    /// let the waiter act in the venue. The waiter is not asked before the level has started or
    /// while another scene covers the venue.
    /// </summary>
    private void CloseWindowOrWork()
    {
        if (Run.TopScene == "NewItemModal" && Run.IsAtRest)
            Run.TryTap("Close");
        else if (!Run.TryTap("Begin") && Contexts.sharedInstance.game.isLevelStarted && AutoPlayer.IsVenue(Run.TopScene))
            (m_Waiter ??= new Waiter(Run, Pace.Quick)).Act(Run.Host.Scenes.Active!);
    }
}
