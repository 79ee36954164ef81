/*
 * Reads typed values out of a step's string parameters without throwing on bad text. Text does the
 * lookup for the other methods, which turn a missing or unreadable value into null or into the
 * fallback passed by the caller.
 */
using System.Globalization;
using System.Numerics;

namespace Marrowick.Game;

/// <summary>Parses step parameters, all of which are strings.</summary>
internal static class StepParams
{
    /// <summary>
    /// Null parameters and an absent name both give null, which the TryParse calls below treat as a
    /// failure.
    /// </summary>
    public static string? Text(IReadOnlyDictionary<string, string>? stepParams, string name) =>
        stepParams?.GetValueOrDefault(name);

    /// <summary>
    /// Has three results: "false" gives false, while a missing or unreadable text gives null, so
    /// callers can leave a setting untouched.
    /// </summary>
    public static bool? Flag(IReadOnlyDictionary<string, string>? stepParams, string name) =>
        bool.TryParse(Text(stepParams, name), out var value) ? value : null;

    /// <summary>
    /// The invariant culture makes "1.5" mean one and a half in whatever language the device runs.
    /// </summary>
    public static float Number(IReadOnlyDictionary<string, string>? stepParams, string name, float otherwise) =>
        float.TryParse(Text(stepParams, name), CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    /// <summary>
    /// Text with a fraction, such as "1.5", is not a whole number and gives the fallback.
    /// </summary>
    public static int Whole(IReadOnlyDictionary<string, string>? stepParams, string name, int otherwise) =>
        int.TryParse(Text(stepParams, name), CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    /// <summary>Parses a pair such as "1.5,2". Returns the fallback for anything else.</summary>
    public static Vector2 Pair(IReadOnlyDictionary<string, string>? stepParams, string name, Vector2 otherwise) =>
        Text(stepParams, name)?.Split(',') is [var x, var y]
        && float.TryParse(x, CultureInfo.InvariantCulture, out var first)
        && float.TryParse(y, CultureInfo.InvariantCulture, out var second)
            ? new Vector2(first, second)
            : otherwise;
}
