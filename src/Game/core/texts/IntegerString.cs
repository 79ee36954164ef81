/*
 * Builds the formatted strings for a whole range at once, on the first ToString(int), and then
 * serves them by index. SetFormat and SetRange discard the array only when a value really changes,
 * so repeated calls with the same settings cost nothing.
 */
using System.Globalization;

namespace Marrowick.Game;

/// <summary>Caches the strings of a range of integers for labels.</summary>
public sealed class IntegerString
{
    private int m_Min;
    private int m_Max;
    private string m_Format;

    /// <summary>Null until the first string is requested after a change.</summary>
    private string[]? m_IntegerTexts;

    public IntegerString(int min = 0, int max = 100, string format = "{0}")
    {
        m_Min = min;
        m_Max = max;
        m_Format = format;
    }

    public void SetFormat(string format)
    {
        if (format == m_Format)
            return;
        m_Format = format;
        m_IntegerTexts = null;
    }

    public void SetRange(int min, int max)
    {
        if (min > max)
            throw new InvalidOperationException($"Expected min {min} is less or equal to max {max}");
        if (min == m_Min && max == m_Max)
            return;
        m_Min = min;
        m_Max = max;
        m_IntegerTexts = null;
    }

    /// <summary>Clamps numbers outside the range.</summary>
    public string ToString(int number)
    {
        // Both ends are included: a range of 5 to 8 makes 4 strings.
        m_IntegerTexts ??= [.. Enumerable.Range(m_Min, m_Max - m_Min + 1)
            .Select(value => string.Format(CultureInfo.InvariantCulture, m_Format, value))];
        // The array starts at the minimum: in a range of 5 to 8, 10 is clamped to 8 and reads
        // index 3.
        return m_IntegerTexts[Math.Clamp(number, m_Min, m_Max) - m_Min];
    }

    public override string ToString() => $"IntegerString({m_Min} to {m_Max}, \"{m_Format}\")";
}
