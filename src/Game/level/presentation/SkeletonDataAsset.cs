using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The bones and animations of a figure. They are read beside the game, and ready some time after the asset.</summary>
public sealed class SkeletonDataAsset : DataAsset
{
    public bool IsSkeletonDataAvailable { get; internal set; }

    public bool HasLoadingFailed { get; internal set; }
}
