using System.Globalization;

namespace Marrowick.Content;

/// <summary>Colours of a cloth from its deepest fold to its brightest edge.</summary>
internal readonly record struct Tones(string Dark, string Light)
{
    /// <summary>Returns the tone whose brightness within this range matches that of the given colour.</summary>
    public string Take(string colour)
    {
        // Most cloth is neither black nor white, so the middle range is stretched.
        var share = Math.Clamp((BrightnessOf(colour) - 0.2f) / 0.7f, 0, 1);
        return Mix(Dark, Light, share);
    }

    /// <summary>Returns a shade of the colour that is as much darker or lighter as one of another colour.</summary>
    public static string Shade(string colour, string other, string shadeOfOther)
    {
        var (usual, shade) = (BrightnessOf(other), BrightnessOf(shadeOfOther));
        return shade < usual
            ? Mix("#000000", colour, shade / usual)
            : Mix(colour, "#FFFFFF", (shade - usual) / (1 - usual));
    }

    private static string Mix(string low, string high, float share)
    {
        var (from, to) = (Read(low), Read(high));
        return $"#{Between(from.R, to.R):X2}{Between(from.G, to.G):X2}{Between(from.B, to.B):X2}";

        int Between(int start, int end) => (int)MathF.Round(start + (end - start) * share);
    }

    /// <summary>Perceived brightness, from 0 to 1.</summary>
    private static float BrightnessOf(string colour)
    {
        var (red, green, blue) = Read(colour);
        return (0.3f * red + 0.59f * green + 0.11f * blue) / 255;
    }

    private static (int R, int G, int B) Read(string colour) => (Part(colour, 1), Part(colour, 3), Part(colour, 5));

    private static int Part(string colour, int start) =>
        int.Parse(colour.AsSpan(start, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
