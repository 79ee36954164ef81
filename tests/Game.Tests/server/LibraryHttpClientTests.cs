/*
 * Checks what really goes over the wire when SessionManager sends requests through the HTTP
 * client. A TestServer on the loopback address gives each call the same answer and records the raw
 * request text. The tests queue their requests, let the game run with Step, and then compare
 * request line, headers and body. Only the test of the impossible response class uses the server
 * double in place of a real connection.
 */
using System.Net;
using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

public sealed class LibraryHttpClientTests : GameTest
{
    private const string Answer = """{"success":true,"security":{"playerId":"p","sessionId":"s","syncSeq":7}}""";

    /// <summary>
    /// Maps host names to local endpoints. Tests fill it after the host has received it, so Options
    /// must hand over this very instance and not a copy.
    /// </summary>
    private readonly Dictionary<string, IPEndPoint> m_Servers = [];

    [Fact]
    public void Each_call_carries_the_session_of_the_last_answer_and_a_signature()
    {
        using var server = new TestServer("HTTP/1.1 200 OK\r\n\r\n" + Answer);
        m_Servers["marrowick.localhost"] = new IPEndPoint(IPAddress.Loopback, server.Address.Port);
        SessionManager.Instance.InactivityTimeoutMinutes = 1;
        SessionManager.Instance.StaticDataVersion = 12;
        var answers = new List<bool>();
        var first = Request(HttpMethod.kPost, "game/first", answers);
        // The body keeps the order of insertion, b before a, and sends é unescaped.
        first.RequestParams["b"] = "é";
        first.RequestParams["a"] = new List<object?> { 1, true };
        SessionManager.Instance.ApiRequest(first);
        SessionManager.Instance.ApiRequest(Request(HttpMethod.kPost, "game/second", answers));
        // An absolute address gets no /api prefix, and a GET moves its parameters into the query.
        var third = Request(HttpMethod.kGet, "http://marrowick.localhost/file", answers);
        third.RequestParams["version"] = "1&x=é/";
        third.RequestParams["platform"] = "ios";
        SessionManager.Instance.ApiRequest(third);
        // The requests go out one at a time, because the second must carry the session from the
        // first answer.
        Step(8);

        Assert.Equal([true, true, true], answers);
        var sent = server.Requests.ToArray();
        // Before any answer the session fields are empty and the sequence is 0. From the second
        // call on they are those of Answer: p, s and 7.
        AssertSent(
            sent[0],
            "POST /api/game/first HTTP/1.1",
            "hash: e695666119cec3c4fdf11786879c2cc1",
            """{"b":"é","a":[1,true],"security":{"playerId":"","sessionId":"","syncSeq":0}}""");
        AssertSent(
            sent[1],
            "POST /api/game/second HTTP/1.1",
            "hash: bd9452093cc7abbcf03e0b51a41fdf8c",
            """{"security":{"playerId":"p","sessionId":"s","syncSeq":7}}""");
        // Reserved characters are escaped as UTF-8 bytes, so & becomes %26 and é becomes %C3%A9.
        // The call has neither body nor signature.
        AssertSent(
            sent[2], "GET /file?version=1%26x%3D%C3%A9%2F&platform=ios HTTP/1.1", "Host: marrowick.localhost", "");
        Assert.DoesNotContain("hash:", sent[2]);
    }

    [Fact]
    public void A_call_whose_format_has_no_body_sends_its_own_text_or_a_form()
    {
        using var server = new TestServer("HTTP/1.1 200 OK\r\n\r\nyes");
        m_Servers["marrowick.localhost"] = new IPEndPoint(IPAddress.Loopback, server.Address.Port);
        SessionManager.Instance.InactivityTimeoutMinutes = 1;
        var answers = new List<string>();
        SessionManager.Instance.ApiRequest(new Note("hello", answers));
        // Without a text of its own, the request falls back to its parameters as a form.
        var form = new Note("", answers);
        form.RequestParams["a b"] = "é&";
        SessionManager.Instance.ApiRequest(form);
        Step(8);

        Assert.Equal(["yes", "yes"], answers);
        var sent = server.Requests.ToArray();
        Assert.EndsWith("\r\n\r\nhello", sent[0]);
        // A space is escaped as %20 and not as a plus sign, and the security entry is added after
        // the request's own parameters.
        Assert.Contains("\r\n\r\na%20b=%C3%A9%26&security=", sent[1]);
        Assert.Contains("\r\nContent-Type: application/x-www-form-urlencoded\r\n", sent[1]);
    }

    [Fact]
    public void An_answer_of_an_impossible_class_counts_as_none()
    {
        ExpectErrors("BAD HTTP RESPONSE TYPE! Failed to create a HTTP response of type 'System.String'");
        var server = new ServerDouble();
        SessionManager.Instance.ApiRequest(
            new HttpRequest(HttpMethod.kPost, "a", false, null, null, typeof(string)));

        server.Answer("{}");

        // The answer itself arrived, but since no response object can be made from it, the call is
        // treated as failed and offers another attempt.
        Assert.True(HttpUtils.CanRetry);
    }

    /// <summary>
    /// Field initializers run before the base constructor, so m_Servers is set even if the base
    /// class asks for the options while it is being constructed.
    /// </summary>
    protected override HostOptions Options() => new() { StartHooks = StartHooks.InOrder, Servers = m_Servers };

    private static HttpRequest Request(HttpMethod method, string path, List<bool> answers) =>
        new(method, path, false, HttpUtils.IfSuccessful<BaseSuccessResponse>((_, _) => answers.Add(true)), null,
            typeof(BaseSuccessResponse));

    private sealed class Note : HttpRequest
    {
        public Note(string text, List<string> answers)
            : base(
                HttpMethod.kPost, "game/note", false, (_, response) => answers.Add(response.GetText()), null,
                payloadFormat: PayloadFormat.kText) =>
            RequestBody = text;
    }

    /// <summary>
    /// The header parameter is the one that differs between calls; the listed ones are required of
    /// each. Matching with line breaks on both sides rules out partial hits.
    /// </summary>
    private static void AssertSent(string request, string line, string header, string body)
    {
        Assert.StartsWith(line + "\r\n", request);
        Assert.EndsWith("\r\n\r\n" + body, request);
        foreach (var expected in (string[])
            [header, "Content-Type: application/json", "Accepts: application/json", "Orbanit-Data-Version: 12"])
            Assert.Contains($"\r\n{expected}\r\n", request);
    }
}
