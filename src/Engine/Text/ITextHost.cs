namespace Marrowick.Engine;

/// <summary>What shows a <see cref="TextBlock"/>.</summary>
internal interface ITextHost
{
    /// <summary>The room of the text.</summary>
    Rect TextArea { get; }

    /// <summary>From one size to the next that a text tries when it fits itself into its room.</summary>
    float SizeStep { get; }

    /// <param name="needsRoom">The text may need more room, or less.</param>
    void TextChanged(bool needsRoom);
}
