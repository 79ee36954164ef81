namespace Marrowick.Engine;

/// <summary>How one number of a figure changes during a clip, counted from its value at rest.</summary>
public sealed class SkeletonTrack
{
    public SkeletonValue Value;

    /// <summary>The place of the bone, or of the slot for colours.</summary>
    public int Target;

    public DenseCurve Curve;
}
