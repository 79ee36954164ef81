/*
 * Carries one HTTP request from sending to its callback. Transfer reads the body in pieces and
 * counts the bytes, while Step, called once per frame, reports them and counts down the time. The
 * two sides share the counters through Interlocked and the cancellation source. Whichever of
 * Finish, Fail or Abort comes first closes the exchange, after which the callback is not called
 * any more.
 */
namespace Marrowick.Engine;

/// <summary>A request in progress. Everything except the transfer itself happens on the main thread.</summary>
public sealed class WebExchange
{
    private const int PieceLength = 32 * 1024;

    private readonly WebCall m_Call;
    private readonly Action<WebAnswer?> m_Answered;
    private readonly CancellationTokenSource m_Cancel = new();
    private double m_TimeLeft;
    private long m_Length;
    private long m_Received;
    private long m_Reported;

    internal WebExchange(WebCall call, Action<WebAnswer?> answered)
    {
        m_Call = call;
        m_Answered = answered;
        m_TimeLeft = call.TimeOut;
    }

    public bool IsOpen { get; private set; } = true;

    /// <summary>Cancels the request. Its callback is not called.</summary>
    public void Abort()
    {
        // Closed before cancelling, so that the failure of the cancelled transfer, which arrives
        // later, is neither logged nor passed on.
        IsOpen = false;
        m_Cancel.Cancel();
    }

    /// <summary>Omits user name, password and query, which may be private.</summary>
    public override string ToString() =>
        m_Call.Address.GetComponents(UriComponents.SchemeAndServer | UriComponents.Path, UriFormat.UriEscaped);

    /// <param name="isTimedHere">Uses a timer, when no frames run that could count the time.</param>
    internal async Task<WebAnswer> Transfer(HttpClient client, HttpRequestMessage message, bool isTimedHere)
    {
        if (isTimedHere)
            m_Cancel.CancelAfter(TimeSpan.FromSeconds(m_Call.TimeOut));
        // Continues as soon as the headers are there, so that the body can be counted while it
        // arrives.
        using (message)
        using (var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, m_Cancel.Token))
        {
            Interlocked.Exchange(ref m_Length, response.Content.Headers.ContentLength ?? 0);
            await using var source = await response.Content.ReadAsStreamAsync(m_Cancel.Token);
            using var body = new MemoryStream();
            var piece = new byte[PieceLength];
            for (int count; (count = await source.ReadAsync(piece, m_Cancel.Token)) > 0;)
            {
                body.Write(piece, 0, count);
                Interlocked.Add(ref m_Received, count);
            }
            return new WebAnswer((int)response.StatusCode, body.ToArray());
        }
    }

    internal void Step(double seconds)
    {
        ReportProgress();
        m_TimeLeft -= seconds;
        // Checked after the progress report, because its listener may have aborted the exchange.
        if (IsOpen && m_TimeLeft <= 0)
        {
            m_Cancel.Cancel();
            Fail("time is up");
        }
    }

    internal void Finish(WebAnswer? answer)
    {
        // Reports the bytes received since the last step. This must come before closing, as a
        // closed exchange reports nothing.
        ReportProgress();
        if (!IsOpen)
            return;
        // Closed before the call, so that a second result, such as a cancellation after a timeout,
        // finds it closed.
        IsOpen = false;
        m_Answered(answer);
    }

    internal void Fail(string reason)
    {
        if (IsOpen)
            Log.Warning($"No answer from {this}: {reason}");
        Finish(null);
    }

    private void ReportProgress()
    {
        var received = Interlocked.Read(ref m_Received);
        if (!IsOpen || received == m_Reported || m_Call.Progress is null)
            return;
        m_Reported = received;
        Guard.Run(this, static e => e.m_Call.Progress!(e.m_Reported, Interlocked.Read(ref e.m_Length)));
    }
}
