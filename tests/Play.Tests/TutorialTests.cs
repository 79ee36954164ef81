/*
 * Leads players through tutorials: a Pupil follows one named lesson at a time, while the test
 * passes an action for what the lesson leaves to the player. Every test goes through BeginAs
 * before it uses m_Pupil. EnterLevel and OpenStore then bring up the scene in which a lesson takes
 * place. CloseWindowOrWork is the action for lessons around a shift, and it keeps its Waiter in
 * m_Waiter, so that a test can go on with the same one afterwards.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>What Nell shows a player who taps where she points.</summary>
public sealed class TutorialTests : PlayTest
{
    /// <summary>
    /// Null until BeginAs has run, in spite of its type.
    /// </summary>
    private Pupil m_Pupil = null!;
    /// <summary>
    /// Stays null until CloseWindowOrWork first has to work in a venue.
    /// </summary>
    private Waiter? m_Waiter;

    /// <summary>
    /// Later changes to Options are made by "with", which keeps both flags.
    /// </summary>
    public TutorialTests() => Options = Options with { HasTutorials = true, HasStory = true };

    [Fact]
    public void A_new_player_is_led_from_the_first_guest_to_the_first_terrace()
    {
        BeginAs("new");
        m_Pupil.Follow("kWelcome");
        Run.AwaitScene("LevelIntro");
        Run.Settle();
        Run.Tap("LevelIntro/Play");
        m_Pupil.Follow("kFirstOrder", () => Run.TryTap("Begin"));
        Assert.True(Contexts.sharedInstance.game.isLevelStarted);

        Run.Until(
            () =>
            {
                CloseWindowOrWork();
                return Run.TopScene == "LevelOutro";
            },
            200, "the end of the shift");
        Run.GoThroughOutro();
        // The action below may run many times. The flag lets it pick the coral variant once; after
        // that it skips conversations or, if there is none, confirms the choice.
        var hasChosen = false;
        m_Pupil.Follow("kFirstBuild", () =>
        {
            if (!hasChosen && Run.IsAtRest && Run.TryTap("coral_mapgroupselect_button"))
                hasChosen = true;
            else if (!Run.TryTap("ConversationModal/Skip") && hasChosen)
                Run.TryTap("MapGroupSelect/Confirm");
        });
        Run.Until(() => QuestManager.Instance.CompletedQuestIds.Contains(102), 60, "the terrace");
    }

    /// <summary>He comes back after a crash, and the gift is gone.</summary>
    [Fact]
    public void Better_coffee_is_a_gift_that_is_given_once()
    {
        BeginAs("1-1-4");
        OpenStore();
        m_Pupil.Follow("kVenueStore");
        Run.Until(() => Player.GetSupplyLevel(101) == 2, what: "better coffee");
    }

    [Fact]
    public void A_new_dish_is_shown_before_the_shift()
    {
        BeginAs("1-1-4");
        EnterLevel();
        m_Pupil.Follow("kNewDish", CloseWindowOrWork);
        // CloseWindowOrWork taps Begin too, so the shift may already be running; either case ends
        // the wait.
        Run.Until(() => Run.TryTap("Begin") || Contexts.sharedInstance.game.isLevelStarted, what: "the shift");
    }

    [Fact]
    public void A_lent_boost_is_his_own()
    {
        BeginAs("1-1-6");
        Run.Tap("PlayButton/Play");
        m_Pupil.Follow("kBoosts");
        Run.AwaitScene("LevelIntro");
    }

    [Theory]
    [InlineData("1-1-8", "kBrisko")]
    [InlineData("1-2-1", "kCook")]
    [InlineData("3-1-1", "kHotel")]
    public void A_shift_goes_on_after_its_lesson(string level, string lesson)
    {
        BeginAs(level);
        EnterLevel();
        m_Pupil.Follow(lesson, CloseWindowOrWork, seconds: 200);
        Assert.True(Contexts.sharedInstance.game.isLevelStarted);
        (m_Waiter ?? new Waiter(Run, Pace.Quick)).Work(10);
    }

    [Fact]
    public void The_terrace_can_be_looked_at_again()
    {
        BeginAs("1-1-5");
        Run.ReachLevel(6);
        m_Pupil.Follow("kRestyle", () =>
        {
            // An open selection is cancelled, which leaves the terrace as it is. Otherwise a
            // conversation is skipped, and the terrace is held only if there is none, a lesson is
            // running and the map is at rest.
            if (Run.TopScene == "MapGroupSelect")
                Run.TryTap("MapGroupSelect/Cancel");
            else if (!Run.TryTap("ConversationModal/Skip") && Pupil.Lesson is not null && Run.TopScene == "Map" && Run.IsAtRest)
                Hold("diner_terrace");
        });
    }

    [Fact]
    public void Who_is_out_of_breath_gets_pearls_for_a_refill()
    {
        BeginAs("new");
        m_Pupil.Follow("kWelcome");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        // The energy has to be spent before Play is tapped, since the next button is meant for a
        // player who has none left.
        Run.SpendEnergy(levels: 6);
        Run.Tap("PlayButton/Play");
        Run.Tap("Play without energy");
        m_Pupil.Follow("kEnergy");
        Run.Until(() => Player.GetEnergyAmount(EnergyType.Standard, false) > 5, what: "energy");
    }

    /// <summary>They use all kinds of steps that no tutorial does.</summary>
    [Theory]
    [InlineData("kTrialShift")]
    [InlineData("kTrialTown")]
    [InlineData("kTrialStore")]
    public void Every_kind_of_step_comes_to_its_end(string lesson)
    {
        // Set before BeginAs, which starts the game and changes nothing in the options but the
        // player.
        Options = Options with { Trial = "tutorials" };
        BeginAs("1-1-10");
        // The town lesson comes up by itself and would be in the way of the other two. It is
        // skipped, and the test goes on once no lesson is active and the lock is gone.
        if (lesson != "kTrialTown")
        {
            Run.Until(() => Pupil.Lesson == "kTrialTown");
            TutorialManager.Instance.SkipActiveTutorial();
            Run.Until(() => Pupil.Lesson is null && !TutorialManager.Instance.IsLocked);
        }
        if (lesson == "kTrialShift")
            EnterLevel();
        else if (lesson == "kTrialStore")
            OpenStore();
        // Skip is tried only if Begin could not be tapped; the discard merely turns the expression
        // into a statement.
        m_Pupil.Follow(lesson, () => _ = Run.TryTap("Begin") || Run.TryTap("ConversationModal/Skip"));
    }

    private void BeginAs(string player)
    {
        Options = Options with { Player = player };
        m_Pupil = new Pupil(Run);
        Run.StartInTown();
    }

    private void EnterLevel()
    {
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        Run.Settle();
        Run.Tap("LevelIntro/Play");
    }

    private void Hold(string place)
    {
        var at = Run.PlaceOf(Run.Await(place));
        // Start and end are the same point, so this is a press of 1.2 seconds without movement.
        Run.Drag(at, at, seconds: 1.2);
    }

    private void OpenStore()
    {
        Run.Tap("PlayButton/Play");
        Run.Tap("To the store");
        Run.AwaitScene("VenueStore");
    }

    private void CloseWindowOrWork()
    {
        // Does one thing per call. A new item's window is closed once it is at rest; otherwise
        // Begin is tapped; and if there is no Begin, the waiter acts once, provided that the level
        // has started and a venue is on top.
        if (Run.TopScene == "NewItemModal" && Run.IsAtRest)
            Run.TryTap("Close");
        else if (!Run.TryTap("Begin") && Contexts.sharedInstance.game.isLevelStarted && AutoPlayer.IsVenue(Run.TopScene))
            (m_Waiter ??= new Waiter(Run, Pace.Quick)).Act(Run.Host.Scenes.Active!);
    }
}
