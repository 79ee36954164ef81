/*
 * The compiler turns an interpolated string passed to FormatNumbers into calls on this handler,
 * which groups the digits of numbers in the selected language and leaves text unchanged.
 */
using System.Runtime.CompilerServices;

namespace Marrowick.Game;

/// <summary>Receives the parts of an interpolated string for <see cref="StringUtils.FormatNumbers"/>.</summary>
[InterpolatedStringHandler]
public ref struct NumberTextHandler(int literalLength, int formattedCount)
{
    private DefaultInterpolatedStringHandler m_Text = new(literalLength, formattedCount, StringUtils.NumberFormat);

    public void AppendLiteral(string text) => m_Text.AppendLiteral(text);

    public void AppendFormatted(string? text) => m_Text.AppendFormatted(text);

    /// <summary>
    /// Also takes int values, which widen to long.
    /// </summary>
    public void AppendFormatted(long number) => m_Text.AppendFormatted(number, "N0");

    internal string Take() => m_Text.ToStringAndClear();
}
