using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Loses the first answer to one sort of call. The server has done its work by then.</summary>
internal sealed class BadLine(string url, Type lost) : LibraryHttpClient(url)
{
    private bool m_HasLostOne;

    public static void LoseNextReportAnswer() => LoseNextAnswerTo<LevelFinishRequest>();

    public static void LoseNextAnswerTo<T>() where T : HttpRequest
    {
        var client = SessionManager.GetClient();
        var line = new BadLine(client.BaseUrl, typeof(T)) { SessionSecurityProcessor = client.SessionSecurityProcessor };
        HttpController.Instance.SetClient(Endpoint.kMarrowickApi, line);
    }

    protected override WebExchange? Transmit(WebCall call, Action<WebAnswer?> answered)
    {
        var isLost = RequestInFlight?.GetType() == lost && !m_HasLostOne;
        m_HasLostOne |= isLost;
        return base.Transmit(call, answer => answered(isLost ? null : answer));
    }
}
