/*
 * Follows the report of a level that was cut off because the game ended. Start begins a level
 * against a server double and links the counters, a posted pause event stands for the game going
 * to the background, and Restart replaces the controllers and tells which request the next run
 * sends. The tests check what the report contains, how long it is kept and when there is none.
 */
namespace Marrowick.Game.Tests;

public sealed class LevelFinishStatsControllerTests : GameTest
{
    /// <summary>
    /// Not readonly, because Restart swaps in a new double; each run's requests are thus seen apart
    /// from those of the run before.
    /// </summary>
    private ServerDouble m_Server;
    private readonly LevelStatsComponent m_Level = new() { coinsCollected = 40, customersServed = 3 };

    public LevelFinishStatsControllerTests()
    {
        ExpectErrors("MISSING CONFIG");
        m_Server = new ServerDouble();
        Town.Build("1.1.1");
        Town.Play("1.1.1:0");
    }

    private static LevelFinishStatsController Controller => PlayerDataController.Instance.StatsController;

    [Theory]
    [InlineData(true, "game/venue/level/finish", 40L)]
    [InlineData(false, "game/venue/level/quit", null)]
    public void A_level_that_the_game_did_not_come_back_to_is_reported(bool wasFinished, string path, long? coins)
    {
        Start("a");
        // Has to be set before the pause, since the next run reports the state reached by then. A
        // quit level is sent without coins although 40 were collected, but its served guests are
        // included.
        Controller.Stats.Finished = wasFinished;
        OnApplicationPauseEvent.Post(true);

        Assert.Equal(path, Restart());
        Assert.Equal(!wasFinished, Controller.HasInterruptedLevel);
        var report = m_Server.Answer(LevelAnswers.Finish());
        var stats = (Dictionary<string, object?>)report.RequestParams["stats"]!;
        Assert.Equal("a", report.RequestParams["levelInstanceId"]);
        Assert.Equal((coins, 3L), ((long?)stats.GetValueOrDefault("coins"), stats["served"]));
        Assert.False(LevelSelectionController.Instance.LevelInProgress);
        // Once the report is answered, another run sends nothing.
        Assert.Null(Restart());
    }

    /// <summary>
    /// After -1 or 500 the report is sent again by the next run. A 400 counts as a decision: the
    /// report is dropped and an error is logged.
    /// </summary>
    [Theory]
    [InlineData(-1, true, null)]
    [InlineData(500, true, null)]
    [InlineData(400, false, "The server refuses the report of a level.")]
    public void A_report_is_kept_until_the_server_has_decided(int responseCode, bool isKept, string? error)
    {
        if (error is not null)
            ExpectError(error);
        Start("a");
        OnApplicationPauseEvent.Post(true);
        // This run sends the report that Fail then answers; the Restart below shows whether it was
        // kept.
        Restart();
        m_Server.Fail(responseCode);
        Assert.Equal(isKept, Restart() is not null);
    }

    [Fact]
    public void Each_level_has_a_report_of_its_own()
    {
        Start("a");
        Controller.Stats.AddConsumeBoostsEntry(5, 1);
        // Same id as before, so the quantities are added up in one entry: 1 + 2 = 3.
        Controller.Stats.AddConsumeBoostsEntry(5, 2);
        Assert.Equal("[{\"id\":5,\"quantity\":3}]", Json.Write(Controller.Stats.dictionary["boosts"]));

        Start("b");
        Assert.Equal("[]", Json.Write(Controller.Stats.dictionary["boosts"]));
    }

    [Fact]
    public void A_level_that_is_not_to_be_saved_leaves_nothing()
    {
        Start("a");
        Controller.NextLevelSaveDisabled = true;
        OnApplicationPauseEvent.Post(true);
        Assert.Null(Restart());
    }

    private void Start(string instanceId)
    {
        LevelConfigController.Instance.CallLevelStart(new LevelPath(1, 1, 1), null, null, null, null);
        // The instance id arrives with this answer and later appears as levelInstanceId in the
        // report.
        m_Server.Answer(LevelAnswers.Start(instanceId));
        Controller.Stats.LinkLevelStats(m_Level);
    }

    /// <summary>Returns what the next run reports, or null.</summary>
    private string? Restart()
    {
        // The singletons must go first, so that the next access creates them anew, and the new
        // double must be in place before Town sets up the next run.
        PlayerDataController.Instance.Destroy();
        LevelConfigController.Instance.Destroy();
        LevelSelectionController.Instance.Destroy();
        m_Server = new ServerDouble();
        Town.Play("1.1.1:0");
        Town.Build("1.1.1");
        // SingleOrDefault throws on more than one request, so each call also checks that a run
        // sends one report at most.
        return m_Server.Paths.SingleOrDefault();
    }
}
