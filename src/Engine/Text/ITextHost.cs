namespace Marrowick.Engine;

/// <summary>What shows a <see cref="TextBlock"/>.</summary>
internal interface ITextHost
{
    /// <param name="needsRoom">The text may need more room, or less.</param>
    void TextChanged(bool needsRoom);
}
