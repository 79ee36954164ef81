namespace Marrowick.Engine;

public sealed class SkeletonClip
{
    public string Name = "";

    /// <summary>
    /// In seconds. Can be changed at run time, for all skeletons with the same data: a longer clip stays in its last
    /// pose.
    /// </summary>
    public float Duration;

    public SkeletonTrack[] Tracks = [];

    /// <summary>Pictures of slots, sorted by time.</summary>
    public SkeletonChange[] Changes = [];

    /// <summary>Drawing orders, sorted by time. Before the first one the order of the data applies.</summary>
    public SkeletonOrder[] Orders = [];

    /// <summary>Sorted by time.</summary>
    public SkeletonCall[] Calls = [];

    public override string ToString() => Name;
}
