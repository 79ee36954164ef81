namespace Marrowick.Game;

/// <summary>Names of scenes used in code.</summary>
public static class GameScenes
{
    public const string First = "Main";

    /// <summary>Precedes the landing screen when a player starts the game.</summary>
    public const string Intro = "IntroAnimatic";
}
