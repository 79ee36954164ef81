/*
 * Turns note names into semitone numbers and frequencies, and rejects names it cannot read.
 */
namespace Marrowick.Content;

/// <summary>Notes by name: A4, F#5, Bb3.</summary>
internal static class Pitch
{
    /// <summary>
    /// The index of a letter is its semitone above C; spaces hold the places of the black keys.
    /// </summary>
    private const string Scale = "C D EF G A B";

    /// <summary>Semitones; C4 is 60.</summary>
    public static int NumberOf(string name)
    {
        var step = name.Length > 1 ? Scale.IndexOf(name[0]) : -1;
        var sharp = name.Length > 2 ? " b#".IndexOf(name[1]) : 0;
        if (step < 0 || name[0] == ' ' || sharp < 0 || name.Length > 3 || !char.IsAsciiDigit(name[^1]))
            throw new FormatException($"\"{name}\" is no note.");
        // A4 gives 12 * 5 + 9 = 69, and Bb3 gives 12 * 4 + 11 - 1 = 58.
        return 12 * (name[^1] - '0' + 1) + step + sharp switch { 1 => -1, 2 => 1, _ => 0 };
    }

    /// <summary>Hz; A4 is 440.</summary>
    public static double FrequencyOf(string name) => 440 * RatioOf(NumberOf(name) - 69);

    public static double RatioOf(double semitones) => Math.Pow(2, semitones / 12);
}
