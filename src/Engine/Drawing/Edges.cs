namespace Marrowick.Engine;

/// <summary>Widths of the four sides of a rectangle.</summary>
public record struct Edges
{
    public float Left;
    public float Bottom;
    public float Right;
    public float Top;

    public Edges(float left, float bottom, float right, float top)
    {
        Left = left;
        Bottom = bottom;
        Right = right;
        Top = top;
    }
}
