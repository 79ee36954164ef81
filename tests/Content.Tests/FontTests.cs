/*
 * Measures text in both fonts at size 1000, so that differences in spacing become large, plain
 * numbers.
 */
using Marrowick.Engine;

namespace Marrowick.Content.Tests;

public class FontTests : ContentTest
{
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789"
        + "àâæçéèêëîïôœùûüÿÀÂÆÇÉÈÊËÎÏÔŒÙÛÜŸìòÌÒäöüßÄÖÜáíñóúÁÍÑÓÚ¿¡ºª"
        + ".,;:!?…-–—'\"‘’“”„‚«»‹›()[]/%&+×=*#@€$£°•\u00A0\u202F";

    [Theory]
    [InlineData("Fonts/Strong")]
    [InlineData("Fonts/Text")]
    public void The_fonts_hold_all_letters_of_the_games_languages(string name)
    {
        var font = Host.Bundles.BuiltIn.Load<Font>(name);
        var block = new TextBlock { Font = font, Size = 1000, HasTags = false };

        // A missing glyph logs an error, which fails the test.
        Assert.All(Letters, letter => Assert.True(block.Measure(letter.ToString()).X > 100));
        // Kerning has to pull A and V together by more than 100.
        Assert.True(block.Measure("AV").X < block.Measure("A").X + block.Measure("V").X - 100);
        // The space before V may differ by at most 10 from the one between two n, so kerning must
        // not swallow it.
        Assert.Equal(GapBetween("n", "n"), GapBetween("n", "V"), 10f);

        // Taking away both sides leaves the width of the space with its kerning.
        float GapBetween(string left, string right) =>
            block.Measure($"{left} {right}").X - block.Measure(left).X - block.Measure(right).X;
    }
}
