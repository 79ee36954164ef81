using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Starts the game anew as soon as all other scenes are gone.</summary>
public sealed class ForcedRestart : Component
{
    protected override void Frame()
    {
        if (!SceneManager.Instance.IsTransitioning)
            SessionManager.Instance.RestartGame(useForcedRestartScene: false);
    }
}
