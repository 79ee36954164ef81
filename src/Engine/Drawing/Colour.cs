/*
 * Holds a colour as four floats for calculations, and converts it from and to hexadecimal text.
 * Both directions go through PackedColour, so text carries only 8 bits per channel. Parse and the
 * string overload of TryParse both end in the span overload, which alone decides what is valid.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Marrowick.Engine;

/// <summary>Red, green, blue and alpha, each from 0 to 1. Written as "#RRGGBB" or "#RRGGBBAA".</summary>
public record struct Colour : IParsable<Colour>
{
    public float R;
    public float G;
    public float B;
    public float A;

    public Colour(float r, float g, float b, float a = 1)
    {
        R = r;
        G = g;
        B = b;
        A = a;
    }

    public static Colour White => new(1, 1, 1);

    public static Colour Black => new(0, 0, 0);

    public static Colour Clear => default;

    public readonly Colour WithAlpha(float alpha) => this with { A = alpha };

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Interpolates: 0 returns the first colour, 1 the second.</summary>
    public static Colour Mix(Colour a, Colour b, float share) =>
        new(float.Lerp(a.R, b.R, share), float.Lerp(a.G, b.G, share), float.Lerp(a.B, b.B, share),
            float.Lerp(a.A, b.A, share));

    public static Colour Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var colour) ? colour : throw new FormatException($"\"{text}\" is no colour.");

    /// <summary>
    /// Null becomes an empty span, which fails the pattern below, so the result is false. The
    /// provider is ignored.
    /// </summary>
    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Colour result) =>
        TryParse(text.AsSpan(), out result);

    public static bool TryParse(ReadOnlySpan<char> text, out Colour result)
    {
        result = default;
        if (text is not ['#', .. { Length: 6 or 8 } digits]
            || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            return false;
        // Seven characters, "#" included, mean that alpha is missing, so opaque is appended:
        // "#FF8000" gives 0xFF8000, then 0xFF8000FF.
        if (text.Length == 7)
            value = value << 8 | 0xFF;
        result = new PackedColour((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    public override readonly string ToString()
    {
        PackedColour packed = this;
        var text = $"#{packed.R:X2}{packed.G:X2}{packed.B:X2}";
        // Full alpha is left out, because TryParse fills it in again.
        return packed.A == byte.MaxValue ? text : $"{text}{packed.A:X2}";
    }
}
