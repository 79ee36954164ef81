using System.IO.Pipes;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Desktop;

/// <summary>
/// Pipe on which a running game learns that it was started again: it comes to the front, and opens the link of that
/// start. Only accepts programs of the same user.
/// </summary>
internal sealed class SecondStart : IDisposable
{
    private const PipeOptions Options = PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly;
    private const char End = '\n';

    /// <summary>Stands for a link that cannot be sent. No link may contain it.</summary>
    private const string Malformed = "\t";

    /// <summary>In bytes, for the longest link.</summary>
    private const int LongestMessage = LaunchLink.Longest * 4;

    /// <summary>In bytes. Systems other than Windows do not allow much more.</summary>
    private const int LongestPath = 100;

    private static readonly TimeSpan s_Timeout = TimeSpan.FromSeconds(3);

    private readonly CancellationTokenSource m_Closing = new();
    private readonly LaunchLink m_Links;
    private readonly string m_Name;

    /// <summary>Opens the pipe. Only the game that has locked the save may do so.</summary>
    public SecondStart(Folders folders, LaunchLink links)
    {
        m_Links = links;
        m_Name = NameFor(folders);
        _ = Serve();
    }

    /// <param name="link">Null for none.</param>
    /// <param name="waits">Whether to wait for a game that has only just been started.</param>
    /// <returns>False when no game accepts it.</returns>
    public static bool HandOver(Folders folders, string? link, bool waits = false)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", NameFor(folders), PipeDirection.InOut, Options);
            pipe.Connect(waits ? s_Timeout : TimeSpan.Zero);
            if (OperatingSystem.IsWindows())
                AllowSetForegroundWindow(AnyProcess);
            var message = link is null || LaunchLink.IsSound(link) ? link : Malformed;
            using var patience = new CancellationTokenSource(s_Timeout);
            pipe.WriteAsync(Encoding.UTF8.GetBytes($"{message}{End}"), patience.Token).AsTask().Wait();
            return pipe.ReadAsync(new byte[1], patience.Token).AsTask().Result == 1;
        }
        catch (AggregateException fault) when (IsExpected(fault.InnerException!))
        {
            return false;
        }
        catch (Exception fault) when (IsExpected(fault))
        {
            return false;
        }
    }

    public void Dispose() => m_Closing.Cancel();

    /// <summary>Returns a path, except on Windows, where pipes have names.</summary>
    private static string NameFor(Folders folders)
    {
        var path = Path.Combine(folders.Persistent, "start");
        if (!OperatingSystem.IsWindows() && Encoding.UTF8.GetByteCount(path) <= LongestPath)
            return path;
        var name = $"marrowick-{Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(path)))[..16]}";
        return OperatingSystem.IsWindows() ? name : Path.Combine(Path.GetTempPath(), name);
    }

    private static bool IsExpected(Exception fault) => fault is IOException or TimeoutException
        or UnauthorizedAccessException or OperationCanceledException or ObjectDisposedException;

    private async Task Serve()
    {
        while (!m_Closing.IsCancellationRequested)
        {
            try
            {
                await using var pipe = new NamedPipeServerStream(
                    m_Name, PipeDirection.InOut, maxNumberOfServerInstances: 1, PipeTransmissionMode.Byte, Options);
                await Answer(pipe);
            }
            catch (Exception fault) when (IsExpected(fault))
            {
                // The other side has disconnected, or the game is ending. Otherwise the pipe cannot be opened now.
                await Task.Delay(s_Timeout, m_Closing.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            }
        }
    }

    private async Task Answer(NamedPipeServerStream pipe)
    {
        await pipe.WaitForConnectionAsync(m_Closing.Token);
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(m_Closing.Token);
        patience.CancelAfter(s_Timeout);
        var link = await Read(pipe, patience.Token);
        Log.Info("The game was started again, and comes to the front");
        m_Links.HandOver(link);
        await pipe.WriteAsync(new byte[1], patience.Token);
    }

    private static async Task<string> Read(NamedPipeServerStream pipe, CancellationToken patience)
    {
        var message = new byte[LongestMessage + 1];
        var length = 0;
        while (length < message.Length && !message.AsSpan(0, length).Contains((byte)End)
            && await pipe.ReadAsync(message.AsMemory(length), patience) is > 0 and var received)
            length += received;
        return Encoding.UTF8.GetString(message, 0, length).TrimEnd(End);
    }

    // Windows keeps windows from coming to the front unless the program that the user has just started allows it.
    private const uint AnyProcess = uint.MaxValue;

    [DllImport("user32")]
    private static extern int AllowSetForegroundWindow(uint process);
}
