using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A letter after layout.</summary>
internal record struct PlacedLetter
{
    public int Glyph;
    public float Size;
    public float Advance;

    /// <summary>Position of its left end on the baseline.</summary>
    public Vector2 Pen;

    public int Line;
    public bool IsShown;
    public bool IsSprite;
}
