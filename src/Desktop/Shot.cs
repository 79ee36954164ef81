using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Desktop;

/// <summary>A picture of one scene after some taps and waits, drawn in memory and as fast as the machine can.</summary>
internal static class Shot
{
    private static readonly (int Width, int Height) s_Size = (1600, 1000);

    public static int Take(string scene, string[] steps, string file)
    {
        var hasFailed = false;
        Log.Book.Written += (level, text) =>
        {
            if (level < LogLevel.Warning)
                return;
            Console.Error.WriteLine(text);
            hasFailed |= level == LogLevel.Error;
        };

        try
        {
            Draw(scene, new InputScript(steps))?.SavePng(file);
        }
        catch (Exception fault)
            when (fault is MissingPlatformException or FormatException or IOException or UnauthorizedAccessException)
        {
            Log.Error(fault.Message);
        }
        return hasFailed ? 1 : 0;
    }

    /// <summary>None when there is no such scene.</summary>
    private static Picture? Draw(string scene, InputScript script)
    {
        using var window = new SdlWindow(new WindowOptions { Size = s_Size, IsOffscreen = true });
        using var host = new EngineHost(new HostOptions
        {
            Window = window,
            Assemblies = [typeof(GameScenes).Assembly],
        });
        var loading = host.Scenes.Load(scene);
        while (loading is { IsDone: false })
            host.Step();
        if (loading is null or { HasFailed: true })
            return null;

        script.Play(host);
        host.Step();
        return host.Drawing.TakePicture();
    }
}
