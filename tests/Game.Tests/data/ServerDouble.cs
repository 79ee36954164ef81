using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>
/// HTTP client of the game with simulated answers. The session is already open. Frames run until a call was sent, and
/// while its answer is read.
/// </summary>
internal sealed class ServerDouble : LibraryHttpClient
{
    /// <summary>Maximum number of frames to wait, since some calls are delayed by a second.</summary>
    private const int MostFrames = 2 * Clock.FrameRate;

    private readonly List<string> m_Paths = [];
    private Action<WebAnswer?>? m_Answered;

    public ServerDouble() : base("http://server/api")
    {
        HttpController.Instance.SetClient(Endpoint.kMarrowickApi, this);
        ConnectionErrorDialog.ShippedPrefab = TestPopups.ConnectionDialog;
        SessionManager.Instance.InactivityTimeoutMinutes = 60;
    }

    /// <summary>Paths of all sent calls.</summary>
    public IReadOnlyList<string> Paths
    {
        get
        {
            ExecuteNextRequest();
            return m_Paths;
        }
    }

    /// <summary>Last sent call.</summary>
    public WebCall? Call { get; private set; }

    /// <summary>Waits for a call that has not been answered.</summary>
    public HttpRequest AwaitCall()
    {
        ExecuteNextRequest();
        for (var frames = 0; !IsRequestInFlight && frames < MostFrames; frames++)
            Runtime.Host.Step();
        return RequestInFlight ?? throw new InvalidOperationException("No call has gone out.");
    }

    /// <param name="answer">
    /// JSON in which ' may stand for ", or plain text for requests that expect it. Afterwards the request is complete.
    /// </param>
    public HttpRequest Answer(string answer)
    {
        var isText = AwaitCall().PayloadFormat == PayloadFormat.kText;
        return Answer(new WebAnswer(200, Encoding.UTF8.GetBytes(isText ? answer : answer.Replace('\'', '"'))));
    }

    /// <param name="responseCode">Below 0 for no answer at all.</param>
    public HttpRequest Fail(int responseCode, string text = "no") =>
        Answer(responseCode < 0 ? null : new WebAnswer(responseCode, Encoding.UTF8.GetBytes(text)));

    /// <summary>Reports download progress.</summary>
    public void Report(long received, long length)
    {
        AwaitCall();
        Call!.Progress!(received, length);
    }

    protected override WebExchange? Transmit(WebCall call, Action<WebAnswer?> answered)
    {
        m_Paths.Add(RequestInFlight!.Path);
        Call = call;
        m_Answered = answered;
        return null;
    }

    private HttpRequest Answer(WebAnswer? answer)
    {
        var request = AwaitCall();
        m_Answered!(answer);
        // The body is read on another thread.
        if (RequestInFlight == request)
            Runtime.Host.Step();
        return request;
    }
}
