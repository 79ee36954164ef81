using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Begins the game anew. When its scene comes up all others are gone, and it goes with what follows.</summary>
public sealed class ForcedRestart : Component
{
    protected override void Started() => SessionManager.Instance.RestartGame(useForcedRestartScene: false);
}
