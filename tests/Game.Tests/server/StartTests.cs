/*
 * Checks the chain of calls that RequestConfig runs: init, login, texts, document and reward
 * details. Each answer holds what the next step needs, such as the path of the document or the id
 * of the reward. The tests fail or answer the pending call on the server double, and m_Told
 * collects the results passed to the callback. Ask begins or repeats a start, and AnswerRest
 * carries it to the end or up to a chosen call.
 */
using System.Text;
using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

/// <summary>Tests the start of the game, from the first call to the configuration.</summary>
public sealed class StartTests : GameTest
{
    /// <summary>
    /// The path of the document and of the texts leads to later calls, and version 7 must come back
    /// in the client info of the login.
    /// </summary>
    private const string Init = "{'success':true, 'staticDataUrl':'/api/game/document', 'currentStaticDataVersion':7, "
        + "'localeFile':'/game/texts', 'localeFileVersion':'1', "
        + "'serverTime':1780000000000, 'inactivityTimeoutMinutes':60}";
    /// <summary>
    /// The ids end in -471 so that one search of the log finds either of them.
    /// </summary>
    private const string Login =
        "{'success':true, 'security':{'playerId':'ann-471', 'sessionId':'s-471', 'syncSeq':1}, "
        + "'player':{'id':'ann-471', 'name':'p', 'avatar':{'id':1}, 'closet':{'id':1}, "
        + "'energy':{'energy':0, 'updatedAt':0, 'regularEnergyCap':0}}, "
        + "'map':[{'group':4, 'owned':[2], 'state':2}], 'sessionStartedAt':'2026-05-01T12:00:00', "
        + "'dailyRewardedAdsAvailable':0, 'nextEnergyRefillIsFree':true}";
    /// <summary>
    /// The constant names reward 5, which is why the details of that reward are asked for last.
    /// </summary>
    private const string Document = "{'constants':[{'id':'questAdRewardId', 'value':5}], 'venues':[{'id':1, "
        + "'initialQueueSize':3, 'maxQueueSize':3, 'locIdName':'', 'locIdDescription':'', 'neighborhoodId':1}]}";
    private const string Rewards = "{'success':true, 'rewards':[{'id':5}]}";

    /// <summary>
    /// The order of the entries matters: the tests compare it with the order of the calls and walk
    /// through it. A new call in the start needs its entry at the matching place.
    /// </summary>
    private static readonly Dictionary<string, string> s_Answers = new()
    {
        ["game/init"] = Init,
        ["game/player/login"] = Login,
        ["game/texts"] = "Soup=Broth",
        ["game/document"] = Document,
        ["game/reward/detail"] = Rewards,
    };

    private readonly ServerDouble m_Server;
    private readonly List<bool> m_Told = [];

    public StartTests()
    {
        ExpectErrors("MISSING CONFIG");
        m_Server = new ServerDouble();
    }

    private static SessionManager Session => SessionManager.Instance;

    [Fact]
    public void Each_answer_leads_to_the_next_call()
    {
        var log = new List<string>();
        var start = Host.Clock.RealTime;
        Log.Book.Written += (_, text) => log.Add(text);
        Ask();
        // A second request during the start joins the first: each path is called once and the
        // result is told once.
        Ask();
        m_Server.Answer(Init);
        Assert.InRange(ServerTimeController.Instance.GetServerTimeMS(), 1780000000000, 1780000000100);
        m_Server.AwaitCall();
        var login = Json.ParseObject(Encoding.UTF8.GetString(m_Server.Call!.Body!))!;
        Assert.Equal(["playerId", "clientInfo", "gameVersion", "security"], login.Keys);
        var client = (Dictionary<string, object?>)login["clientInfo"]!;
        // The JSON parser yields whole numbers as long, hence 7L.
        Assert.Equal(7L, client["staticDataVersion"]);
        Assert.Equal(VeskaAnalyticsManager.Instance.GetAnalyticsDeviceId(), client["adId"]);
        AnswerRest();
        // The server has answered immediately, so there must be no further delay.
        Assert.InRange(Host.Clock.RealTime - start, 0, 0.5);

        Assert.Equal(s_Answers.Keys, m_Server.Paths);
        Assert.Equal([true], m_Told);
        Assert.Equal("Broth", StringManager.Instance.GetString("Soup"));
        Assert.Equal("ann-471", LocalSaveManager.Instance.GetPlayerId());
        Assert.Equal([4], PlayerDataController.Instance.Player!.MapItemGroupStates.Keys);
        Assert.Equal(new DateTime(2026, 5, 1, 12, 0, 0), Session.StartedAt);
        Assert.True(Session.SessionData!.nextEnergyRefillIsFree);
        Assert.False(TutorialManager.Instance.IsLocked);
        Assert.NotNull(RewardManager.Instance.GetRewardSync(5));
        // Neither the player id nor the session id may appear in the log.
        Assert.DoesNotContain(log, static line => line.Contains("-471"));
    }

    [Fact]
    public void Each_call_may_fail_and_the_players_new_attempt_goes_on()
    {
        ExpectErrors("with response code: 400");
        ExpectErrors("Failed to load reward details");
        Ask();
        foreach (var (path, answer) in s_Answers)
        {
            m_Told.Clear();
            m_Server.Fail(-1);
            // Without an answer the start isn't over: the player may retry, so the callback hears
            // nothing yet.
            Assert.Empty(m_Told);
            HttpUtils.Retry();
            // The game works without these.
            if (path != "game/texts")
            {
                m_Server.Fail(400);
                // A refusal does end the start with false, and yet a retry takes it up at the same
                // call.
                Assert.Equal([false], m_Told);
                HttpUtils.Retry();
            }
            Assert.Equal(path, m_Server.AwaitCall().Path);
            m_Server.Answer(answer);
        }
        // The list was cleared for the last path, so it holds that path's refusal and then the
        // final success.
        Assert.Equal([false, true], m_Told);
        Assert.True(Session.IsConfigLoaded);
    }

    [Fact]
    public void A_start_that_finds_the_clock_being_set_can_be_tried_again_too()
    {
        // An init call for the clock alone is already under way when the start asks for its own.
        // Its failure must not leave the start without a way to retry.
        InitHttpController.Instance.RequestInit(null, isSync: true);
        Ask();
        m_Server.Fail(-1);
        Assert.True(HttpUtils.CanRetry);
        HttpUtils.Retry();
        m_Server.Answer(Init);
        AnswerRest();
        Assert.Equal([true], m_Told);
    }

    [Theory]
    [InlineData("game/init")]
    [InlineData("game/player/login")]
    public void What_was_answered_but_not_done_has_failed_and_a_restart_helps(string path)
    {
        // An answer with success false counts as a failure and is logged with code 422.
        ExpectErrors("with response code: 422");
        Ask();
        AnswerRest(until: path);
        m_Server.Answer("{'success':false, 'debugMessage':'full'}");
        Assert.Equal([false], m_Told);

        HttpUtils.RestartGame();
        Ask();
        AnswerRest();
        // Only the last result is checked, since the earlier false is still in the list.
        Assert.True(m_Told[^1]);
    }

    [Fact]
    public void A_player_whom_the_server_does_not_know_is_told_so_and_may_try_again()
    {
        Load(new TestScene("landing"));
        LocalSaveManager.Instance.SetPlayerId("ann");
        Ask();
        AnswerRest(until: "game/player/login");
        m_Server.Fail(404);
        // The popup appears only after the game has run on for a step.
        Step();
        Assert.Empty(m_Told);
        Assert.Equal("DEBUG login error", TestPopups.ShownTitle);
        TestPopups.Tap("OK");
        // The saved id survives the failed login, so the next attempt can use it again.
        Assert.Equal("ann", LocalSaveManager.Instance.GetPlayerId());
        Ask();
        AnswerRest();
        Assert.Equal([true], m_Told);
    }

    private void Ask() => StaticConfigHttpController.Instance.RequestConfig(m_Told.Add);

    private void AnswerRest(string until = "")
    {
        // The loaded state is checked first, because after the last answer no further call would
        // come to wait for. The call named by until is left pending for the test, and a path
        // without an entry in s_Answers throws and so fails the test.
        while (!Session.IsConfigLoaded && m_Server.AwaitCall().Path is var path && path != until)
            m_Server.Answer(s_Answers[path]);
    }
}
