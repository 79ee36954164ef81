namespace Marrowick.Game;

/// <summary>Reason why a play was lost.</summary>
public enum GameOverType
{
    Timer = 0,
    Life = 1,
}
