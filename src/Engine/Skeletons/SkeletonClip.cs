namespace Marrowick.Engine;

/// <summary>One movement of a figure.</summary>
public sealed class SkeletonClip
{
    public string Name = "";

    /// <summary>
    /// Seconds. May be changed while the game runs, for all figures with the same data: a longer clip rests in its last
    /// pose.
    /// </summary>
    public float Duration;

    public SkeletonTrack[] Tracks = [];

    /// <summary>What slots show, in order of the times.</summary>
    public SkeletonChange[] Changes = [];

    /// <summary>In order of the times. Before the first one slots stand in the order of the data.</summary>
    public SkeletonOrder[] Orders = [];

    /// <summary>In order of the times.</summary>
    public SkeletonCall[] Calls = [];

    public override string ToString() => Name;
}
