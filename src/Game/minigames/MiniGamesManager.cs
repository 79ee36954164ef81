namespace Marrowick.Game;

/// <summary>Keeps the mini-games that the player can enter.</summary>
[Unbuilt("arcade")]
public sealed class MiniGamesManager : ASingleton<MiniGamesManager>
{
    /// <summary>Another player may log in.</summary>
    public void Reset() { }
}
