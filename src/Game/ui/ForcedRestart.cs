using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Begins the game anew, as soon as no scene comes or goes any more. Its scene goes with that.</summary>
public sealed class ForcedRestart : Component
{
    protected override void Frame()
    {
        if (SceneManager.Instance.IsTransitioning)
            return;
        // Once: the next scene needs some frames to come.
        IsEnabled = false;
        SessionManager.Instance.RestartGame(useForcedRestartScene: false);
    }
}
