using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Publishes pause, focus and quit of the application. Lives from the first scene on.</summary>
public sealed partial class MarrowickApplicationController : Component
{
    [PerGame]
    public static partial event Action OnApplicationQuitting;

    /// <summary>Raised with true when the application is paused or loses focus; both are reported separately.</summary>
    [PerGame]
    public static partial event Action<bool> OnApplicationPaused;

    protected override void FocusLost() => Report(isPaused: true);

    protected override void FocusRegained() => Report(isPaused: false);

    protected override void Paused() => Report(isPaused: true);

    protected override void Resumed() => Report(isPaused: false);

    protected override void Quitting() => InvokeUtils.ProtectedInvoke(OnApplicationQuittingListeners);

    private static void Report(bool isPaused)
    {
        OnApplicationPauseEvent.Post(isPaused);
        InvokeUtils.ProtectedInvoke(OnApplicationPausedListeners, isPaused);
    }
}
