using System.Globalization;

namespace Marrowick.Engine;

/// <summary>A few numbers as one text, "1 2.5 0".</summary>
internal static class NumberRow
{
    public static string Write(params ReadOnlySpan<float> numbers)
    {
        var parts = new string[numbers.Length];
        for (var i = 0; i < parts.Length; i++)
            parts[i] = numbers[i].ToString(CultureInfo.InvariantCulture);
        return string.Join(' ', parts);
    }

    /// <summary>Null unless the text holds exactly that many numbers.</summary>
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
