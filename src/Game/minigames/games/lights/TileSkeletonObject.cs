namespace Marrowick.Game;

/// <summary>A part of a tile that moves.</summary>
public sealed class TileSkeletonObject
{
    public SkeletonAnimation skeletonAnimation = null!;

    /// <summary>Before "_Tap" in the name of what it does when the tile was clicked.</summary>
    public string tapAnimPrefix = "";

    /// <summary>They take the colour of the tile.</summary>
    public string[] slotsToApplyColor = [];
}
