using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Simple client without session, signature, custom headers or retries.</summary>
public sealed class EngineHttpClient(string baseUrl) : BaseHttpClient(baseUrl)
{
    private HttpRequest? m_VeskaRequestInFlight;
    private WebExchange? m_EngineRequestInFlight;

    public override HttpRequest? RequestInFlight => m_VeskaRequestInFlight;

    public override DownloadProgress GetRequestInFlightProgress() =>
        throw new NotImplementedException("EngineHttpClient does not follow its downloads.");

    public override void ExecuteNextRequest()
    {
        if (IsRequestInFlight || GetNextRequest() is not { } request)
            return;
        m_VeskaRequestInFlight = request;
        request.DebugTimeLaunched = Runtime.Clock.RealTime;
        try
        {
            m_EngineRequestInFlight = Runtime.Web.Send(ToCall(request), answer => OnAnswered(request, answer));
        }
        catch (ArgumentException fault)
        {
            ResetRequest();
            OnFailure(request, NoResponse, fault.Message, canRetry: false);
        }
    }

    protected override void CancelRequestInFlight()
    {
        if (m_VeskaRequestInFlight is not { } request)
            return;
        m_EngineRequestInFlight?.Abort();
        ResetRequest();
        Abort(request);
    }

    private WebCall ToCall(HttpRequest request)
    {
        var isPost = request.Method == HttpMethod.kPost;
        var call = new WebCall(new Uri(GetTargetUrl(request.Path))) { Body = isPost ? request.SerializeJson() : null };
        if (isPost && request.GetContentType() is { } type)
            call.Headers["Content-Type"] = call.Headers["Accepts"] = type;
        return call;
    }

    private void OnAnswered(HttpRequest request, WebAnswer? answer)
    {
        ResetRequest();
        if (answer is { IsSuccess: true })
            TakeAnswer(
                request, answer.Status, response => response.Init(request, ParseBody(answer.Body)), canRetry: false);
        else
            OnFailure(request, answer?.Status ?? NoResponse, "HTTP generic failure", canRetry: false);
    }

    private void ResetRequest()
    {
        m_VeskaRequestInFlight = null;
        m_EngineRequestInFlight = null;
        ResetInactivity();
    }
}
