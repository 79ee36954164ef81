namespace Marrowick.Engine;

/// <summary>From this time of a clip on slots are drawn in another order.</summary>
public record struct SkeletonOrder
{
    /// <summary>Seconds.</summary>
    public float Time;

    /// <summary>All slots, from back to front.</summary>
    public int[] Slots;
}
