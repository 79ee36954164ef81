namespace Marrowick.Game;

/// <summary>Names of the scenes that code goes to.</summary>
public static class GameScenes
{
    public const string First = "Main";
}
