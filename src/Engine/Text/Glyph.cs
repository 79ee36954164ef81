using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// A letter of a <see cref="Font"/>. Lengths are fractions of the font size, relative to the pen position.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Glyph
{
    public char Letter;

    /// <summary>Distance to the next letter.</summary>
    public float Advance;

    /// <summary>Bounds of the ink; empty for a space.</summary>
    public Rect Shape;

    /// <summary>Lower left corner of the shape in the texture, in pixels. The channels are stacked upwards.</summary>
    public Vector2 SheetPlace;
}
