/*
 * Looks for the first key beyond the share and mixes it with the key before; outside the keys, the
 * nearest end colour holds.
 */
namespace Marrowick.Engine;

/// <summary>A colour gradient, with keys sorted by position.</summary>
public sealed class ColourRow
{
    public ColourKey[] Keys = [];

    public ColourRow() { }

    public ColourRow(params ColourKey[] keys) => Keys = keys;

    /// <summary>Returns white without keys.</summary>
    public Colour At(float share)
    {
        if (Keys.Length == 0)
            return Colour.White;
        for (var i = 0; i < Keys.Length; i++)
        {
            if (Keys[i].Share <= share)
                continue;
            if (i == 0)
                return Keys[0].Colour;
            var (a, b) = (Keys[i - 1], Keys[i]);
            // Here a.Share <= share < b.Share, so the divisor is above 0. Keys at 0.2 and 0.6 with
            // share 0.3 give 0.25.
            return Colour.Mix(a.Colour, b.Colour, (share - a.Share) / (b.Share - a.Share));
        }
        return Keys[^1].Colour;
    }
}
