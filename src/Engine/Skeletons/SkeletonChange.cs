namespace Marrowick.Engine;

/// <summary>From this time of a clip on a slot shows another picture.</summary>
public record struct SkeletonChange
{
    /// <summary>Seconds.</summary>
    public float Time;

    public int Slot;

    /// <summary>Empty for nothing.</summary>
    public string Picture;
}
