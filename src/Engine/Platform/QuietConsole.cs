using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Silences the console until disposed. System libraries print a message for every desktop or sound system that they
/// try; the engine reports the result itself.
/// </summary>
internal sealed partial class QuietConsole : IDisposable
{
    private const int ErrorOutput = 2;
    private const int WriteOnly = 1;

    private readonly int m_Console = -1;

    public QuietConsole()
    {
        if (OperatingSystem.IsWindows())
            return;
        var nowhere = Open("/dev/null", WriteOnly);
        if (nowhere < 0)
            return;
        m_Console = Duplicate(ErrorOutput);
        if (m_Console >= 0)
            Replace(nowhere, ErrorOutput);
        Close(nowhere);
    }

    public void Dispose()
    {
        if (m_Console < 0)
            return;
        Replace(m_Console, ErrorOutput);
        Close(m_Console);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int mode);

    [LibraryImport("libc", EntryPoint = "dup")]
    private static partial int Duplicate(int file);

    [LibraryImport("libc", EntryPoint = "dup2")]
    private static partial int Replace(int with, int file);

    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int Close(int file);
}
