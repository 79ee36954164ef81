namespace Marrowick.Engine;

/// <summary>A component that shows a <see cref="TextBlock"/>.</summary>
internal interface ITextHost
{
    Rect TextArea { get; }

    /// <summary>Difference between the sizes that auto-sizing tries.</summary>
    float SizeStep { get; }

    /// <param name="needsRoom">True when the size that the text needs may have changed.</param>
    void TextChanged(bool needsRoom);
}
