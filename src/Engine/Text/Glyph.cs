using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>A letter of a <see cref="Font"/>. Lengths are shares of the font size, from the pen on.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Glyph
{
    public char Letter;

    /// <summary>How far the pen goes on.</summary>
    public float Advance;

    /// <summary>What is inked; empty for a blank.</summary>
    public Rect Shape;

    /// <summary>
    /// Where the lower left corner of the shape lies on the sheet, in its pixels, all storeys counted from the lowest
    /// up.
    /// </summary>
    public Vector2 SheetPlace;
}
