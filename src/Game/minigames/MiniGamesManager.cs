namespace Marrowick.Game;

/// <summary>Keeps the mini-games that the player can enter.</summary>
[Unbuilt("arcade")]
public sealed class MiniGamesManager : ASingleton<MiniGamesManager>
{
    /// <param name="onComplete">Whether they are known by then.</param>
    public void RegisterForNextGetMinigame(Action<bool>? onComplete) => InvokeUtils.ProtectedInvoke(onComplete, false);

    /// <summary>Another player may log in.</summary>
    public void Reset() { }
}
