using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A letter of a text that was laid out.</summary>
internal record struct PlacedLetter
{
    public int Glyph;
    public float Size;
    public float Advance;

    /// <summary>Where the pen stood: on the baseline, at its left.</summary>
    public Vector2 Pen;

    public int Line;
    public bool IsShown;
    public bool IsSprite;
}
