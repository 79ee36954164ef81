namespace Marrowick.Engine;

/// <summary>An event at a time of a clip.</summary>
public record struct SkeletonCall
{
    /// <summary>In seconds.</summary>
    public float Time;

    /// <summary>Index in the list of events.</summary>
    public int Event;

    public float Number;

    public string Text;
}
