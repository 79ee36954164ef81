using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Plays through the server's main calls as a new player, at one address after the other, and checks the answers. They
/// take the place of the running player's record, so the game has to begin anew afterwards.
/// </summary>
public sealed partial class TestEnvironmentController : Component
{
    [Authored] internal ButtonAdv? selectEndpointsButton;
    [Authored] internal ButtonAdv? runTestsButton;
    [Authored] internal Label console = null!;
    [Authored] internal EnvironmentSelector selector = null!;

    private string m_ConfigUrl = "";
    private BaseHttpClient? m_MarrowickApiClient;
    private int m_CurrentEndpointIndex;
    private List<string> m_ApiUrls = [];

    public void OnSelectEndpointsClicked() => selector.SceneObject.IsActive = true;

    public void OnRunTestsClicked()
    {
        selector.SceneObject.IsActive = false;
        m_ApiUrls = selector.GetSelectedEndpoints();
        PrintToConsole($"== Running tests against {m_ApiUrls.Count} endpoints ==");
        PrintToConsole("");
        m_CurrentEndpointIndex = -1;
        TestNextEndpoint();
    }

    public void PrintToConsole(string mesg) => console.Text += $"{mesg}\n";

    /// <exception cref="InvalidDataException">The answer is not as it should be.</exception>
    public void ResponseAssert(bool condition, string message, HttpRequest request, HttpResponse response)
    {
        if (!condition)
            throw new InvalidDataException($"FAIL: {message} for request={request.Path}");
        PrintToConsole($"OK: [{request.GetType().Name}] {message}");
    }

    /// <summary>For those who leave the scene.</summary>
    public void RestartGame() => HttpUtils.RestartGame();

    protected override void Created()
    {
        selectEndpointsButton.Bind(OnSelectEndpointsClicked);
        runTestsButton.Bind(OnRunTestsClicked);
    }

    private void TestNextEndpoint()
    {
        const string line = "+++++++++++++++++++++++++++++++++++++++++++";
        m_CurrentEndpointIndex++;
        if (m_CurrentEndpointIndex >= m_ApiUrls.Count)
        {
            PrintToConsole("== All endpoints tested. ==");
            return;
        }
        var url = m_ApiUrls[m_CurrentEndpointIndex];
        PrintToConsole(line);
        PrintToConsole($"+ TESTING {url} +");
        PrintToConsole(line);
        TestEndpoint(url);
    }

    private void TestEndpoint(string url) => Guard(() =>
    {
        var client = HttpUtils.GetMarrowickApiHttpClient(url, forceNewPlayer: true, forceNewClient: true);
        // A call without an answer would wait for a player who tries it again.
        client.OnFailureBase = (request, _, _) =>
        {
            request.WasFailureHandled = true;
            client.ClearLastFailedRequest();
        };
        m_MarrowickApiClient = client;
        StartTest();
    });

    private void OnCallFailed(HttpRequest request, long responseCode, string responseMessage) =>
        ReportErrorAndTestNext(new InvalidOperationException(
            $"Server call [{request.Path}] failed responseCode={responseCode}, mesg={responseMessage}"));

    private void ReportErrorAndTestNext(Exception ex)
    {
        if (this == null)
            return;
        PrintToConsole($"ERROR: {ex}");
        // The client that has failed may still be at work.
        Runtime.Workers.PostToMain(() =>
        {
            if (this != null)
                TestNextEndpoint();
        });
    }

    private void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception fault)
        {
            ReportErrorAndTestNext(fault);
        }
    }
}
