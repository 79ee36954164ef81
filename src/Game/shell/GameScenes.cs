namespace Marrowick.Game;

/// <summary>Names of the scenes that code goes to.</summary>
public static class GameScenes
{
    public const string First = "Main";

    /// <summary>Comes before it when the game is started by a player.</summary>
    public const string Intro = "IntroAnimatic";
}
