namespace Marrowick.Engine;

/// <summary>A line of a text after layout.</summary>
/// <param name="First">Index of its first letter.</param>
/// <param name="Width">Without trailing spaces.</param>
/// <param name="Size">Size of its largest letter.</param>
public readonly record struct TextLine(int First, int Count, float Width, float Size)
{
    /// <summary>Left end, in the space of the text.</summary>
    public float Left { get; init; }

    public float Baseline { get; init; }

    /// <summary>True when the line ends with an ellipsis.</summary>
    internal bool HasDots { get; init; }

    internal int End => First + Count;
}
