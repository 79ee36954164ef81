using System.Diagnostics;
using System.Net;
using System.Text;

namespace Marrowick.Game;

/// <remarks>Handles HTTP requests of a test driver on a separate thread, without access to the game.</remarks>
public sealed partial class DiagnosticsServer
{
    private HttpListener m_Listener = new();
    private Func<HttpListenerRequest, DiagnosticsServerResult>? m_ResponderMethod;

    /// <summary>Listens on the local machine only.</summary>
    /// <exception cref="NotSupportedException">The platform does not support HTTP listeners.</exception>
    /// <exception cref="HttpListenerException">The port is in use.</exception>
    [Conditional(Switch)]
    public void InitializeWebServer()
    {
        if (!HttpListener.IsSupported)
            throw new NotSupportedException("HttpListener not supported");
        m_Listener.Prefixes.Add($"http://127.0.0.1:{kListenPort}/");
        m_ResponderMethod = SendResponse;
        m_Listener.Start();
    }

    [Conditional(Switch)]
    public void Run()
    {
        var listener = m_Listener;
        ThreadPool.QueueUserWorkItem(_ =>
        {
            try
            {
                while (listener.IsListening)
                {
                    var context = listener.GetContext();
                    ThreadPool.QueueUserWorkItem(_ => Answer(context));
                }
            }
            catch (Exception fault)
                when (fault is HttpListenerException or ObjectDisposedException or InvalidOperationException)
            {
                // The listener was closed.
            }
        });
    }

    [Conditional(Switch)]
    public void Stop() => CloseListener();

    /// <summary>Always returns the same result, because there are no commands yet.</summary>
    public DiagnosticsServerResult SendResponse(HttpListenerRequest request) => new() { Status = 200 };

    private void Answer(HttpListenerContext context)
    {
        try
        {
            var result = m_ResponderMethod!(context.Request);
            var content = Encoding.UTF8.GetBytes(result.ReturnString);
            context.Response.StatusCode = result.Status;
            context.Response.ContentLength64 = content.Length;
            context.Response.OutputStream.Write(content);
        }
        catch (Exception fault) when (fault is HttpListenerException or IOException or ObjectDisposedException)
        {
            // The client has disconnected.
        }
        finally
        {
            context.Response.Close();
        }
    }

    /// <summary>A closed listener cannot be reopened.</summary>
    private void CloseListener()
    {
        m_Listener.Close();
        m_Listener = new HttpListener();
    }
}
