namespace Marrowick.Game.Tests;

/// <summary>Stands for the server: keeps the calls until the test answers them.</summary>
internal sealed class ServerDouble : BaseHttpClient
{
    private readonly Queue<HttpRequest> m_Waiting = [];

    public ServerDouble() => HttpController.Instance.SetClient(Endpoint.kMarrowickApi, this);

    public List<string> Paths { get; } = [];

    public override HttpRequest? RequestInFlight => m_Waiting.TryPeek(out var request) ? request : null;

    public float Progress { get; set; }

    public override DownloadProgress GetRequestInFlightProgress() => new(0, 0, Progress);

    public override void Execute(HttpRequest request)
    {
        Paths.Add(request.Path);
        m_Waiting.Enqueue(request);
    }

    /// <param name="answer">An object, or plain text for those who want that.</param>
    public HttpRequest Answer(string answer)
    {
        var request = m_Waiting.Dequeue();
        var response = (HttpResponse)Activator.CreateInstance(request.ResponseType)!;
        if (request.PayloadFormat == PayloadFormat.kText)
            response.Init(request, answer);
        else
            response.Init(request, Rows.Object(answer));
        request.OnSuccess?.Invoke(request, response);
        return request;
    }

    public void Fail(long responseCode)
    {
        var request = m_Waiting.Dequeue();
        request.OnFailure?.Invoke(request, responseCode, "no");
    }
}
