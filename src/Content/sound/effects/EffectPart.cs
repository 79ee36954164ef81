using System.Globalization;

namespace Marrowick.Content;

/// <summary>Layer of an effect.</summary>
/// <param name="Kind">Type of sound source.</param>
/// <param name="Words">Parameters, whose meaning depends on the kind.</param>
/// <param name="Level">Decibels.</param>
/// <param name="Start">Seconds.</param>
internal sealed record EffectPart(string Kind, string[] Words, double Level, double Start)
{
    public static EffectPart Read(string text)
    {
        var words = text.Split(' ');
        var start = words[^1][0] == '@' ? Number(words[^1][1..]) / 1000 : 0;
        var levelAt = words[^1][0] == '@' ? words.Length - 2 : words.Length - 1;
        return new EffectPart(words[0], words[1..levelAt], Number(words[levelAt]), start);
    }

    /// <summary>Converts a parameter in milliseconds to seconds.</summary>
    public double Time(int word) => Number(Words[word]) / 1000;

    /// <summary>Reads two times written as "2/80".</summary>
    public (double Rise, double Fall) Times(int word)
    {
        var times = Words[word].Split('/');
        return (Number(times[0]) / 1000, Number(times[1]) / 1000);
    }

    /// <summary>Start and end frequency in Hz, written as numbers or notes. A list has one for each take.</summary>
    public (double First, double Last) Slide(int take)
    {
        var choices = Words[0].Split(',');
        var ends = choices[take % choices.Length].Split('>');
        return (FrequencyOf(ends[0]), FrequencyOf(ends[^1]));
    }

    public static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    private static double FrequencyOf(string text) =>
        char.IsAsciiDigit(text[0]) ? Number(text) : Pitch.FrequencyOf(text);
}
