namespace Marrowick.Engine;

public record struct ColourKey
{
    /// <summary>0 at the start, 1 at the end.</summary>
    public float Share;

    public Colour Colour;

    public ColourKey(float share, Colour colour)
    {
        Share = share;
        Colour = colour;
    }
}
