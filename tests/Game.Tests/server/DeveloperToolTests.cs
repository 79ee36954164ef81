using System.Net;
using System.Text;
using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

/// <summary>Tests ways to an answer other than a call of the running game.</summary>
public sealed class DeveloperToolTests : GameTest
{
    private readonly List<string> m_Told = [];

    protected override HostOptions Options() => new()
    {
        Assemblies = [typeof(GameScenes).Assembly],
        StartHooks = StartHooks.InOrder,
        IsDeveloper = true,
    };

    [Fact]
    public void A_plain_client_sends_no_session_and_a_failure_holds_up_nobody()
    {
        ExpectErrors("HTTP generic failure");
        var answers = new Queue<string>(["500 No\r\n\r\n", "200 OK\r\n\r\n{\"success\":true}"]);
        using var server = new TestServer((_, stream) =>
            stream.WriteAsync(Encoding.ASCII.GetBytes("HTTP/1.1 " + answers.Dequeue())).AsTask());
        var client = new EngineHttpClient(server.Address.ToString().TrimEnd('/'));
        var first = Ask("a");
        first.AddHeader("Orbanit-App-Version", "1");
        first.RequestParams["x"] = 1;
        client.Execute(first);
        client.Execute(Ask("b", HttpMethod.kGet));

        for (var i = 0; i < 6; i++)
        {
            client.ExecuteNextRequest();
            Step();
        }

        Assert.Equal(["a 500 HTTP generic failure", "b OK"], m_Told);
        var sent = server.Requests.ToArray();
        Assert.StartsWith("POST /a ", sent[0]);
        Assert.EndsWith("\r\n\r\n{\"x\":1}", sent[0]);
        Assert.DoesNotContain("Orbanit", sent[0]);
        Assert.StartsWith("GET /b ", sent[1]);
    }

    [Fact]
    public void An_answer_can_be_kept_and_given_again()
    {
        var client = new LibraryHttpClient("http://server/api");
        var request = new Kept("game/level/start", "1", (_, response) => m_Told.Add($"{response}"));
        Assert.Equal(
            "/ResponseSnapshots/game/level/venue_1/start.json",
            HttpResponseSnapshotter.GetJsonFilePathForRequest(request));
        Assert.Null(HttpResponseSnapshotter.Load(request));
        var response = new HttpResponse();
        response.Init(request, new Dictionary<string, object?> { ["code"] = 200L, ["coins"] = 5L });

        HttpResponseSnapshotter.Save(request, response);
        client.HandleSnapshotHttpResponse(request, HttpResponseSnapshotter.Load(request)!);

        Assert.Equal(["""{"code":200,"coins":5}"""], m_Told);
        Assert.Throws<ArgumentException>(
            () => HttpResponseSnapshotter.Save(new Kept("game/level/start", "/../../../x", null), response));
    }

    [Theory]
    [InlineData("Factory_Strings", "a OK")]
    [InlineData("Nowhere", "a -1 Failed to load or parse mock response file at path 'Nowhere'!")]
    public void A_built_in_file_can_answer_in_place_of_the_server(string file, string told)
    {
        if (file == "Nowhere")
            ExpectErrors("Failed to load mock http response file");

        HttpControllerUtils.DoMockApiCall(Ask("a"), file);

        Assert.Equal([told], m_Told);
    }

    [Theory]
    [InlineData("", "", "latest", "latest")]
    [InlineData("  ", "2026/05/45", "2026/05/45", "45")]
    [InlineData(" own ", "2026/05/45", "own", "own")]
    public void The_version_of_the_assets_is_the_developers_or_the_servers(
        string own, string servers, string version, string shortVersion)
    {
        Runtime.Preferences.SetText(LocalDevSettingsController.kPPLocalOverrideBundleVersion, own);
        (SessionManager.Instance.AssetLocationInfoReady, SessionManager.Instance.AssetVersion) = (true, servers);

        Assert.Equal(version, LocalDevSettingsController.GetAssetBundleVersion());
        Assert.Equal(shortVersion, LocalDevSettingsController.GetCurrentAssetBundleVersion(getShortVersion: true));
    }

    private HttpRequest Ask(string path, HttpMethod method = HttpMethod.kPost) => new(
        method, path, false, (_, _) => m_Told.Add($"{path} {HttpStatusCode.OK}"),
        (_, code, text) => m_Told.Add($"{path} {code} {text}"));

    private sealed class Kept : HttpRequest
    {
        public Kept(string path, string venue, SuccessHandler? onSuccess)
            : base(HttpMethod.kPost, path, false, onSuccess, null) => SnapshotParams["venue"] = venue;
    }
}
