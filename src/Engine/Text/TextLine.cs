namespace Marrowick.Engine;

/// <summary>A line of a text that was laid out.</summary>
/// <param name="First">Its first letter, counted in the shown text.</param>
/// <param name="Width">Without the blanks at its end.</param>
/// <param name="Size">The size of its largest letter.</param>
public readonly record struct TextLine(int First, int Count, float Width, float Size)
{
    /// <summary>Where it begins, in the space of the text.</summary>
    public float Left { get; init; }

    public float Baseline { get; init; }

    /// <summary>Something behind its letters was cut away.</summary>
    internal bool HasDots { get; init; }

    internal int End => First + Count;
}
