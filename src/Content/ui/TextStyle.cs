using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>How words are written. Sizes are pixels of the drawings.</summary>
/// <param name="Contour">Around the letters; clear for none.</param>
/// <param name="ContourWidth">How far it reaches.</param>
internal sealed record TextStyle(
    float Size, Font Font, Colour Colour, HorizontalAlignment Side, Colour Contour = default, float ContourWidth = 3)
{
    /// <summary>What a window is about.</summary>
    public static TextStyle Headline { get; } = new(30, Fonts.Strong, Palette.Ink, HorizontalAlignment.Centre);

    /// <summary>Above a group of things.</summary>
    public static TextStyle Caption { get; } = new(22, Fonts.Strong, Palette.Plum, HorizontalAlignment.Left);

    public static TextStyle Number { get; } = new(26, Fonts.Strong, Palette.Ink, HorizontalAlignment.Centre);

    public static TextStyle Body { get; } = new(24, Fonts.Text, Palette.Ink, HorizontalAlignment.Centre);

    /// <summary>The smallest that is allowed.</summary>
    public static TextStyle Small { get; } = new(18, Fonts.Text, Palette.Ink, HorizontalAlignment.Left);

    /// <summary>White, on pills and badges.</summary>
    public static TextStyle Count { get; } = new(18, Fonts.Strong, Palette.White, HorizontalAlignment.Centre);

    /// <summary>A factor on the way over a blank.</summary>
    public float BlankWidth { get; init; } = 1;

    public static TextStyle On(Tone tone, float size) =>
        new(size, Fonts.Strong, tone.Text, HorizontalAlignment.Centre, tone.Contour);

    /// <summary>On plates and ribbons.</summary>
    public static TextStyle TitleOn(Tone tone, float size) => On(tone, size) with { ContourWidth = 4 };

    public TextStyle In(Colour colour) => this with { Colour = colour };

    public TextStyle Left => this with { Side = HorizontalAlignment.Left };

    public TextStyle Centred => this with { Side = HorizontalAlignment.Centre };

    public TextStyle Right => this with { Side = HorizontalAlignment.Right };

    /// <param name="unit">Of the block, in a pixel of the drawings.</param>
    public void ApplyTo(TextBlock block, float unit)
    {
        block.Font = Font;
        block.Size = Size * unit;
        block.Horizontal = Side;
        block.BlankWidth = BlankWidth;
        if (Contour != default)
            block.Trim = new TextTrim(Contour, ContourWidth * unit);
    }
}
