using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Restarts the game. Its scene starts only after all other scenes are unloaded.</summary>
public sealed class ForcedRestart : Component
{
    protected override void Started() => SessionManager.Instance.RestartGame(useForcedRestartScene: false);
}
