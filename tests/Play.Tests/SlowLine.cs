/*
 * Takes the place of the game's HTTP client and holds back the answers to requests of one type,
 * counted in steps of the run. Delay installs it, Transmit queues the late answers in m_Late, and
 * AnswerDue, called by the run's Stepping event, hands them over.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Delivers the answers to one type of call some frames late, as on a busy machine.</summary>
internal sealed class SlowLine(string url, Type call, int frames) : LibraryHttpClient(url)
{
    private readonly List<(int Frame, Action Answer)> m_Late = [];
    private int m_Frame;

    public static void Delay<TRequest>(GameRun run, int frames)
    {
        var client = SessionManager.GetClient();
        var line = new SlowLine(client.BaseUrl, typeof(TRequest), frames)
        {
            SessionSecurityProcessor = client.SessionSecurityProcessor,
        };
        run.Stepping += line.AnswerDue;
        HttpController.Instance.SetClient(Endpoint.kMarrowickApi, line);
    }

    protected override WebExchange? Transmit(WebCall webCall, Action<WebAnswer?> answered)
    {
        // Decided before the call is sent, because another request may be in flight by the time
        // the answer comes.
        var isLate = call.IsInstanceOfType(RequestInFlight);
        return base.Transmit(webCall, answer =>
        {
            if (isLate)
                m_Late.Add((m_Frame + frames, () => answered(answer)));
            else
                answered(answer);
        });
    }

    private void AnswerDue()
    {
        m_Frame++;
        // The comparison is strict: with frames = 1, an answer that comes in frame 5 is stored
        // under 6 and delivered in frame 7.
        var due = m_Late.FindAll(late => late.Frame < m_Frame);
        // Taken out before they are called, as an answer may start a request that adds to m_Late
        // again.
        m_Late.RemoveAll(late => late.Frame < m_Frame);
        foreach (var (_, answer) in due)
            answer();
    }
}
