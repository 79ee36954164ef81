namespace Marrowick.Engine;

/// <summary>A moment of a clip at which an event happens.</summary>
public record struct SkeletonCall
{
    /// <summary>Seconds.</summary>
    public float Time;

    /// <summary>Its place in the list of events.</summary>
    public int Event;

    public float Number;

    public string Text;
}
