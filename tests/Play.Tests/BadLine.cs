using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Loses the first answer to a level's report. The server has done its work by then.</summary>
internal sealed class BadLine(string url) : LibraryHttpClient(url)
{
    private bool m_HasLostOne;

    public static void LoseNextReportAnswer()
    {
        var client = SessionManager.GetClient();
        var line = new BadLine(client.BaseUrl) { SessionSecurityProcessor = client.SessionSecurityProcessor };
        HttpController.Instance.SetClient(Endpoint.kMarrowickApi, line);
    }

    protected override WebExchange? Transmit(WebCall call, Action<WebAnswer?> answered)
    {
        var isLost = RequestInFlight is LevelFinishRequest && !m_HasLostOne;
        m_HasLostOne |= isLost;
        return base.Transmit(call, answer => answered(isLost ? null : answer));
    }
}
