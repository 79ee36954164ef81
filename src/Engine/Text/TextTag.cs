/*
 * Maps the name of each tag to a rule that reads its value. TextScript finds the tag and calls its
 * rule with a copy of the current style. The rule changes that copy or writes into the script, and
 * returns false for a value it can't read; the copy is then dropped and the tag appears as text.
 */
using System.Globalization;

namespace Marrowick.Engine;

/// <summary>
/// A tag in angle brackets, such as <c>&lt;size=120%&gt;</c>. Names ignore case; values can be quoted.
/// </summary>
/// <param name="HasEnd">True when it needs an end tag; others insert something.</param>
internal sealed record TextTag(string Name, bool HasEnd, TagRule Apply)
{
    /// <summary>
    /// For b and i the assignment is also the result, so a tag with a value, such as b=1, is
    /// refused.
    /// </summary>
    private static readonly TextTag[] s_All =
    [
        new("b", true, static (_, value, ref style) => style.IsBold = value.IsEmpty),
        new("i", true, static (_, value, ref style) => style.IsSlanted = value.IsEmpty),
        new("color", true, ReadColour),
        new("size", true, ReadSize),
        new("voffset", true, ReadRise),
        new("link", true, static (script, value, ref style) =>
        {
            style.Link = script.AddLink(value);
            return true;
        }),
        new("br", false, static (script, _, ref _) =>
        {
            script.Write('\n');
            return true;
        }),
        new("sprite", false, static (script, value, ref _) =>
        {
            // An unknown name still counts as read, so the tag vanishes rather than showing as
            // text.
            script.WriteSprite(value);
            return true;
        }),
    ];

    /// <summary>
    /// ReadColour looks up spans without making a string, which works only with a comparer that
    /// supports them, as this one does.
    /// </summary>
    private static readonly Dictionary<string, Colour> s_Colours = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = Colour.Black,
        ["white"] = Colour.White,
        ["grey"] = new Colour(0.5f, 0.5f, 0.5f),
        ["red"] = new Colour(1, 0, 0),
        ["green"] = new Colour(0, 0.5f, 0),
        ["blue"] = new Colour(0, 0, 1),
        ["cyan"] = new Colour(0, 1, 1),
        ["yellow"] = new Colour(1, 1, 0),
        ["orange"] = new Colour(1, 0.5f, 0),
        ["purple"] = new Colour(0.63f, 0.13f, 0.94f),
    };

    /// <summary>
    /// Returns the shared instance, as TextScript pairs an end tag with its open tag by reference.
    /// </summary>
    public static TextTag? Find(ReadOnlySpan<char> name)
    {
        foreach (var tag in s_All)
        {
            if (name.Equals(tag.Name, StringComparison.OrdinalIgnoreCase))
                return tag;
        }
        return null;
    }

    private static bool ReadColour(TextScript script, ReadOnlySpan<char> value, ref LetterStyle style)
    {
        if (!Colour.TryParse(value, out var colour)
            && !s_Colours.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(value, out colour))
            return false;
        style.Colour = colour;
        return true;
    }

    /// <summary>Reads an absolute size ("30"), a difference ("+6", "-6") or a percentage ("120%").</summary>
    private static bool ReadSize(TextScript script, ReadOnlySpan<char> value, ref LetterStyle style)
    {
        var isShare = value.EndsWith('%');
        // The number format "+#;-#" writes 0 as "+".
        if (!TryRead(isShare ? value[..^1] : value, out var number) && value is not "+")
            return false;
        // An empty value was refused above, so there is a first character.
        var isRelative = value[0] is '+' or '-';
        // "30" gives a share of 0 and 30 more, "+6" a share of 1 and 6 more, "120%" a share of 1.2
        // and 0 more. Both fields are overwritten, so nested sizes don't add up.
        style.SizeShare = isShare ? number / 100 : isRelative ? 1 : 0;
        style.MoreSize = isShare ? 0 : number;
        return true;
    }

    /// <summary>Reads a fraction of the letter's own size, such as "0.4em".</summary>
    private static bool ReadRise(TextScript script, ReadOnlySpan<char> value, ref LetterStyle style) =>
        value.EndsWith("em", StringComparison.OrdinalIgnoreCase) && TryRead(value[..^2], out style.Rise);

    /// <summary>
    /// The finite check refuses "NaN" and "Infinity", which float.TryParse accepts whatever the
    /// number styles.
    /// </summary>
    private static bool TryRead(ReadOnlySpan<char> value, out float number) =>
        float.TryParse(value, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint,
            CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
}
