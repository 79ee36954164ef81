using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Desktop;

/// <summary>The game as players have it: a window, the machine's own time, the user's own folders.</summary>
internal static class Play
{
    public static int Run()
    {
        var time = new SystemTime();
        var folders = Folders.OfUser("Marrowick");
        var facts = DeviceFacts.OfThisMachine();
        using var log = new SessionLog(folders, facts, time);
        using var window = new SdlWindow(new WindowOptions { Title = facts.ProductName });
        using var host = new EngineHost(new HostOptions
        {
            Time = time,
            Window = window,
            SoundDevice = new SdlSoundDevice(),
            Folders = folders,
            Facts = facts,
            Assemblies = [typeof(GameScenes).Assembly],
        });
        if (host.Scenes.Load(GameScenes.First) == null)
            return 1;
        new FramePacer(host).Run();
        return 0;
    }
}
