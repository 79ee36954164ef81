namespace Marrowick.Game;

public enum MiniGameState
{
    NotStarted = 0,
    Playing = 1,
    Paused = 2,
    Won = 3,
    GameOver = 4,

    /// <summary>The play has ended and is being reported to the server.</summary>
    GameOverProcessing = 5,
}
