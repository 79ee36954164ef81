using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The bones and animations of a figure.</summary>
public sealed class SkeletonDataAsset : DataAsset
{
    /// <summary>False while it is still being read beside the game. Nothing of it takes that long yet.</summary>
    public bool IsSkeletonDataAvailable { get; internal set; } = true;

    public bool HasLoadingFailed { get; internal set; }
}
