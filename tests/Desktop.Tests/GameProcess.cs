using System.Diagnostics;

namespace Marrowick.Desktop.Tests;

/// <summary>Built program, started as users do, with its own files and without a screen.</summary>
internal sealed class GameProcess : IDisposable
{
    private static readonly TimeSpan s_Patience = TimeSpan.FromMinutes(1);

    private readonly Process m_Process;
    private readonly Task<string> m_Errors;

    /// <param name="project">Name of the program's project.</param>
    /// <param name="videoDriver">"offscreen" uses real drawing, "x11" finds no display.</param>
    public GameProcess(string project, string folder, string videoDriver, params string[] arguments)
    {
        // Each project has an output folder beside this one, with a subfolder for each configuration.
        var output = new DirectoryInfo(AppContext.BaseDirectory);
        var program = Path.Combine(output.Parent!.Parent!.FullName, project, output.Name, $"Marrowick.{project}.dll");
        m_Process = Process.Start(new ProcessStartInfo("dotnet", [program, .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            WorkingDirectory = folder,
            Environment =
            {
                ["DISPLAY"] = "",
                ["WAYLAND_DISPLAY"] = "",
                ["SDL_VIDEO_DRIVER"] = videoDriver,
                ["SDL_AUDIO_DRIVER"] = "dummy",
                ["MARROWICK_FOLDER"] = folder,
                ["XDG_DATA_HOME"] = folder,
                // Programs in the folder replace those of the desktop.
                ["PATH"] = $"{folder}:{Environment.GetEnvironmentVariable("PATH")}",
            },
        })!;
        m_Errors = m_Process.StandardError.ReadToEndAsync();
    }

    public Task<string?> ReadLine() => m_Process.StandardOutput.ReadLineAsync().WaitAsync(s_Patience);

    public Task<string> ReadAll() => m_Process.StandardOutput.ReadToEndAsync().WaitAsync(5 * s_Patience);

    /// <summary>Uses the shell's built-in command, since not every system has a program for it.</summary>
    public void Terminate() => Process.Start("sh", ["-c", $"kill -TERM {m_Process.Id}"]).WaitForExit();

    public async Task<(int ExitCode, string Errors)> WaitForEnd()
    {
        await m_Process.WaitForExitAsync().WaitAsync(s_Patience);
        return (m_Process.ExitCode, await m_Errors);
    }

    public void Dispose()
    {
        if (!m_Process.HasExited)
        {
            m_Process.Kill();
            // Otherwise the next start may still find it running.
            m_Process.WaitForExit();
        }
        m_Process.Dispose();
    }
}
