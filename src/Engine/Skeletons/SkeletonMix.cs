namespace Marrowick.Engine;

/// <summary>How long one clip takes to go over into another.</summary>
public record struct SkeletonMix
{
    public string From;

    public string To;

    public float Seconds;
}
