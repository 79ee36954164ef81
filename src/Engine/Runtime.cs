namespace Marrowick.Engine;

/// <summary>
/// Access to the engine that runs on this thread. Only the main thread may use it; workers are given what they need.
/// </summary>
public static class Runtime
{
    [ThreadStatic]
    private static EngineHost? s_Host;

    public static bool IsRunning => s_Host is not null;

    public static EngineHost Host =>
        s_Host ?? throw new InvalidOperationException("No engine runs on this thread.");

    public static Clock Clock => Host.Clock;

    public static SceneList Scenes => Host.Scenes;

    public static BundleList Bundles => Host.Bundles;

    public static BundleCache BundleCache => Host.BundleCache;

    public static ClassTable Classes => Host.Classes;

    public static Drawing Drawing => Host.Drawing;

    public static Canvases Canvases => Host.Canvases;

    public static Tweens Tweens => Host.Tweens;

    public static Pointers Pointers => Host.Pointers;

    public static Physics Physics => Host.Physics;

    public static RandomSource Random => Host.Random;

    public static Workers Workers => Host.Workers;

    public static Presence Presence => Host.Presence;

    public static Input Input => Host.Input;

    public static Sounds Sounds => Host.Sounds;

    public static Folders Folders => Host.Folders;

    public static PersistentFiles Files => Host.Files;

    public static Preferences Preferences => Host.Preferences;

    public static DeviceFacts Facts => Host.Facts;

    public static Display Display => Host.Display;

    public static Web Web => Host.Web;

    public static Clipboard Clipboard => Host.Clipboard;

    public static Browser Browser => Host.Browser;

    public static ReminderPlan Reminders => Host.Reminders;

    public static LaunchLink LaunchLink => Host.LaunchLink;

    /// <summary>Ends the game at the start of the next frame.</summary>
    public static void Quit() => Host.Quit();

    /// <summary>
    /// Frees unused memory, including assets that nothing refers to. Pauses the game for a frame or two, so that the
    /// following collections are short.
    /// </summary>
    public static void CollectGarbage()
    {
        // An object ages by one generation in each collection. After two, all are in the oldest generation, and the next
        // small collections need not move them.
        GC.Collect(0);
        GC.Collect();
    }

    internal static void Attach(EngineHost host)
    {
        if (s_Host is not null)
            throw new InvalidOperationException("An engine runs on this thread already.");
        s_Host = host;
    }

    internal static void Detach() => s_Host = null;
}
