using System.Text;
using Marrowick.Engine;
using Marrowick.Protocol;

namespace Marrowick.Game.Tests;

public sealed class FailedCallTests : GameTest
{
    private const int Nothing = -1;

    private readonly ServerDouble m_Server;
    private readonly List<string> m_Told = [];
    private readonly List<string> m_Log = [];

    public FailedCallTests()
    {
        m_Server = new ServerDouble();
        Log.Book.Written += (_, text) => m_Log.Add(text);
        GameEventManager.AddObserver<HttpRequestStarted>(_ => m_Told.Add("+"));
        GameEventManager.AddObserver<HttpRequestCompleted>(e =>
            m_Told.Add(((HttpRequestCompleted)e).IsSuccess ? "-" : "- failed"));
    }

    [Fact]
    public void A_lost_answer_is_asked_for_again_with_the_same_bytes_and_a_signature_that_fits()
    {
        Send("login");
        m_Server.Answer("{'success':true, 'security':{'playerId':'p', 'sessionId':'one', 'syncSeq':3}}");
        var coins = new List<object?> { 1 };
        Send("a").RequestParams["coins"] = coins;
        Send("b");
        m_Server.Fail(Nothing);
        var lost = m_Server.Call!;
        coins.Add(2);
        Step(3);
        Assert.Equal(["login", "a"], m_Server.Paths);

        // Another session has begun meanwhile.
        m_Server.SessionSecurityProcessor!.ValidateResponse(
            Answered("{'success':true, 'security':{'playerId':'p', 'sessionId':'two', 'syncSeq':0}}"));
        HttpUtils.Retry();
        Assert.Equal(["login", "a", "a"], m_Server.Paths);
        Assert.Equal(lost.Body, m_Server.Call!.Body);
        Assert.Equal(Signature.Of(lost.Body, "one", Signature.Salt), m_Server.Call.Headers["hash"]);
        m_Server.Answer("{'success':true}");
        m_Server.Answer("{'success':true}");
        Assert.Equal(["login ok", "a ok", "b ok"], m_Told.Where(static told => told.EndsWith("ok")));
    }

    [Theory]
    // Callers are notified of a lost answer when the player gives up, and of a refusal immediately.
    [InlineData(false, Nothing, "+ | + | - failed | = | a -1 no response received | b ok | -")]
    [InlineData(false, 504, "+ | + | a 504 no | - failed | = | b ok | -")]
    [InlineData(true, Nothing, "+ | + | a -1 no response received | - failed | = | b ok | -")]
    [InlineData(true, 504, "+ | + | a 504 no | - failed | = | b ok | -")]
    public void A_call_can_be_given_up_and_the_next_one_goes_out(bool isSilent, int status, string told)
    {
        Send("a", isSilent);
        Send("b");
        m_Server.Fail(status);
        m_Told.Add("=");
        Assert.Equal(!isSilent, HttpUtils.IsErrorDisplayed);
        Assert.Equal(!isSilent, HttpUtils.CanRetry);
        HttpUtils.Ignore();
        m_Server.Answer("{'success':true}");
        Assert.Equal(told, string.Join(" | ", m_Told));
    }

    [Fact]
    public void A_failure_that_the_caller_deals_with_holds_nothing_up()
    {
        SessionManager.Instance.ApiRequest(
            new HttpRequest(
                HttpMethod.kPost, "name", false, null, (request, _, _) => request.WasFailureHandled = true));
        Send("b");
        m_Server.Fail(410);
        m_Server.Answer("{'success':true}");
        Assert.False(HttpUtils.IsErrorDisplayed);
        Assert.False(HttpUtils.CanRetry);
        Assert.Contains("b ok", m_Told);
    }

    [Theory]
    [InlineData("{'success':true, 'security':{'playerId':'p', 'sessionId':'s', 'syncSeq':9}, 'value':'x'}", 9)]
    [InlineData("{'success':tr", 0)]
    [InlineData("[]", 0)]
    public void An_answer_that_cannot_be_read_is_a_failure_but_the_session_goes_on(string answer, int sequence)
    {
        ExpectError("cannot be read");
        Send("a", isSilent: true, typeof(Number));
        Send("b");
        m_Server.Answer(answer);
        Assert.StartsWith("a -1 ", m_Told[2]);
        Assert.Equal("- failed", m_Told[3]);
        Assert.Equal("b", m_Server.Paths[^1]);
        Assert.Contains($"\"syncSeq\":{sequence}", Encoding.UTF8.GetString(m_Server.Call!.Body!));
    }

    [Fact]
    public void An_answer_that_says_no_is_a_failure()
    {
        ExpectError("response code: 422");
        Send("a");
        m_Server.Answer("{'success':false, 'debugMessage':'too late'}");
        Assert.Equal(["+", "a 422 too late", "-"], m_Told);
        Assert.True(HttpUtils.IsErrorDisplayed);
    }

    [Fact]
    public void A_caller_that_fails_itself_stops_nobody()
    {
        ExpectError("my fault");
        SessionManager.Instance.ApiRequest(new HttpRequest(
            HttpMethod.kPost, "a", false, (_, _) => throw new InvalidOperationException("my fault"), null));
        Send("b");
        m_Server.Answer("{}");
        m_Server.Answer("{'success':true}");
        Assert.Equal(["+", "+", "-", "b ok", "-"], m_Told);
    }

    [Fact]
    public void A_restart_tells_everybody_who_waits_and_begins_a_new_session()
    {
        Send("lost");
        m_Server.Fail(Nothing);
        Send("b");
        m_Server.UnpauseRequestQueue();
        Assert.Equal("b", m_Server.Paths[^1]);
        Send("c");
        m_Told.Clear();
        HttpUtils.RestartGame();
        Assert.Equal(
            ["lost -1 no response received", "b -1 Request aborted", "- failed", "c -1 Request aborted", "- failed"],
            m_Told);

        Send("d");
        Assert.Equal("d", m_Server.Paths[^1]);
        Assert.Contains("\"playerId\":\"\",\"sessionId\":\"\"", Encoding.UTF8.GetString(m_Server.Call!.Body!));
    }

    [Theory]
    [InlineData(500)]
    [InlineData(408)]
    public void Whoever_restarts_the_game_on_a_failure_gets_a_sound_session(int status)
    {
        if (status == 500)
            ExpectError("response code: 500");
        else
            LeaveAlone();
        SessionManager.Instance.ApiRequest(
            new HttpRequest(HttpMethod.kPost, "a", false, null, (_, _, _) => HttpUtils.RestartGame()));
        if (status == 500)
            m_Server.Fail(500);
        Assert.False(SessionManager.Instance.IsSessionInvalid);
        Assert.False(HttpUtils.IsErrorDisplayed);
        Send("b");
        Assert.Equal("b", m_Server.Paths[^1]);
    }

    [Fact]
    public void Whoever_tries_again_on_a_failure_gets_his_answer_before_all_others()
    {
        var attempts = 0;
        SessionManager.Instance.ApiRequest(new HttpRequest(
            HttpMethod.kPost, "a", false, (_, _) => m_Told.Add("a ok"), (request, _, _) =>
            {
                attempts++;
                Send("c");
                HttpUtils.Retry();
                request.WasFailureHandled = true;
            }));
        Send("b");
        m_Server.Fail(504);
        m_Server.Answer("{}");
        m_Server.Answer("{'success':true}");
        m_Server.Answer("{'success':true}");
        Assert.Equal(1, attempts);
        Assert.Equal(["a ok", "b ok", "c ok"], m_Told.Where(static told => told.EndsWith("ok")));
        Assert.False(HttpUtils.IsErrorDisplayed);
    }

    [Fact]
    public void After_too_long_a_break_only_a_finished_level_is_reported()
    {
        LeaveAlone();
        Send("a");
        Assert.StartsWith("a 408 Client timed out session for inactivity", Assert.Single(m_Told));
        Assert.True(SessionManager.Instance.IsSessionInvalid);
        Assert.False(HttpUtils.IsErrorDisplayed);
        SessionManager.Instance.ApiRequest(new HttpRequest(HttpMethod.kPost, "b", null, null, false, true, null, null));
        Assert.Equal(["b"], m_Server.Paths);
    }

    [Theory]
    [InlineData(409, "", "ConnectionLost:Title", true)]
    [InlineData(412, "", "ConfigUpdate:Title", true)]
    [InlineData(426, "", "UpgradeAvailable:Title", false)]
    [InlineData(503, "later", "ServiceUnavailable:Title", true)]
    [InlineData(503, "{\"playerMessageTitle\":\"Back at noon\"}", "Back at noon", true)]
    public void The_player_is_told_why_even_if_nobody_waits_for_the_call(
        int status, string answer, string title, bool restarts)
    {
        if (status < 415)
            ExpectError("response code: " + status);
        Load(new Engine.Tests.TestScene("Map"));
        var hasRestarted = false;
        GameEventManager.AddObserver<OnGameRestart>(_ => hasRestarted = true);

        Send("a", isSilent: true);
        m_Server.Fail(status, answer);
        Step();
        Assert.Contains(title, TestPopups.ShownTitle);
        TestPopups.Tap("OK");
        Assert.Equal(restarts, hasRestarted);
    }

    [Fact]
    public void The_log_never_learns_of_the_session()
    {
        const string Security = "'security':{'playerId':'p', 'sessionId':'SECRET', 'syncSeq':3}";
        ExpectErrors("response code: 400");
        Send("login");
        m_Server.Answer($"{{'success':true, {Security}}}");
        Send("a");
        m_Server.Fail(400, $"{{'success':false, {Security}}}".Replace('\'', '"'));
        var hash = m_Server.Call!.Headers["hash"];
        Assert.Contains(m_Log, static line => line.Contains("response code: 400"));
        Assert.DoesNotContain(m_Log.Concat(m_Told), line => line.Contains("SECRET") || line.Contains(hash));
    }

    /// <summary>Leaves the game alone for longer than the server's timeout.</summary>
    private void LeaveAlone()
    {
        SessionManager.Instance.InactivityTimeoutMinutes = 0;
        Step();
    }

    private HttpRequest Send(string path, bool isSilent = false, Type? answer = null)
    {
        var request = new HttpRequest(
            HttpMethod.kPost,
            path,
            isSilent,
            HttpUtils.IfSuccessful<BaseSuccessResponse>((_, _) => m_Told.Add($"{path} ok")),
            (_, code, text) => m_Told.Add($"{path} {code} {text}"),
            answer ?? typeof(BaseSuccessResponse));
        SessionManager.Instance.ApiRequest(request);
        return request;
    }

    private static BaseSuccessResponse Answered(string json)
    {
        var response = new BaseSuccessResponse();
        response.Init(new HttpRequest(HttpMethod.kPost, "", false, null, null), Rows.Object(json));
        return response;
    }

    public sealed class Number : BaseSuccessResponse
    {
        public override void ParseResponse(DictParser parser)
        {
            base.ParseResponse(parser);
            parser.GetInt("value");
        }
    }
}
