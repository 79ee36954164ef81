/*
 * Runs the server's program through dotnet as a child process, either to be reached at EndPoint
 * until Dispose kills it, or to collect all output and the exit code of a run that ends by itself.
 */
using System.Diagnostics;
using System.Net;

namespace Marrowick.Server.Tests;

/// <summary>Server in a separate process that can be killed.</summary>
internal sealed class ServerProcess : IDisposable
{
    private readonly Process m_Process;

    public ServerProcess(string folder)
    {
        m_Process = Start(folder);
        var greeting = m_Process.StandardOutput.ReadLine()!;
        EndPoint = IPEndPoint.Parse(greeting.Split('=', ' ')[^2]);
    }

    public IPEndPoint EndPoint { get; }

    /// <summary>Runs a server that ends by itself.</summary>
    public static (int ExitCode, string Output) Run(string folder)
    {
        using var process = Start(folder);
        // Reading comes before waiting, as a process that fills the pipe would otherwise block and
        // not exit.
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode, output);
    }

    public void Dispose()
    {
        m_Process.Kill();
        m_Process.WaitForExit();
        m_Process.Dispose();
    }

    private static Process Start(string folder)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Marrowick.Server.dll");
        return Process.Start(new ProcessStartInfo("dotnet", [program, "--folder", folder])
        {
            RedirectStandardOutput = true,
        })!;
    }
}
