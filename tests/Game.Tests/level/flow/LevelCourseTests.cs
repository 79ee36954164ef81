/*
 * Follows a level from its paused beginning to its end and records what is announced on the way.
 * The constructor subscribes to the level's events, runs the systems for taps, ending and pausing,
 * and places a level that has not started. Most tests then set a flag or component, let a frame or
 * more pass and compare the recorded words or the pause flags. The last ones call the helpers for
 * pathing and the star bar directly.
 */
namespace Marrowick.Game.Tests;

public sealed class LevelCourseTests : LevelTest
{
    /// <summary>
    /// Kept in the order of arrival, so a test can check the order of events as well as their
    /// number.
    /// </summary>
    private readonly List<string> m_Heard = [];
    private readonly GameEntity m_Level;

    public LevelCourseTests()
    {
        PauseLevelSystem.OnLevelPaused += paused => m_Heard.Add(paused ? "paused" : "resumed");
        PauseLevelSystem.OnLevelStarted += () => m_Heard.Add("started");
        GameEventManager.AddObserver<VenueLevelEnded>(
            e => m_Heard.Add(((VenueLevelEnded)e).QuitLevel ? "quit" : "ended"));
        Run(
            new RemoveTappedIfLevelIsNotPlayingSystem(Contexts),
            new TryToEndLevelSystem_DinerHotel(Contexts),
            new PauseLevelSystem(Contexts));
        LevelOutroController.InstanceOrNull?.Destroy();
        m_Level = Place("Level");
        m_Level.AddLevel(null);
        Step(2);
    }

    [Fact]
    public void A_level_begins_paused_and_takes_taps_only_between_its_start_and_the_end_of_its_time()
    {
        Assert.Equal((true, true, false), (Game.isPaused, Contexts.input.isPaused, TapGetsThrough()));

        Game.isLevelStarted = true;
        Step();
        // The first word comes from the constructor's frames. The level has to be resumed before
        // it is announced as started.
        Assert.Equal(["paused", "resumed", "started"], m_Heard);
        Assert.Equal((false, false, true), (Game.isPaused, Contexts.input.isPaused, TapGetsThrough()));

        // The end of the time blocks taps by itself, before anything has paused the level again.
        m_Level.isLevelTimerEnded = true;
        Assert.False(TapGetsThrough());
    }

    [Theory]
    [InlineData(PayToContinueState.ModalDismissedResume, false)]
    [InlineData(PayToContinueState.ModalDismissedPause, true)]
    public void An_offer_holds_the_level_without_the_menu(PayToContinueState dismissal, bool staysPaused)
    {
        Start();
        var offer = Game.CreateEntity();
        offer.AddPayToContinue(PayToContinueState.Started);
        Step(2);
        Assert.True(Contexts.input.isPaused);
        // The offer stops the input without announcing a pause. That is announced only if it is
        // dismissed into one.
        Assert.Empty(m_Heard);

        offer.ReplacePayToContinue(dismissal);
        Step(2);

        Assert.Equal((staysPaused, staysPaused), (Contexts.input.isPaused, m_Heard.Contains("paused")));
    }

    [Fact]
    public void The_end_of_the_time_ends_a_level_to_which_nobody_has_come_and_only_quitting_ends_it_again()
    {
        Start();

        m_Level.isLevelTimerEnded = true;
        Step();
        // The goal is reached after the level has ended, and this must not announce a second end.
        // Quitting still has to come through.
        m_Level.AddWinConditionFulfilled(1);
        Step();
        PerformEndLevelSystem.Quit();
        Step();

        Assert.Equal(["ended", "quit"], m_Heard);
    }

    [Fact]
    public void Who_is_held_twice_walks_on_after_both_have_let_go()
    {
        var walker = Game.CreateEntity();
        // Letting go of someone who is not held must leave no credit, or the two holds below would
        // be undone too early.
        LevelPauseUtils.ResumePathing(walker);
        LevelPauseUtils.PausePathing(walker);
        LevelPauseUtils.PausePathing(walker);

        LevelPauseUtils.ResumePathing(walker);
        Assert.True(LevelPauseUtils.IsPathingPaused(walker));
        LevelPauseUtils.ResumePathing(walker);
        Assert.False(walker.hasPausePathing);
    }

    /// <summary>
    /// The bar is full at the last goal, so 100 points fill 100 / 400 = 0.25 and 260 fill 0.65,
    /// with the ends cut to 0 and 1. The goal at 250 names star 7, which the bar lacks, so 260
    /// points still light one star and 900 light two.
    /// </summary>
    [Theory]
    [InlineData(-5, 0, 0)]
    [InlineData(100, 0.25f, 1)]
    [InlineData(260, 0.65f, 1)]
    [InlineData(900, 1, 2)]
    public void A_goal_whose_star_the_bar_does_not_have_lights_nothing(int points, float fill, int stars)
    {
        const Level.WinConditionType coins = Level.WinConditionType.Coins;
        var goals = new WinConditionComponent
        {
            conditionType = coins,
            winConditionsForStar = [new(coins, 100, 0, 0, 1), new(coins, 250, 0, 0, 7), new(coins, 400, 0, 0, 3)],
        };

        var progress = LevelStarsUtils.GetProgressDataForStarProgressBar(goals, points);

        Assert.Equal((fill, stars), (progress.fill, progress.stars.Count(static isLit => isLit)));
    }

    /// <summary>
    /// Clears the words heard during the start, so that a test sees only what it causes itself.
    /// </summary>
    private void Start()
    {
        Game.isLevelStarted = true;
        Step(3);
        m_Heard.Clear();
    }

    /// <summary>
    /// Marks a new entity as tapped and lets one frame pass. The mark survives only if the level is
    /// being played, since the first system removes it otherwise.
    /// </summary>
    private bool TapGetsThrough()
    {
        var table = Game.CreateEntity();
        table.isTapped = true;
        Step();
        return table.isTapped;
    }
}
