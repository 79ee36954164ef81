namespace Marrowick.Game.Tests;

public sealed class LevelFinishStatsControllerTests : GameTest
{
    private readonly ServerDouble m_Server;
    private readonly LevelStatsComponent m_Level = new() { coinsCollected = 40, customersServed = 3 };

    public LevelFinishStatsControllerTests() => m_Server = new ServerDouble();

    private static LevelFinishStatsController Controller => PlayerDataController.Instance.StatsController;

    [Theory]
    [InlineData(true, "game/venue/level/finish", 40)]
    [InlineData(false, "game/venue/level/quit", null)]
    public void A_level_that_the_game_did_not_come_back_to_is_reported(bool wasFinished, string path, int? coins)
    {
        Start("a");
        Controller.Stats.Finished = wasFinished;
        OnApplicationPauseEvent.Post(true);

        Assert.Equal([path], Restart().Paths);
        var report = m_Server.Answer("{'success':true}");
        var stats = (Dictionary<string, object?>)report.RequestParams["stats"]!;
        Assert.Equal("a", report.RequestParams["levelInstanceId"]);
        Assert.Equal((coins, 3L), ((int?)(long?)stats.GetValueOrDefault("coins"), stats["served"]));
        Assert.Single(Restart().Paths);
    }

    [Theory]
    [InlineData(-1, 2)]
    [InlineData(404, 1)]
    public void A_report_is_kept_until_the_server_has_answered(int responseCode, int reports)
    {
        Start("a");
        OnApplicationPauseEvent.Post(true);
        Restart();
        if (responseCode > 0)
            ExpectError("with response code: 404");
        m_Server.Fail(responseCode);
        HttpUtils.Ignore();
        Assert.Equal(reports, Restart().Paths.Count);
    }

    [Fact]
    public void An_answer_about_the_last_level_leaves_the_running_one_alone()
    {
        Start("a");
        OnApplicationPauseEvent.Post(true);
        Restart();
        Start("b");
        OnApplicationPauseEvent.Post(true);
        ExpectError("with response code: 404");
        m_Server.Fail(404);
        HttpUtils.Ignore();
        Restart();
        Assert.Equal("b", m_Server.Answer("{'success':true}").RequestParams["levelInstanceId"]);
    }

    [Fact]
    public void Each_level_has_a_report_of_its_own()
    {
        Start("a");
        Controller.Stats.AddConsumeBoostsEntry(5, 1);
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
        Assert.Empty(Restart().Paths);
    }

    private void Start(string instanceId)
    {
        _ = Controller;
        LevelConfigController.RaiseLevelStart(new LevelStartResponse { m_LevelInstanceId = instanceId });
        Controller.Stats.LinkLevelStats(m_Level);
    }

    private ServerDouble Restart()
    {
        Controller.TryQuitPreviousLevel();
        return m_Server;
    }
}
