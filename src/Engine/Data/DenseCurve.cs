/*
 * Converts a curve to and from one row of numbers separated by spaces, where TryParse and ToString
 * must keep the same order per key: time, value, incoming slope, outgoing slope.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Marrowick.Engine;

/// <summary>
/// A curve that is stored as one string with four numbers per key, which loads many times faster when there are
/// thousands of keys.
/// </summary>
public readonly record struct DenseCurve(Curve Curve) : IParsable<DenseCurve>
{
    private const int KeySize = 4;

    public static implicit operator DenseCurve(Curve curve) => new(curve);

    public static DenseCurve Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var curve) ? curve : throw new FormatException($"\"{text}\" is no curve.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out DenseCurve result)
    {
        result = default;
        // "0 0 1 1 1 1 0 0" has 7 spaces, so 8 numbers are asked for, which make two keys.
        if (text is null || NumberRow.Read(text, text.AsSpan().Count(' ') + 1) is not { } numbers
            || numbers.Length % KeySize != 0)
            return false;
        var keys = new CurveKey[numbers.Length / KeySize];
        for (var i = 0; i < keys.Length; i++)
        {
            var key = numbers.AsSpan(i * KeySize, KeySize);
            keys[i] = new CurveKey(key[0], key[1], key[2], key[3]);
        }
        result = new Curve(keys);
        return true;
    }

    /// <summary>
    /// The default value has no Curve, so it counts as one without keys.
    /// </summary>
    public float At(float time) => Curve?.At(time) ?? 0;

    /// <summary>
    /// Keeps six significant digits, so 0.12345678 is stored as 0.123457.
    /// </summary>
    public override string ToString() => string.Join(' ', (Curve?.Keys ?? [])
        .SelectMany(key => new[] { key.Time, key.Value, key.SlopeIn, key.SlopeOut })
        .Select(number => number.ToString("G6", CultureInfo.InvariantCulture)));
}
