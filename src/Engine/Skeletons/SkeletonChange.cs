namespace Marrowick.Engine;

/// <summary>Changes the picture of a slot from a time of a clip on.</summary>
public record struct SkeletonChange
{
    /// <summary>In seconds.</summary>
    public float Time;

    public int Slot;

    /// <summary>"" for none.</summary>
    public string Picture;
}
