using System.Diagnostics;
using System.Net;

namespace Marrowick.Server.Tests;

/// <summary>The server as a program of its own, which can be killed.</summary>
internal sealed class ServerProcess : IDisposable
{
    private readonly Process m_Process;

    public ServerProcess(string folder)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Marrowick.Server.dll");
        m_Process = Process.Start(new ProcessStartInfo("dotnet", [program, "--folder", folder])
        {
            RedirectStandardOutput = true,
        })!;
        var greeting = m_Process.StandardOutput.ReadLine()!;
        EndPoint = IPEndPoint.Parse(greeting.Split('=', ' ')[^2]);
    }

    public IPEndPoint EndPoint { get; }

    public void Dispose()
    {
        m_Process.Kill();
        m_Process.WaitForExit();
        m_Process.Dispose();
    }
}
