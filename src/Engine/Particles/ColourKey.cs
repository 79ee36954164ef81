/*
 * Holds one stop of a gradient; ColourRow.At mixes neighbouring stops by their Share.
 */
namespace Marrowick.Engine;

public record struct ColourKey
{
    /// <summary>Position from 0 to 1.</summary>
    public float Share;

    public Colour Colour;

    public ColourKey(float share, Colour colour)
    {
        Share = share;
        Colour = colour;
    }
}
