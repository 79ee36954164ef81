namespace Marrowick.Game;

/// <summary>Collision tags of objects in mini-games.</summary>
public static class MiniGameTags
{
    public const string Food = "food";
    public const string Bomb = "bomb";
    public const string Player = "Player";
    public const string Fence = "Finish";

    /// <summary>Recycles objects that touch it.</summary>
    public const string Ground = "Respawn";

    /// <summary>Objects that leave it are out of sight.</summary>
    public const string Sight = "mask";
}
