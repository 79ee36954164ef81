namespace Marrowick.Game;

/// <summary>What has run out.</summary>
public enum GameOverType
{
    Timer = 0,
    Life = 1,
}
