/*
 * Posts signed calls to a test server and carries the session from one answer to the next. Write
 * adds the current Security to the parameters and Sign signs the bytes; Send posts the result as
 * it is, and Ask also takes the new Security from the answer. A request keeps the session it was
 * written with, so a call that builds on an earlier answer has to be written after it.
 */
using System.Net;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Marrowick.Protocol;

namespace Marrowick.Server.Tests;

/// <summary>Client that signs its calls and keeps a session, as the game does.</summary>
internal sealed class TestClient : IDisposable
{
    private readonly HttpClient m_Client = new();
    /// <summary>
    /// Asked again for each call, so that a client goes on working after a restart has changed the
    /// end point.
    /// </summary>
    private readonly Func<IPEndPoint> m_Server;

    /// <param name="server">Returns the server's current address.</param>
    public TestClient(Func<IPEndPoint> server, string playerId = "")
    {
        m_Server = server;
        Security = new JsonObject { ["playerId"] = playerId, ["sessionId"] = "", ["syncSeq"] = 0 };
    }

    public JsonObject Security { get; set; }

    public string PlayerId => (string)Security["playerId"]!;

    public void Dispose() => m_Client.Dispose();

    public static LevelPath Level(int id) => new(1, 1, id);

    public SignedRequest Write(string path, object? parameters = null)
    {
        var call = JsonSerializer.SerializeToNode(parameters ?? new object(), JsonFormat.Options)!.AsObject();
        // A JSON node can have one parent, so adding Security itself would make the next call
        // fail.
        call["security"] = Security.DeepClone();
        return Sign(path, call.ToJsonString());
    }

    public SignedRequest Sign(string path, string body)
    {
        // The signature covers exactly the bytes that are sent, so the text is encoded once and
        // kept as bytes.
        var bytes = Encoding.UTF8.GetBytes(body);
        return new SignedRequest(path, bytes, Signature.Of(bytes, (string)Security["sessionId"]!, Signature.LocalSalt));
    }

    public async Task<(HttpStatusCode Status, string Text)> Send(
        SignedRequest request, Action<HttpRequestMessage>? change = null)
    {
        // Keeps the path of the public address but goes to the test server; the Host header names
        // the public host.
        var address = $"http://{m_Server()}{new Uri(ServerAddress.Api).AbsolutePath}/{request.Path}";
        using var message = new HttpRequestMessage(HttpMethod.Post, address);
        message.Headers.Host = ServerAddress.Host;
        message.Headers.Add("hash", request.Signature);
        message.Content = new ByteArrayContent(request.Body);
        // Runs last, so that a test can replace the headers and the content set above.
        change?.Invoke(message);
        using var answer = await m_Client.SendAsync(message);
        return (answer.StatusCode, await answer.Content.ReadAsStringAsync());
    }

    /// <summary>Sends the call, and updates the session from its answer.</summary>
    public async Task<JsonObject> Ask(SignedRequest request)
    {
        var (status, text) = await Send(request);
        // Throws before the session is updated, so a failed call leaves Security as it was.
        if (status != HttpStatusCode.OK)
            throw new HttpRequestException($"{request.Path}: {status} {text}");
        var answer = JsonNode.Parse(text)!.AsObject();
        Security = answer["security"]!.DeepClone().AsObject();
        return answer;
    }

    public Task<JsonObject> Ask(string path, object? parameters = null) => Ask(Write(path, parameters));

    /// <summary>Returns the player's record.</summary>
    public async Task<JsonObject> LogIn() =>
        (await Ask("game/player/login", new { PlayerId }))["player"]!.AsObject();

    public Task<JsonObject> Start(int level) => Ask("game/venue/level/start", new { Level = Level(level) });

    /// <summary>Creates a call that changes nothing.</summary>
    public SignedRequest WriteQuestion(string path = "game/reward/detail") =>
        Write(path, new { RewardIds = new[] { 701 } });

    /// <summary>
    /// Takes the answer to the level's start, whose id ties the report to that play.
    /// </summary>
    public SignedRequest WriteReport(JsonObject start, ShiftReport stats) =>
        Write("game/venue/level/finish", new { LevelInstanceId = (string)start["levelInstanceId"]!, Stats = stats });
}
