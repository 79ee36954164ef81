using System.Globalization;

namespace Marrowick.Engine;

/// <summary>Reads and writes a few numbers as a string such as "1 2.5 0".</summary>
internal static class NumberRow
{
    public static string Write(params ReadOnlySpan<float> numbers)
    {
        var parts = new string[numbers.Length];
        for (var i = 0; i < parts.Length; i++)
            parts[i] = numbers[i].ToString(CultureInfo.InvariantCulture);
        return string.Join(' ', parts);
    }

    /// <summary>Returns null unless the string contains exactly this many numbers.</summary>
    public static float[]? Read(ReadOnlySpan<char> text, int count)
    {
        var numbers = new float[count];
        var read = 0;
        foreach (var part in text.Split(' '))
        {
            if (read == count || !float.TryParse(text[part], CultureInfo.InvariantCulture, out numbers[read++]))
                return null;
        }
        return read == count ? numbers : null;
    }
}
