/*
 * Plays a connection that breaks between the server's work and its answer. LoseNextAnswer puts
 * this client in the place of the current one, with its address and security processor, and
 * Transmit hands on null for one answer.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Drops the first answer to one type of call, after the server has processed it.</summary>
internal sealed class BadLine(string url, Type call) : LibraryHttpClient(url)
{
    private bool m_HasLostOne;

    public static void LoseNextReportAnswer() => LoseNextAnswer<LevelFinishRequest>();

    public static void LoseNextAnswer<TRequest>()
    {
        var client = SessionManager.GetClient();
        var line = new BadLine(client.BaseUrl, typeof(TRequest))
        {
            SessionSecurityProcessor = client.SessionSecurityProcessor,
        };
        HttpController.Instance.SetClient(Endpoint.kMarrowickApi, line);
    }

    protected override WebExchange? Transmit(WebCall webCall, Action<WebAnswer?> answered)
    {
        // Decided when the call is sent, so a second call of the same type gets its answer.
        var isLost = call.IsInstanceOfType(RequestInFlight) && !m_HasLostOne;
        m_HasLostOne |= isLost;
        return base.Transmit(webCall, answer => answered(isLost ? null : answer));
    }
}
