using System.Net.Sockets;
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Desktop;

/// <summary>
/// Socket on which a running game receives the link of a second start. Its folder can only be accessed by the user.
/// </summary>
internal sealed class LinkSocket : IDisposable
{
    /// <summary>In bytes, for the longest link.</summary>
    private const int LongestMessage = LaunchLink.Longest * 4;

    private const UnixFileMode OwnerOnly =
        UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    private static readonly TimeSpan s_Timeout = TimeSpan.FromSeconds(3);

    private readonly CancellationTokenSource m_Closing = new();
    private readonly LaunchLink m_Links;
    private readonly Socket? m_Door;

    /// <summary>Opens the socket. Only the game that has locked the save may do so.</summary>
    public LinkSocket(Folders folders, LaunchLink links)
    {
        m_Links = links;
        try
        {
            var path = PathIn(folders);
            PrepareFolder(Path.GetDirectoryName(path)!);
            // A game that was killed leaves its socket behind.
            File.Delete(path);
            m_Door = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
            m_Door.Bind(new UnixDomainSocketEndPoint(path));
            m_Door.Listen();
            _ = Serve(m_Door);
        }
        catch (Exception fault) when (IsExpected(fault))
        {
            Log.Warning($"Links cannot reach the game while it runs: {fault.Message}");
        }
    }

    /// <returns>False when no game accepts it.</returns>
    public static bool HandOver(Folders folders, string link)
    {
        try
        {
            using var door = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
            door.SendTimeout = door.ReceiveTimeout = (int)s_Timeout.TotalMilliseconds;
            door.Connect(new UnixDomainSocketEndPoint(PathIn(folders)));
            door.Send(Encoding.UTF8.GetBytes(LaunchLink.IsSound(link) ? link : ""));
            door.Shutdown(SocketShutdown.Send);
            return door.Receive(new byte[1]) == 1;
        }
        catch (Exception fault) when (IsExpected(fault))
        {
            return false;
        }
    }

    public void Dispose()
    {
        m_Closing.Cancel();
        // Also deletes the socket's file.
        m_Door?.Dispose();
    }

    private static string PathIn(Folders folders) => Path.Combine(folders.Persistent, "links", "socket");

    /// <summary>
    /// Returns true for missing permissions, a path that is too long for a socket, or a closed connection.
    /// </summary>
    private static bool IsExpected(Exception fault) => fault is SocketException or IOException
        or UnauthorizedAccessException or ArgumentException or OperationCanceledException or ObjectDisposedException;

    private static void PrepareFolder(string folder)
    {
        if (OperatingSystem.IsWindows())
        {
            // On Windows, other users cannot read the folder anyway.
            Directory.CreateDirectory(folder);
            return;
        }
        Directory.CreateDirectory(folder, OwnerOnly);
        File.SetUnixFileMode(folder, OwnerOnly);
    }

    private async Task Serve(Socket door)
    {
        while (!m_Closing.IsCancellationRequested)
        {
            try
            {
                using var caller = await door.AcceptAsync(m_Closing.Token);
                using var patience = CancellationTokenSource.CreateLinkedTokenSource(m_Closing.Token);
                patience.CancelAfter(s_Timeout);
                var link = await Read(caller, patience.Token);
                Log.Info("Another start has handed over its link");
                m_Links.HandOver(link);
                await caller.SendAsync(new byte[1], patience.Token);
            }
            catch (Exception fault) when (IsExpected(fault))
            {
                // The other side has disconnected, or the game is ending.
            }
        }
    }

    private static async Task<string> Read(Socket caller, CancellationToken patience)
    {
        var message = new byte[LongestMessage];
        var length = 0;
        while (length < message.Length
            && await caller.ReceiveAsync(message.AsMemory(length), patience) is > 0 and var received)
            length += received;
        return Encoding.UTF8.GetString(message, 0, length);
    }
}
