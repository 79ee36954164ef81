using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Publishes pause, focus and quit of the application. Lives from the first scene on.</summary>
public sealed class MarrowickApplicationController : Component
{
    public static event Action OnApplicationQuitting
    {
        add => GameState.Of<Listeners>().Quitting += value;
        remove => GameState.Of<Listeners>().Quitting -= value;
    }

    /// <summary>Raised with true when the application is paused or loses focus; both are reported separately.</summary>
    public static event Action<bool> OnApplicationPaused
    {
        add => GameState.Of<Listeners>().Paused += value;
        remove => GameState.Of<Listeners>().Paused -= value;
    }

    protected override void FocusLost() => Report(isPaused: true);

    protected override void FocusRegained() => Report(isPaused: false);

    protected override void Paused() => Report(isPaused: true);

    protected override void Resumed() => Report(isPaused: false);

    protected override void Quitting() => InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().Quitting);

    private static void Report(bool isPaused)
    {
        OnApplicationPauseEvent.Post(isPaused);
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().Paused, isPaused);
    }

    private sealed class Listeners
    {
        public Action? Quitting;
        public Action<bool>? Paused;
    }
}
