/*
 * Checks the text helpers that need no running engine: names for code, digits between marks, and
 * numbers with the separators of a language. Most cases are pairs of input and expected text,
 * chosen at the borders of a rule.
 */
namespace Marrowick.Game.Tests;

public sealed class StringUtilsTests
{
    [Theory]
    [InlineData("Load.Level", 127, "Load.Level")]
    [InlineData("Load Level!", 127, "Load_Level_")]
    [InlineData("9a.9b", 127, "_9a._9b")]
    [InlineData(".a..b.", 127, "_a._b_")]
    [InlineData("ab.cd", 3, "ab_")]
    [InlineData("ab.9", 4, "ab._")]
    [InlineData("abc", 0, "")]
    public void A_text_becomes_a_name_that_code_could_bear(string text, int maxLength, string expected) =>
        Assert.Equal(expected, StringUtils.ToNamespace(text, maxLength));

    [Theory]
    [InlineData("a[12]b", 1, 12)]
    [InlineData("a[]b", 1, null)]
    [InlineData("a[1x]", 1, null)]
    [InlineData("a[-1]", 1, null)]
    [InlineData("a[99999999999]", 1, null)]
    [InlineData("a[12]b", 0, null)]
    [InlineData("a[12", 1, null)]
    [InlineData("]a[12]", 2, null)]
    public void Digits_are_read_between_their_marks(string text, int start, int? expected)
    {
        Assert.Equal(expected is not null, StringUtils.TryParseDigitsBetween(text, out var number, '[', ']', start));
        Assert.Equal(expected ?? 0, number);
    }

    [Theory]
    [InlineData(1234.5, 2, true, "1,234.5")]
    [InlineData(1234.5, 2, false, "1,234.50")]
    [InlineData(100, 1, true, "100")]
    [InlineData(100, 0, true, "100")]
    [InlineData(0.001, 2, true, "0")]
    public void A_number_loses_only_zeros_behind_the_point(double number, int places, bool trim, string expected) =>
        Assert.Equal(expected, StringUtils.FormatNumber(number, places, trim));

    [Theory]
    [InlineData("en", "1,234.5%")]
    [InlineData("de", "1.234,5\u202F%")]
    [InlineData("fr", "1\u202F234,5\u202F%")]
    [InlineData("it", "1.234,5%")]
    public void Each_language_has_its_separators(string language, string expected)
    {
        var format = StringUtils.GetNumberFormat(language);
        // The percent symbol brings its own narrow space where the language wants one, so callers
        // append it directly.
        Assert.Equal(expected, 1234.5.ToString("N1", format) + format.PercentSymbol);
    }

    [Fact]
    public void All_numbers_of_a_text_have_separators() =>
        Assert.Equal("1,234/17,465 coins", StringUtils.FormatNumbers($"{1234}/{17_465L} {"coins"}"));

    [Fact]
    public void A_label_shows_the_nearest_number_of_its_range()
    {
        var percent = new IntegerString(0, 100, "{0}%");
        Assert.Equal(["0%", "42%", "100%"], ((int[])[-5, 42, 150]).Select(percent.ToString));
        // 42 was shown as it is before; the new range must win over that earlier text.
        percent.SetRange(40, 41);
        Assert.Equal("41%", percent.ToString(42));
        Assert.Throws<InvalidOperationException>(() => percent.SetRange(2, 1));
    }
}
