using System.Runtime.InteropServices;

namespace Marrowick.Desktop;

/// <summary>
/// Ends the game in an orderly way after Ctrl+C, a closed terminal or the end of the session, as if its window had been
/// closed. A second signal ends it at once.
/// </summary>
internal sealed class EndSignals : IDisposable
{
    private readonly CancellationTokenSource m_Asked = new();
    private readonly PosixSignalRegistration[] m_Registrations;

    public EndSignals()
    {
        PosixSignal[] signals = [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP];
        m_Registrations = Array.ConvertAll(signals, signal => PosixSignalRegistration.Create(signal, Take));
    }

    /// <summary>Cancelled on another thread than the game's.</summary>
    public CancellationToken Asked => m_Asked.Token;

    public void Dispose()
    {
        foreach (var registration in m_Registrations)
            registration.Dispose();
        m_Asked.Dispose();
    }

    private void Take(PosixSignalContext signal)
    {
        signal.Cancel = !m_Asked.IsCancellationRequested;
        m_Asked.Cancel();
    }
}
