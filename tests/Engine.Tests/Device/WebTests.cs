/*
 * Checks Web against real sockets on the loopback address. Calls go out through Send, and their
 * answers arrive in a later step as a WebAnswer, or as null if there was no connection or no
 * answer in time. On driven time a step waits for the calls made before it, which makes frames and
 * order exact. Two tests build their own Workers and Web instead and have to call Deliver, Step
 * and Close themselves. Note writes down each answer with its frame number.
 */
using System.Net;
using System.Text;

namespace Marrowick.Engine.Tests;

public sealed class WebTests : EngineTest
{
    private readonly List<string> m_Answers = [];

    /// <summary>
    /// In the first case the stated length of 2 cuts the two bytes of é in half, so the text ends
    /// in a replacement character. In the last no length is given, and the text runs until the
    /// connection closes.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhé", 200, "h\ufffd", true)]
    [InlineData("HTTP/1.1 204 No Content\r\n\r\n", 204, "", true)]
    [InlineData("HTTP/1.1 304 Not Modified\r\n\r\n", 304, "", true)]
    [InlineData("HTTP/1.1 426 Upgrade Required\r\nContent-Length: 3\r\n\r\nold", 426, "old", false)]
    [InlineData("HTTP/1.1 500 Broken\r\n\r\nuntil the end", 500, "until the end", false)]
    public void Every_status_is_an_answer(string raw, int status, string text, bool isSuccess)
    {
        using var server = new TestServer(raw);
        WebAnswer? answer = null;
        Runtime.Web.Send(new WebCall(server.Address), a => answer = a);
        // Even a fast server must not be heard inside Send; the answer belongs to the step.
        Assert.Null(answer);
        Step();

        Assert.Equal((status, text, isSuccess), (answer!.Status, answer.Text, answer.IsSuccess));
    }

    [Fact]
    public void Headers_and_body_go_out_as_they_are()
    {
        using var server = new TestServer("HTTP/1.1 200 OK\r\n\r\n");
        // A body makes the call a POST, without one it is a GET. The header values are not tidied:
        // "ü=" travels as UTF-8 and "json, or so" stays one value.
        Runtime.Web.Send(
            new WebCall(new Uri(server.Address, "/api/game/init?a=b%20c"))
            {
                Body = "{\"é\":1}"u8.ToArray(),
                Headers = { ["Content-Type"] = "text", ["Accepts"] = "json, or so", ["hash"] = "ü=" },
            },
            _ => { });
        // Content-Type is sent even without a body, where HttpClient by itself would attach it to
        // the content.
        Runtime.Web.Send(new WebCall(server.Address) { Headers = { ["Content-Type"] = "text" } }, _ => { });
        Step();

        var requests = server.Requests.ToArray();
        Assert.StartsWith("POST /api/game/init?a=b%20c HTTP/1.1\r\n", requests[0]);
        Assert.Contains("\r\nContent-Type: text\r\n", requests[0]);
        Assert.Contains("\r\nAccepts: json, or so\r\n", requests[0]);
        Assert.Contains("\r\nhash: ü=\r\n", requests[0]);
        Assert.EndsWith("\r\n\r\n{\"é\":1}", requests[0]);
        Assert.StartsWith("GET / HTTP/1.1\r\n", requests[1]);
        Assert.Contains("\r\nContent-Type: text\r\n", requests[1]);
    }

    /// <summary>
    /// Send throws at once for a line break in a name or a value, before any connection is tried;
    /// no server is running here.
    /// </summary>
    [Theory]
    [InlineData("name", "x\r\nhash: y")]
    [InlineData("name", "x\ny")]
    [InlineData("hash: y\r\nname", "x")]
    public void A_header_cannot_smuggle_in_another(string name, string value) =>
        Assert.Throws<ArgumentException>(() => Runtime.Web.Send(
            new WebCall(new Uri("http://127.0.0.1")) { Headers = { [name] = value } }, Note));

    [Fact]
    public void On_driven_time_calls_are_made_and_answered_in_order_in_the_next_frame()
    {
        // Answers with the path of the request, so each answer shows which call it belongs to.
        using var server = new TestServer((request, stream) =>
            stream.WriteAsync(Encoding.UTF8.GetBytes($"HTTP/1.1 200 OK\r\n\r\n{request.Split(' ')[1]}")).AsTask());
        for (var i = 0; i < 5; i++)
        {
            Runtime.Web.Send(new WebCall(new Uri(server.Address, $"/{i}")), answer =>
            {
                Note(answer);
                // A call made while answers are being given out waits for the next frame, hence "2
                // /more" below and not a sixth entry in frame 1.
                if (answer!.Text == "/3")
                    Runtime.Web.Send(new WebCall(new Uri(server.Address, "/more")), Note);
            });
        }
        Step();
        Assert.Equal(["1 /0", "1 /1", "1 /2", "1 /3", "1 /4"], m_Answers);
        Assert.Equal(["/0", "/1", "/2", "/3", "/4"], server.Requests.Select(r => r.Split(' ')[1]));
        Step();
        Assert.Equal("2 /more", m_Answers[^1]);
    }

    [Fact]
    public void No_connection_and_no_answer_in_time_both_answer_with_nothing()
    {
        Uri closed;
        // Leaving the using block closes the port again, so the address is valid but refuses
        // connections.
        using (var server = new TestServer(""))
            closed = server.Address;
        // Accepts the connection and then keeps quiet, which leaves the time limit as the way out.
        using var silent = new TestServer((_, _) => Task.Delay(Timeout.Infinite));

        Runtime.Web.Send(new WebCall(closed), Note);
        Runtime.Web.Send(new WebCall(silent.Address) { TimeOut = 0.05 }, Note);
        Step();
        // Both come in frame 1: the step waits out the 0.05 seconds instead of passing the call on
        // to a later frame.
        Assert.Equal(["1 nothing", "1 nothing"], m_Answers);
    }

    [Fact]
    public void Nobody_hears_of_an_aborted_call()
    {
        using var server = new TestServer("HTTP/1.1 200 OK\r\n\r\nhere");
        WebExchange? second = null;
        var first = Runtime.Web.Send(new WebCall(server.Address), Note);
        // Aborts the next call from inside an answer, when that one may already have its own
        // answer waiting. The variable is filled by the line below, before any answer can come.
        Runtime.Web.Send(new WebCall(server.Address), _ => second!.Abort());
        second = Runtime.Web.Send(new WebCall(server.Address), Note);
        // The failing progress listener is logged as an error but does not cost the call its
        // answer.
        Runtime.Web.Send(new WebCall(server.Address) { Progress = (_, _) => throw new IOException("listener") }, Note);
        first.Abort();
        ExpectError("listener");
        Step(2);

        // The single entry is from the fourth call: the first was aborted before the step, the
        // third by the answer of the second, which notes nothing itself.
        Assert.Equal(["1 here"], m_Answers);
    }

    [Fact]
    public void A_proxy_gets_every_call_once_it_is_set()
    {
        using var proxy = new TestServer("HTTP/1.1 200 OK\r\n\r\nby proxy");
        Runtime.Web.Proxy = proxy.Address;
        // The target's own port is not contacted. A proxy receives the full address in the request
        // line, which the last check looks for.
        Runtime.Web.Send(new WebCall(new Uri("http://127.0.0.1:9/there")), Note);
        Step();

        Assert.Equal(["1 by proxy"], m_Answers);
        Assert.StartsWith("GET http://127.0.0.1:9/there HTTP/1.1\r\n", Assert.Single(proxy.Requests));
    }

    [Fact]
    public void A_server_known_by_name_is_found_where_it_listens()
    {
        using var server = new TestServer("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhi");
        var workers = new Workers(isDriven: true);
        var place = new IPEndPoint(IPAddress.Loopback, server.Address.Port);
        // The table leads the name to the test server without a lookup. The proxy points
        // elsewhere, so an answer shows that names in the table go past it.
        var web = new Web(workers, isDriven: true, new Dictionary<string, IPEndPoint> { ["game.test"] = place })
        {
            Proxy = new Uri("http://127.0.0.1:1"),
        };

        web.Send(new WebCall(new Uri("http://game.test/api/init")), Note);
        // No frame is run, so Deliver hands out the answer directly and Note records frame 0.
        workers.Deliver();
        web.Close();

        Assert.Equal(["0 hi"], m_Answers);
        // The server still sees the name it was called by, not the address it was found at.
        Assert.Contains("\r\nHost: game.test\r\n", server.Requests.Single());
    }

    [Fact]
    public void Time_runs_out_by_frames_and_progress_is_told_on_the_way()
    {
        // Holds back the second half of the answer until the test has seen the first.
        var rest = new TaskCompletionSource();
        using var server = new TestServer(async (_, stream) =>
        {
            await stream.WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 8\r\n\r\nhalf"u8.ToArray());
            await rest.Task;
            await stream.WriteAsync("done"u8.ToArray());
        });
        // Not driven: the work goes on in the background, and the test has to poll for its
        // results.
        var workers = new Workers(isDriven: false);
        var web = new Web(workers, isDriven: false, new Dictionary<string, IPEndPoint>());
        var progress = new List<(long, long)>();
        var call = new WebCall(server.Address) { TimeOut = 1, Progress = (now, all) => progress.Add((now, all)) };

        web.Send(call, Note);
        StepUntil(() => progress.Count > 0);
        // The limit of 1 is used up by the steps, not by the real clock: 0.6 + 0.3 = 0.9 is still
        // in time, and another 0.2 makes 1.1 and ends the call.
        web.Step(0.6);
        web.Step(0.3);
        Assert.Empty(m_Answers);
        web.Step(0.2);
        Assert.Equal(["0 nothing"], m_Answers);

        web.Send(call, Note);
        // The first call left one progress entry, so a second one means that half of the new
        // answer is there.
        StepUntil(() => progress.Count > 1);
        rest.SetResult();
        StepUntil(() => m_Answers.Count > 1);
        Assert.Equal("0 halfdone", m_Answers[^1]);
        // One (4, 8) from each call, then (8, 8) from the second. The call that timed out reports
        // nothing more, though its server finishes writing too.
        Assert.Equal([(4, 8), (4, 8), (8, 8)], progress);
        web.Close();

        void StepUntil(Func<bool> isReached) => Assert.True(SpinWait.SpinUntil(
            () =>
            {
                workers.Deliver();
                // A step of no length moves things along without using up the time limit.
                web.Step(0);
                return isReached();
            },
            TimeSpan.FromSeconds(30)));
    }

    private void Note(WebAnswer? answer) => m_Answers.Add($"{Runtime.Clock.FrameNumber} {answer?.Text ?? "nothing"}");
}
