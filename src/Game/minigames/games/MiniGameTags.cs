namespace Marrowick.Game;

/// <summary>By which the things of a mini-game know each other when they touch.</summary>
public static class MiniGameTags
{
    public const string Food = "food";
    public const string Bomb = "bomb";
    public const string Player = "Player";
    public const string Fence = "Finish";

    /// <summary>What touches it may come again.</summary>
    public const string Ground = "Respawn";

    /// <summary>What leaves it is out of sight.</summary>
    public const string Sight = "mask";
}
