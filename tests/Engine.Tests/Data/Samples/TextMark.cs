/*
 * A value that travels as text: ToString writes name and number with a colon between, and TryParse
 * takes them apart again.
 */
using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Engine.Tests;

/// <summary>Value that is serialized as text.</summary>
internal readonly struct TextMark(string name, int number) : IParsable<TextMark>
{
    public override string ToString() => $"{name}:{number}";

    public static TextMark Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var mark) ? mark : throw new FormatException(text);

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out TextMark mark)
    {
        var parts = text?.Split(':') ?? [];
        // The single & evaluates both sides, so number is assigned for the next line. "a:7" gives
        // a and 7; "a:b:7" has three parts and is refused.
        var isMark = parts.Length == 2 & int.TryParse(parts.Last(), provider, out var number);
        mark = isMark ? new TextMark(parts[0], number) : default;
        return isMark;
    }
}
