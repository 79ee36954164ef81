namespace Marrowick.Engine;

/// <summary>Changes of one value during a clip, relative to its value at rest.</summary>
public sealed class SkeletonTrack
{
    public SkeletonValue Value;

    /// <summary>Index of the bone, or of the slot for colours.</summary>
    public int Target;

    public DenseCurve Curve;
}
