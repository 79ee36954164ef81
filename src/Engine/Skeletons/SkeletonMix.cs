namespace Marrowick.Engine;

/// <summary>Duration of the transition between two clips.</summary>
public record struct SkeletonMix
{
    public string From;

    public string To;

    public float Seconds;
}
