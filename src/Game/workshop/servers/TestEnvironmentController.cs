/*
 * Tests a list of server addresses one after another and logs the results to an on-screen label. A
 * click on the run button resets the index and calls TestNextEndpoint, which moves to the next
 * address and hands it to TestEndpoint. That builds a client and starts the steps inside Guard. An
 * exception or a failed call ends up in ReportErrorAndTestNext, which logs it and schedules the
 * next address, so one bad server does not stop the run.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Runs the server's main requests as a new player for each address, and checks the responses. They overwrite the
/// current player data, so the game has to restart afterwards.
/// </summary>
public sealed partial class TestEnvironmentController : Component
{
    [Authored] internal ButtonAdv selectEndpointsButton;
    [Authored] internal ButtonAdv runTestsButton;
    [Authored] internal Label console = null!;
    [Authored] internal EnvironmentSelector selector = null!;

    private string m_ConfigUrl = "";
    private BaseHttpClient? m_MarrowickApiClient;
    /// <summary>
    /// Position in m_ApiUrls. A run starts at −1 because TestNextEndpoint increments before it
    /// reads: with two addresses it takes 0 and 1, and at 2 the run ends. With no addresses, 0
    /// &gt;= 0 ends it at once.
    /// </summary>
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

    /// <exception cref="InvalidDataException">The condition is false.</exception>
    public void ResponseAssert(bool condition, string message, HttpRequest request, HttpResponse response)
    {
        // Inside a step run by Guard, this exception skips the rest of the step and moves the run
        // to the next address.
        if (!condition)
            throw new InvalidDataException($"FAIL: {message} for request={request.Path}");
        PrintToConsole($"OK: [{request.GetType().Name}] {message}");
    }

    /// <summary>Called when the scene is closed.</summary>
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
        // Failed requests must not wait for the player to retry.
        client.OnFailureBase = (request, _, _) =>
        {
            request.WasFailureHandled = true;
            client.ClearLastFailedRequest();
        };
        m_MarrowickApiClient = client;
        StartTest();
    });

    /// <summary>
    /// Wraps the failure in an exception that is only printed, so failed calls and failed checks
    /// leave by the same path.
    /// </summary>
    private void OnCallFailed(HttpRequest request, long responseCode, string responseMessage) =>
        ReportErrorAndTestNext(new InvalidOperationException(
            $"Server call [{request.Path}] failed responseCode={responseCode}, mesg={responseMessage}"));

    private void ReportErrorAndTestNext(Exception ex)
    {
        // A failure that arrives after the view is gone ends the run here, before the label is
        // touched.
        if (this == null)
            return;
        PrintToConsole($"ERROR: {ex}");
        // Deferred, because the failed client may still be running.
        Runtime.Workers.PostToMain(() =>
        {
            if (this != null)
                TestNextEndpoint();
        });
    }

    /// <summary>
    /// Catches only what the step throws while it runs. Work that a step leaves for a later
    /// callback is outside this try and needs its own Guard.
    /// </summary>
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
