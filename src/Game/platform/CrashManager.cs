/*
 * Collects key-value pairs and writes them to the log with the next exception. The static methods
 * work on shared state from GameState and need no component. The component only waits for
 * OnFirebaseInitializedEvent and then marks the services as ready.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Writes crash reports to the local log. Works without initialisation, so that no report is lost.</summary>
public sealed class CrashManager : Component
{
    /// <summary>First instance, created if necessary.</summary>
    public static CrashManager Instance
    {
        get
        {
            // The new component registers itself in Created, and the return below relies on that
            // having happened.
            if (Current.Instance == null)
                SceneObject.Create(nameof(CrashManager)).AddComponent<CrashManager>();
            return Current.Instance!;
        }
    }

    /// <summary>Whether external services are ready.</summary>
    public static bool Initialized => Current.IsInitialized;

    private static State Current => GameState.Of<State>();

    /// <summary>Adds a value to the next report.</summary>
    public static void SetCustomKey(string key, string value) => Current.Keys[key] = value;

    /// <summary>Does nothing, as the local log belongs to a single player.</summary>
    public static void SetCrashUser(string playerId) { }

    public static void LogCrashBreadcrumb(string message) => Log.Debug(message);

    public static void LogException(string exceptionSource, string reason, string stackTraceString) =>
        LogException(new OrbanitException(exceptionSource, reason, stackTraceString));

    public static void LogException(Exception exception)
    {
        var keys = Current.Keys;
        // Pairs come in key order, each on its own line: the key "level" with the value "3 " gives
        // "level: 3", indented by two spaces.
        var details = string.Concat(keys.Select(static pair => $"\n  {pair.Key}: {pair.Value.Trim()}"));
        // Each value belongs to one report only and must be set again for the next.
        keys.Clear();
        Log.Error(exception.Message + details);
    }

    protected override void Created()
    {
        // The first instance stays in charge. A later one neither replaces it nor is kept across
        // scenes.
        if (Current.Instance != null)
            return;
        Current.Instance = this;
        Runtime.Scenes.MakeSurvivor(SceneObject);
    }

    protected override void Started()
    {
        // The event may have come before this component started, and waiting for it would then be
        // in vain.
        if (OnFirebaseInitializedEvent.Initialized)
            Begin();
        else
            GameEventManager.AddObserver<OnFirebaseInitializedEvent>(OnFirebaseInitialized);
    }

    /// <summary>
    /// Can run with no observer registered: the services were ready at the start, or the event has
    /// already come.
    /// </summary>
    protected override void Destroyed() =>
        GameEventManager.RemoveObserver<OnFirebaseInitializedEvent>(OnFirebaseInitialized);

    private static void Begin() => Current.IsInitialized = true;

    private void OnFirebaseInitialized(GameEvent gameEvent)
    {
        GameEventManager.RemoveObserver<OnFirebaseInitializedEvent>(OnFirebaseInitialized);
        Begin();
    }

    /// <summary>
    /// Kept apart from the component, so keys set before an instance exists are not lost.
    /// </summary>
    private sealed class State
    {
        public readonly SortedDictionary<string, string> Keys = [];
        public CrashManager? Instance;
        public bool IsInitialized;
    }
}
