/*
 * Keeps a single diagnostics component available across scene changes and gives it a per-frame
 * step that times recorded taps and paces a queue of operations. OnAfterSceneLoadRuntimeMethod
 * creates the scene object and component and stores both in the shared Single state, from which
 * Instance reads. Calls to the methods marked Conditional are dropped, arguments included, where
 * the calling code is compiled without the symbol, so callers must not rely on their effects.
 */
using System.Diagnostics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Supports testing the game from outside: answers HTTP requests on this machine, knows the tappable objects, and
/// records taps as a script. Most calls are compiled only if ENABLE_DIAGNOSTICS_SERVER is defined.
/// </summary>
public sealed partial class DiagnosticsServer : Component
{
    private const string Switch = "ENABLE_DIAGNOSTICS_SERVER";
    private const int kListenPort = 8080;
    private const float SecondsPerOperation = 0.2f;

    private readonly Queue<DiagnosticsServerOperation> m_OperationQueue = [];
    private DiagnosticsServerProfilingStats? m_CurrentStats;
    private bool m_IsCollectingStats;
    private float m_OperationQueueTimer = SecondsPerOperation;

    /// <summary>Null when there is none.</summary>
    public static DiagnosticsServer? Instance =>
        Live.Exists(GameState.Of<Single>().Component) ? GameState.Of<Single>().Component : null;

    public bool IsCurrentlyCollectingStats => m_IsCollectingStats;

    public DiagnosticsServerProfilingStats? GetProfilingStats() => m_CurrentStats;

    public static void OnAfterSceneLoadRuntimeMethod()
    {
        Engine.Log.Warning("DiagnosticsServer.OnAfterSceneLoadRuntimeMethod");
        // Creates just what is null, so a repeated call reuses the stored object and component
        // instead of adding a second pair.
        var single = GameState.Of<Single>();
        if (single.Object == null)
        {
            single.Object = SceneObject.Create(nameof(DiagnosticsServer));
            Runtime.Scenes.MakeSurvivor(single.Object);
        }
        if (single.Component == null)
            single.Component = single.Object.AddComponent<DiagnosticsServer>();
    }

    /// <summary>Does nothing, because the game always runs in the background.</summary>
    [Conditional(Switch)]
    public void RunEditorInBackground() { }

    [Conditional(Switch)]
    public void AddSceneLoadedListener() => Runtime.Scenes.SceneLoaded += OnLevelFinishedLoading;

    [Conditional(Switch)]
    public void RemoveSceneLoadedListener() => Runtime.Scenes.SceneLoaded -= OnLevelFinishedLoading;

    public void OnLevelFinishedLoading(Scene scene, SceneLoadMode mode) { }

    [Conditional(Switch)]
    public void StartCollectingStats()
    {
        // Restarting after a stop continues with the same statistics object; until the first start
        // GetProfilingStats returns null.
        m_CurrentStats ??= new DiagnosticsServerProfilingStats();
        m_IsCollectingStats = true;
    }

    [Conditional(Switch)]
    public void StopCollectingStats() => m_IsCollectingStats = false;

    [Conditional(Switch)]
    public void DisplayMessagePopup(string message)
    {
        SceneUtils.DisplayGenericMessagePopup("Diagnostics", message);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_1");
    }

    /// <summary>Called once per frame.</summary>
    [Conditional(Switch)]
    public void UpdateJournal()
    {
        var time = Runtime.Clock.UnscaledFrameTime;
        if (m_IsRecordingTaps)
            m_TimeBetweenTaps += time;
        // Uses unscaled time, so slowing or pausing game time does not hold up the queue.
        m_OperationQueueTimer -= time;
        if (m_OperationQueueTimer > 0)
            return;
        // Takes at most one entry per interval and tolerates an empty queue. The timer restarts at
        // the full 0.2 seconds without carrying over the excess, so even a frame of 0.5 seconds
        // removes one entry, not two.
        m_OperationQueue.TryDequeue(out _);
        m_OperationQueueTimer = SecondsPerOperation;
    }

    [Conditional(Switch)]
    public void Log(string message) { }

    protected override void Destroyed()
    {
        // Unsubscribes directly, because a call to RemoveSceneLoadedListener would vanish without
        // the symbol. Removing a handler that was not added does nothing.
        Runtime.Scenes.SceneLoaded -= OnLevelFinishedLoading;
        CloseListener();
    }

    private sealed class Single
    {
        public SceneObject? Object;
        public DiagnosticsServer? Component;
    }
}
