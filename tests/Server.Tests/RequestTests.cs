/*
 * Sends the running server requests that a proper game client would not send, some through the
 * test client and some over raw sockets. The tests check the status and the log, and several then
 * log in or ask a good question to see that the server still works for others. Log.Lines grows
 * during a test, so the expected counts depend on the order and number of the requests sent
 * before. Pour brings raw bytes to the server and returns once the connection has ended.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Tests requests that do not come from the game, or are malformed.</summary>
public sealed class RequestTests : ServerTest
{
    private const string Path = "game/reward/detail";

    [Fact]
    public async Task What_does_not_come_from_the_game_is_refused_and_logged_in_one_line()
    {
        var client = await LogIn();
        var old = client.WriteQuestion();
        // The second login replaces the session, so the question written before it must be
        // refused, although it was signed properly.
        await client.LogIn();
        var good = client.WriteQuestion();
        var secrets = new[] { old, good }
            .Select(request => (string)JsonNode.Parse(request.Body)!["security"]!["sessionId"]!);
        // With the object around them, the 40 arrays make 41 levels. That is below the 64 that
        // System.Text.Json allows by default, so that limit cannot be what refuses the request.
        var nest = new string('[', 40) + new string(']', 40);
        var security = client.Security.ToJsonString();
        var deep = $"{{\"security\":{security},\"a\":{nest}}}";
        // Half of a surrogate pair is well-formed as a JSON escape and fails only when the string
        // is decoded.
        var half = $"{{\"security\":{security},\"rewardIds\":\"\\ud800\"}}";
        // Needs the number to be exactly 1: a 12 would become 21474836472. The case expects 401
        // although rewardIds is missing too, which alone gives 400, so the sequence is checked
        // before the content.
        var ahead = security.Replace("\"syncSeq\":1", $"\"syncSeq\":{int.MaxValue}");
        var noise = new byte[1000];
        new Random(5).NextBytes(noise);

        (HttpStatusCode Status, SignedRequest Request, Action<HttpRequestMessage>? Change)[] cases =
        [
            (HttpStatusCode.Unauthorized, old, null),
            (HttpStatusCode.Unauthorized, good with { Body = [.. good.Body, (byte)' '] }, null),
            (HttpStatusCode.Unauthorized, good with { Signature = "" }, null),
            (HttpStatusCode.BadRequest, good, message => message.Headers.Host = "elsewhere.example"),
            (HttpStatusCode.BadRequest, good, message => message.Headers.Add("Origin", "http://elsewhere.example")),
            (HttpStatusCode.BadRequest, client.Sign(Path, deep), null),
            (HttpStatusCode.BadRequest, good with { Body = noise }, null),
            (HttpStatusCode.BadRequest, client.Sign(Path, "[]"), null),
            (HttpStatusCode.BadRequest, client.Sign(Path, "{\"\\ud800\":1}"), null),
            (HttpStatusCode.BadRequest, client.Sign(Path, half), null),
            (HttpStatusCode.BadRequest, client.Sign(Path, $"{{\"security\":{security},\"rewardIds\":[\"private\"]}}"), null),
            (HttpStatusCode.BadRequest, client.Sign(Path, $"{{\"security\":{security}}}"), null),
            (HttpStatusCode.Unauthorized, client.Sign(Path, $"{{\"security\":{ahead}}}"), null),
            (HttpStatusCode.BadRequest, client.Sign(Path, "null"), null),
            (HttpStatusCode.BadRequest, client.Sign(Path, "{\"security\":null}"), null),
            (HttpStatusCode.RequestEntityTooLarge, good with { Body = new byte[300_000] }, null),
            (HttpStatusCode.NotFound, good, message => message.Method = HttpMethod.Get),
            (HttpStatusCode.NotFound, client.Write($"game/%0Aforged%0Dline/{new string('a', 5000)}"), null),
        ];
        for (var i = 0; i < cases.Length; i++)
        {
            var (status, request, change) = cases[i];
            // The index is compared along with the status only so that a failure shows which case
            // it was.
            Assert.Equal((i, status), (i, (await client.Send(request, change)).Status));
            Assert.Equal(i + 1, Log.Lines.Length);
        }

        // The last case has a path of more than 5000 characters with encoded line breaks, so the
        // log has to shorten it and must not write the breaks out.
        Assert.All(Log.Lines, line => Assert.InRange(line.Length, 1, 500));
        Assert.All(Log.Lines, line => Assert.DoesNotContain(line, char.IsControl));
        // The log names the place of the wrong value, but the value itself must not appear in it,
        // nor may the session ids.
        Assert.Contains(Log.Lines, line => line.Contains("$.rewardIds[0]"));
        Assert.All(
            secrets.Append("private"), secret => Assert.DoesNotContain(secret, string.Join("", Log.Lines)));
        // The refused variants of this question must not have used up its sequence number or ended
        // its session.
        await client.Ask(good);
        // No higher number fits in an int, so a new login has to make further questions possible.
        client.Security["syncSeq"] = int.MaxValue;
        await client.LogIn();
        await client.Ask(client.WriteQuestion());
    }

    [Theory]
    [InlineData("application/x-protobuf")]
    [InlineData("application/octet-stream")]
    public async Task A_malformed_binary_greeting_is_refused(string type)
    {
        using var client = Connect();
        byte[][] bodies = [[0x1a, 0xff, 0x01, 0x20], [.. Enumerable.Repeat((byte)0x7f, 100)]];
        foreach (var body in bodies)
        {
            var request = new SignedRequest("game/init", body, "");
            // The signature is empty, which gives 401 for the altered question in the test above.
            // Here 400 is expected, so the body must be what is refused.
            var (status, _) = await client.Send(
                request, message => message.Content!.Headers.ContentType = new MediaTypeHeaderValue(type));
            Assert.Equal(HttpStatusCode.BadRequest, status);
        }
        Assert.Equal(bodies.Length, Log.Lines.Length);
    }

    /// <summary>Requests of ten megabytes and invalid HTTP may be rejected without an answer.</summary>
    [Fact]
    public async Task Floods_and_noise_do_no_harm()
    {
        var client = await LogIn();
        var noise = new byte[10_000];
        new Random(5).NextBytes(noise);
        var flood = $"POST /api/{Path} HTTP/1.1\r\nHost: marrowick.localhost\r\nContent-Length: 10000000\r\n\r\n";

        await Pour(noise);
        await Pour([.. Encoding.ASCII.GetBytes(flood), .. new byte[10_000_000]]);

        await client.Ask(client.WriteQuestion());
        Assert.Equal(2, Log.Lines.Length);
    }

    [Fact]
    public async Task Silent_connections_are_closed_when_there_are_too_many()
    {
        var silent = new List<Socket>();
        for (var i = 0; i < 600; i++)
        {
            silent.Add(new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp));
            await silent[^1].ConnectAsync(Server.EndPoint);
        }

        await LogIn();

        // Of 600 connections at least 100 must be closed within ten seconds, while the next check
        // makes sure that some are left.
        Assert.True(SpinWait.SpinUntil(() => silent.Count(IsOpen) <= 500, TimeSpan.FromSeconds(10)));
        Assert.Contains(silent, IsOpen);
        silent.ForEach(socket => socket.Dispose());

        // A socket is readable when data has come or the other side has closed it. Nothing was
        // asked on these, so readable is taken as closed.
        static bool IsOpen(Socket socket) => !socket.Poll(0, SelectMode.SelectRead);
    }

    [Fact]
    public async Task Nobody_who_stops_in_the_middle_of_a_call_keeps_the_game_from_ending()
    {
        using var client = new TcpClient();
        await client.ConnectAsync(Server.EndPoint);
        await client.GetStream().WriteAsync("POST /api/game/init HTTP/1.1\r\nHost: marrow"u8.ToArray());
        await (await LogIn()).Start(1);

        // Restart blocks until it is done, so it runs as a task that can be raced against ten
        // seconds.
        var end = Task.Run(() => Restart());

        Assert.Same(end, await Task.WhenAny(end, Task.Delay(TimeSpan.FromSeconds(10))));
    }

    /// <summary>Sends data until the server closes the connection.</summary>
    private async Task Pour(byte[] bytes)
    {
        using var client = new TcpClient();
        await client.ConnectAsync(Server.EndPoint);
        try
        {
            await client.GetStream().WriteAsync(bytes);
            // A read of 0 bytes means that the server has closed its side; an answer that comes
            // before is dropped.
            while (await client.GetStream().ReadAsync(new byte[1000]) > 0) { }
        }
        catch (IOException)
        {
            // The server has closed the connection.
        }
    }
}
