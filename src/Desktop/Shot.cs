/*
 * Loads a scene into an offscreen window, plays the scripted steps and saves the picture that
 * results. Take subscribes to the game's log before anything starts, because an error logged there
 * turns the exit code into 1. Draw runs the server and the engine on one shared DrivenTime and in
 * temporary folders, which Take removes after Draw has disposed of both.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Desktop;

/// <summary>A picture of one scene after some taps and waits, drawn in memory and as fast as the machine can.</summary>
internal static class Shot
{
    /// <param name="size">"1600x1000"</param>
    public static int Take(string scene, string size, string[] steps, string file)
    {
        var hasFailed = false;
        Log.Book.Written += (level, text) =>
        {
            if (level < LogLevel.Warning)
                return;
            Console.Error.WriteLine(text);
            hasFailed |= level == LogLevel.Error;
        };

        var folders = Folders.Temporary();
        try
        {
            Draw(scene, ReadSize(size), new InputScript(steps), folders)?.SavePng(file);
        }
        catch (Exception fault)
            when (fault is MissingPlatformException or FormatException or IOException or UnauthorizedAccessException)
        {
            // Logging is enough to fail the run, because the handler above prints the text and
            // sets hasFailed.
            Log.Error(fault.Message);
        }
        finally
        {
            folders.RemoveTemporary();
        }
        return hasFailed ? 1 : 0;
    }

    /// <summary>None when there is no such scene.</summary>
    private static Picture? Draw(string scene, (int Width, int Height) size, InputScript script, Folders folders)
    {
        var time = new DrivenTime();
        using var server = new GameServer(folders, time);
        using var window = new SdlWindow(new WindowOptions { Size = size, IsOffscreen = true });
        using var host = new EngineHost(new HostOptions
        {
            Time = time,
            Window = window,
            Folders = folders,
            Servers = server.Names,
            Assemblies = [typeof(GameScenes).Assembly],
            StartHooks = StartHooks.InOrder,
        });
        host.Bundles.OpenAllShipped();
        var loading = host.Scenes.Load(scene);
        // Null does not match the pattern, so an unknown scene skips the loop.
        while (loading is { IsDone: false })
            host.Step();
        if (loading is null or { HasFailed: true })
            return null;

        script.Play(host);
        host.Step();
        return host.Drawing.TakePicture();
    }

    /// <summary>
    /// Needs exactly two positive numbers: 1600, 0x5 and 1x2x3 all throw, before Draw has started
    /// anything, and Take reports the message.
    /// </summary>
    private static (int Width, int Height) ReadSize(string text) =>
        text.Split('x') is [var first, var second]
        && int.TryParse(first, out var width) && int.TryParse(second, out var height) && width > 0 && height > 0
            ? (width, height)
            : throw new FormatException($"\"{text}\" is no size such as 1600x1000.");
}
