/*
 * Answers HTTP requests on the loopback address with whatever bytes a test supplies, including
 * answers that stall or break off. Listen accepts connections until the listener is disposed of
 * and starts Serve for each, which reads one request, records it, runs the answer and closes the
 * connection. It works on pool threads, so tests read the requests from a concurrent queue.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Marrowick.Engine.Tests;

/// <summary>Local web server that answers one request per connection with raw text.</summary>
internal sealed class TestServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free port; Address can be built only after Start, when the
    /// port is known.
    /// </summary>
    private readonly TcpListener m_Listener = new(IPAddress.Loopback, 0);
    private readonly Func<string, Stream, Task> m_Answer;

    /// <param name="answer">Receives the whole request and writes the answer.</param>
    public TestServer(Func<string, Stream, Task> answer)
    {
        m_Answer = answer;
        m_Listener.Start();
        Address = new Uri($"http://127.0.0.1:{((IPEndPoint)m_Listener.LocalEndpoint).Port}");
        // Awaited in the test's context, it could continue the test on another thread than its engine's.
        _ = Task.Run(Listen);
    }

    public TestServer(string answer)
        : this((_, stream) => stream.WriteAsync(Encoding.UTF8.GetBytes(answer)).AsTask()) { }

    public Uri Address { get; }

    public ConcurrentQueue<string> Requests { get; } = new();

    public void Dispose() => m_Listener.Dispose();

    private async Task Listen()
    {
        while (true)
        {
            TcpClient client;
            try
            {
                client = await m_Listener.AcceptTcpClientAsync();
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                // Disposing of the listener makes the pending accept throw, which is the normal
                // end of the loop.
                return;
            }
            // Not awaited, so a connection whose answer never comes does not hold up the next one.
            _ = Serve(client);
        }
    }

    private async Task Serve(TcpClient client)
    {
        // Closing the connection marks the end of an answer that states no Content-Length.
        using (client)
        {
            var stream = client.GetStream();
            var request = await ReadRequest(stream);
            // Recorded before the answer goes out, so a test that has its answer also finds the
            // request.
            Requests.Enqueue(request);
            await m_Answer(request, stream);
        }
    }

    private static async Task<string> ReadRequest(Stream stream)
    {
        var buffer = new byte[64 * 1024];
        var length = 0;
        while (true)
        {
            length += await stream.ReadAsync(buffer.AsMemory(length));
            // The length of the head with its blank line. If that is not found, -1 + 4 gives 3,
            // and reading goes on.
            var head = buffer.AsSpan(0, length).IndexOf("\r\n\r\n"u8) + 4;
            if (head < 4)
                continue;
            var stated = Encoding.UTF8.GetString(buffer, 0, head).Split("\r\n")
                .FirstOrDefault(l => l.StartsWith("Content-Length: ", StringComparison.Ordinal));
            // "Content-Length: " has 16 characters; without that header the body counts as empty.
            // A head of 100 bytes that states 8 is complete at 108.
            if (length - head >= int.Parse(stated?[16..] ?? "0"))
                return Encoding.UTF8.GetString(buffer, 0, length);
        }
    }
}
