namespace Marrowick.Game;

/// <summary>Animated part of a tile.</summary>
public sealed class TileSkeletonObject
{
    public SkeletonAnimation skeletonAnimation = null!;

    /// <summary>Prefix of "_Tap" in the name of the click animation.</summary>
    public string tapAnimPrefix = "";

    /// <summary>Skeleton slots tinted in the tile's colour.</summary>
    public string[] slotsToApplyColor = [];
}
