/*
 * Checks the life of a level as LevelConfigController reports it to the server: init, start, then
 * finish or quit. Each test starts a level through Begin or Play, answers or fails the pending
 * call on the server double, and leaves through Leave. Callbacks write to m_Told, so its content
 * shows both which ones ran and in what order. A win whose report fails is kept and must be sent
 * again before the next start. The balance begins at 100 coins, from which the expected sums
 * follow.
 */
namespace Marrowick.Game.Tests;

public sealed class LevelConfigControllerTests : GameTest
{
    private const string Start = "game/venue/level/start";
    private const string Finish = "game/venue/level/finish";
    private const string Quit = "game/venue/level/quit";

    private const string Coins = "{'type':'currency', 'refId':1, 'quantity':100}";

    private static readonly LevelPath s_First = new(1, 1, 1);

    private readonly ServerDouble m_Server;
    private readonly List<string> m_Told = [];

    public LevelConfigControllerTests()
    {
        // The tables that Town builds are incomplete, so missing configuration is logged and has
        // to be expected before anything else runs.
        ExpectErrors("MISSING CONFIG");
        m_Server = new ServerDouble();
        Town.Build("1.1.1 1.1.2");
        Town.Play("1.1.1:0", Coins);
    }

    private static LevelConfigController Calls => LevelConfigController.Instance;

    private static PlayerDataController Player => PlayerDataController.Instance;

    [Fact]
    public void A_level_is_played_and_paid_by_what_the_server_says()
    {
        Calls.CallLevelInit(s_First, Level.LevelType.story, null, (_, _) => m_Told.Add("init"), null);
        m_Server.Answer(LevelAnswers.Init);
        Assert.Equal(45, LevelSelectionController.Instance.SelectedLevel!.endConditionTarget);

        Calls.CallLevelStart(
            s_First, [7], null,
            (_, _) => m_Told.Add($"start {Player.GetEnergyAmount(EnergyType.Standard, false)}"), null);
        m_Server.Answer(LevelAnswers.Start("a"));
        // These 30 coins are only a local gain during the level. The callback still sees 100 + 30
        // = 130, but the finish then settles on what the server pays: 100 + 40 = 140.
        Player.ChangeQuantity(AwardableItemType.Currency, 1, 30);
        Leave(coins: 40, isFinished: true, isTaken => m_Told.Add($"{isTaken} {Player.GetCurrencyBalance(1)}"));
        m_Server.Answer(LevelAnswers.Finish(coins: 40, openLevels: 2));

        // The start is recorded before its callback runs, the finish afterwards.
        Assert.Equal(["init", "start 25", "True 130"], m_Told);
        Assert.Equal(140, Player.GetCurrencyBalance(1));
        Assert.True(Player.IsFiniteLevelUnlocked(1, 1, 2));
        Assert.Equal(["game/venue/level/init", Start, Finish], m_Server.Paths);
    }

    [Fact]
    public void A_win_without_an_answer_is_settled_before_the_next_level_begins()
    {
        Play("a", coins: 40, isFinished: true);
        m_Server.Fail(-1);
        // Dismissing the error gives up this attempt, but the win itself stays recorded for later.
        HttpUtils.Ignore();
        Player.PayCosts([new ItemQuantity(AwardableItemType.Currency, 1, 10)]);
        // Pausing the app and changing the selection in between must neither lose the kept report
        // nor disturb it.
        OnApplicationPauseEvent.Post(true);
        LevelSelectionController.Instance.DeselectVenue();
        LevelSelectionController.Instance.SelectLevelPath(s_First);

        // The start isn't sent yet: the kept report of level a goes first, and the answer below
        // belongs to that report.
        Begin();
        Assert.True(Calls.IsExecutingRequests());
        var report = m_Server.Answer(LevelAnswers.Finish(coins: 40, openLevels: 2));
        Assert.Equal("a", report.RequestParams["levelInstanceId"]);
        Assert.Equal(40, ((Dictionary<string, object?>)report.RequestParams["stats"]!)["coins"]);
        // 100 coins less the 10 paid after the level, plus the 40 that the late report brings.
        Assert.Equal(130, Player.GetCurrencyBalance(1));
        Assert.False(LevelSelectionController.Instance.LevelInProgress);
        Assert.Equal(s_First, LevelSelectionController.Instance.SelectedLevel?.Path);
        // The tutorials stay locked as long as the new level is still being prepared.
        Assert.True(TutorialManager.Instance.IsLocked);
        m_Server.Answer(LevelAnswers.Start("b"));

        Assert.Equal([Start, Finish, Finish, Start], m_Server.Paths);
        Assert.Equal(["started"], m_Told);
        Assert.Equal("b", Player.StatsController.Stats.InstanceId);
    }

    [Fact]
    public void A_win_that_a_restart_cuts_off_is_paid_once_even_if_it_is_reported_twice()
    {
        Begin();
        m_Server.Answer(LevelAnswers.Start("a"));
        // The level counts as won, but the restart comes before FinishCurrentLevel could report
        // it.
        Player.StatsController.Stats.Finished = true;
        HttpUtils.RestartGame();
        Assert.False(LevelSelectionController.Instance.LevelInProgress);
        // The restart drops the player and the configuration, so both are set up again.
        Town.Play("1.1.1:0", Coins);
        Town.Build("1.1.1");
        Begin();
        // The report goes out twice, and both answers grant 40 coins. Only one may count, hence
        // 140 and not 180.
        m_Server.Answer(LevelAnswers.Finish(coins: 40));
        m_Server.Answer(LevelAnswers.Finish(coins: 40));
        m_Server.Answer(LevelAnswers.Start("b"));
        Assert.Equal([Start, Finish, Finish, Start], m_Server.Paths);
        Assert.Equal(140, Player.GetCurrencyBalance(1));
    }

    /// <summary>
    /// No answer (-1) and a server error (500) keep the report for another attempt, while a refusal
    /// (400) drops it. Only the missing answer shows an error to the player.
    /// </summary>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(500, true)]
    [InlineData(400, false)]
    public void A_report_that_the_server_does_not_take_holds_no_level_up_and_no_win_is_lost(int status, bool isKept)
    {
        if (!isKept)
            ExpectErrors("The server refuses the report of a level.");
        Play("a", coins: 40, isFinished: true);
        m_Server.Fail(-1);
        HttpUtils.Ignore();

        Begin();
        m_Server.Fail(status);
        Assert.Equal(status < 0, HttpUtils.IsErrorDisplayed);
        HttpUtils.Ignore();
        // Whatever became of the old report, the new level starts right after it.
        m_Server.Answer(LevelAnswers.Start("b"));
        Assert.Equal(["started"], m_Told);
        Leave(coins: 30, isFinished: true);
        m_Server.Fail(-1);
        HttpUtils.Ignore();

        // Two wins may be waiting now, and they are reported oldest first: a, if it was kept, and
        // then b.
        Begin();
        if (isKept)
            Assert.Equal("a", m_Server.Answer(LevelAnswers.Finish(coins: 40)).RequestParams["levelInstanceId"]);
        Assert.Equal("b", m_Server.Answer(LevelAnswers.Finish(coins: 30)).RequestParams["levelInstanceId"]);
        // Kept, both wins are paid: 100 + 40 + 30 = 170. Refused, only the second is: 100 + 30 =
        // 130.
        Assert.Equal(isKept ? 170 : 130, Player.GetCurrencyBalance(1));
        Assert.Equal(Start, m_Server.AwaitCall().Path);
    }

    [Fact]
    public void A_running_level_pays_also_when_its_report_is_sent_directly()
    {
        Begin();
        m_Server.Answer(LevelAnswers.Start("a"));
        var report = Player.StatsController.Stats;
        report.Finished = true;
        // This bypasses FinishCurrentLevel, yet the reward has to reach the balance all the same.
        Calls.CallLevelFinish(report, (_, _) => m_Told.Add("paid"), null);
        m_Server.Answer(LevelAnswers.Finish(coins: 40));
        Assert.Equal(["started", "paid"], m_Told);
        Assert.Equal(140, Player.GetCurrencyBalance(1));
    }

    [Fact]
    public void A_level_that_goes_on_for_money_can_still_be_left()
    {
        Begin();
        m_Server.Answer(LevelAnswers.Start("a"));
        Player.StatsController.Stats.Finished = true;
        // Paying to continue makes the finished level a running one again, so leaving it
        // afterwards sends quit and not finish.
        OnPayToContinueSucceededEvent.Post(10, OnPayToContinueSucceededEvent.PayToContinueType.Time);
        Calls.FinishCurrentLevel(Contexts.sharedInstance.game, null);
        Assert.Equal([Start, Quit], m_Server.Paths);
    }

    [Fact]
    public void What_was_bought_during_a_level_stays_bought_and_paid()
    {
        Begin();
        m_Server.Answer(LevelAnswers.Start("a"));
        StoreHttpController.Instance.IssueStorePurchasePackageRequest("none", 5, 1, null);
        m_Server.Answer(
            "{'success':true, 'rewards':[{'type':'currency', 'refId':2, 'quantity':8}, "
            + "{'type':'levelContinue', 'refId':1, 'quantity':1}], "
            + "'costs':[{'type':'currency', 'refId':1, 'quantity':60}]}");
        Leave(coins: 40, isFinished: true);
        m_Server.Answer(LevelAnswers.Finish(coins: 40));
        // The finish must not undo the purchase: 100 - 60 + 40 = 80 coins, and the 8 of currency 2
        // stay.
        Assert.Equal((80, 8), (Player.GetCurrencyBalance(1), Player.GetCurrencyBalance(2)));
        Assert.Equal(1, Player.GetInventoryBalance(AwardableItemType.LevelContinue, 1));
    }

    [Fact]
    public void While_a_level_is_prepared_other_calls_are_refused()
    {
        Begin();
        // The second start fails at once without reaching the server, as does the init with code
        // -1, since the first start is still pending.
        Begin();
        Calls.CallLevelInit(s_First, Level.LevelType.story, null, null, (_, code, _) => m_Told.Add($"init {code}"));
        Assert.Equal([Start], m_Server.Paths);
        Assert.Equal(["start failed", "init -1"], m_Told);
    }

    /// <summary>
    /// The rows are a refusal by the server, JSON that breaks off, and no answer at all. The last
    /// one logs no error, so none is expected for it.
    /// </summary>
    [Theory]
    [InlineData("{'success':false, 'debugMessage':'no'}", "")]
    [InlineData("{'success':true", "")]
    [InlineData(null, null)]
    public void After_a_failed_start_the_player_can_try_again(string? answer, string? error)
    {
        if (error is not null)
            ExpectErrors(error);
        Begin();
        Assert.True(TutorialManager.Instance.IsLocked);
        if (answer is null)
            m_Server.Fail(-1);
        else
            m_Server.Answer(answer);
        HttpUtils.Ignore();
        Assert.Equal(["start failed"], m_Told);
        // A failed start has to release the lock it took, or the tutorials would stay locked
        // without a level.
        Assert.False(TutorialManager.Instance.IsLocked);

        Begin();
        m_Server.Answer(LevelAnswers.Start("a"));
        Assert.Equal(["start failed", "started"], m_Told);
    }

    private void Begin() => Calls.CallLevelStart(
        s_First, null, null, (_, _) => m_Told.Add("started"), (_, _, _) => m_Told.Add("start failed"));

    /// <summary>
    /// Clearing m_Told drops the "started" of this level, so a test sees only what follows.
    /// </summary>
    private void Play(string instanceId, int coins, bool isFinished)
    {
        Begin();
        m_Server.Answer(LevelAnswers.Start(instanceId));
        m_Told.Clear();
        Leave(coins, isFinished);
    }

    /// <summary>
    /// FinishCurrentLevel takes the coins from the LevelStats entity, which therefore has to exist
    /// before the call. It is destroyed afterwards so that the next level doesn't find old stats.
    /// </summary>
    private static void Leave(int coins, bool isFinished, Action<bool>? onDone = null)
    {
        var level = Contexts.sharedInstance.game.CreateEntity();
        level.AddComponent(GameComponentsLookup.LevelStats, new LevelStatsComponent { coinsCollected = coins });
        Player.StatsController.Stats.Finished = isFinished;
        Calls.FinishCurrentLevel(Contexts.sharedInstance.game, onDone);
        level.Destroy();
    }
}
