namespace Marrowick.Engine;

/// <summary>Changes the drawing order of the slots from a time of a clip on.</summary>
public record struct SkeletonOrder
{
    /// <summary>In seconds.</summary>
    public float Time;

    /// <summary>Indices of all slots, from back to front.</summary>
    public int[] Slots;
}
