using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Text style. Sizes are drawing pixels.</summary>
/// <param name="Contour">Colour of the outline; clear for none.</param>
/// <param name="ContourWidth">Width of the outline.</param>
internal sealed record TextStyle(
    float Size, Font Font, Colour Colour, HorizontalAlignment Side, Colour Contour = default, float ContourWidth = 3)
{
    /// <summary>Subject of a window.</summary>
    public static TextStyle Headline { get; } = new(30, Fonts.Strong, Palette.Ink, HorizontalAlignment.Centre);

    /// <summary>Heading of a group.</summary>
    public static TextStyle Caption { get; } = new(22, Fonts.Strong, Palette.Plum, HorizontalAlignment.Left);

    public static TextStyle Number { get; } = new(26, Fonts.Strong, Palette.Ink, HorizontalAlignment.Centre);

    public static TextStyle Body { get; } = new(26, Fonts.Text, Palette.Ink, HorizontalAlignment.Centre);

    /// <summary>Smallest size allowed.</summary>
    public static TextStyle Small { get; } = new(18, Fonts.Text, Palette.Ink, HorizontalAlignment.Left);

    /// <summary>White number on pills and badges.</summary>
    public static TextStyle Count { get; } = new(18, Fonts.Strong, Palette.White, HorizontalAlignment.Centre);

    /// <summary>Word spacing, as a factor.</summary>
    public float BlankWidth { get; init; } = 1;

    public static TextStyle On(Tone tone, float size) =>
        new(size, Fonts.Strong, tone.Text, HorizontalAlignment.Centre, tone.Contour);

    /// <summary>Title style for plates and ribbons.</summary>
    public static TextStyle TitleOn(Tone tone, float size) => On(tone, size) with { ContourWidth = 4 };

    public TextStyle In(Colour colour) => this with { Colour = colour };

    public TextStyle Left => this with { Side = HorizontalAlignment.Left };

    public TextStyle Centred => this with { Side = HorizontalAlignment.Centre };

    public TextStyle Right => this with { Side = HorizontalAlignment.Right };

    /// <param name="unit">Units of the text block per drawing pixel.</param>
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
