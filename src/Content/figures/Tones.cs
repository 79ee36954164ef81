using System.Globalization;

namespace Marrowick.Content;

/// <summary>Colours of a cloth from its deepest fold to its brightest edge.</summary>
internal readonly record struct Tones(string Dark, string Light)
{
    /// <summary>Returns the tone whose brightness within this range matches that of the given colour.</summary>
    public string Take(string colour)
    {
        var (from, to, given) = (Read(Dark), Read(Light), Read(colour));
        // Perceived brightness of the colour.
        var share = (0.3f * given.R + 0.59f * given.G + 0.11f * given.B) / 255;
        // Most cloth is neither black nor white, so the middle range is stretched.
        share = Math.Clamp((share - 0.2f) / 0.7f, 0, 1);
        return $"#{Mix(from.R, to.R):X2}{Mix(from.G, to.G):X2}{Mix(from.B, to.B):X2}";

        int Mix(int low, int high) => (int)MathF.Round(low + (high - low) * share);
    }

    private static (int R, int G, int B) Read(string colour) => (Part(colour, 1), Part(colour, 3), Part(colour, 5));

    private static int Part(string colour, int start) =>
        int.Parse(colour.AsSpan(start, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
