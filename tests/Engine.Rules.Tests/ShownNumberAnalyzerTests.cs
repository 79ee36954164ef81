/*
 * Checks where ShownNumberAnalyzer reports a number that is turned into text for the player
 * without regard to language. Each statement is pasted into Shop.Show, next to small declarations
 * of Label, StringManager and Localize, and compiled through Snippet.
 */
namespace Marrowick.Engine.Rules.Tests;

public class ShownNumberAnalyzerTests
{
    /// <summary>
    /// The same interpolation is reported as a value but not as the id of a text, which is a key
    /// and not shown. The split into coins / 60 and coins % 60 passes as well.
    /// </summary>
    [Theory]
    [InlineData("""label.Text = $"{coins}/12";""", true)]
    [InlineData("""label.Text = empty ? "" : coins.ToString();""", true)]
    [InlineData("""label.Text = "x" + coins;""", true)]
    [InlineData("""texts.GetString("Shop:Price", [$"{coins}"]);""", true)]
    [InlineData("""Write(label, $"{coins}");""", true)]
    [InlineData("""label.Localize("Shop:Price", [$"{coins}"]);""", true)]
    [InlineData("""label.Localize($"Level:{coins}", ["Nell"]);""", false)]
    [InlineData("""texts.GetString($"Level:{coins}", ["Nell"]);""", false)]
    [InlineData("""label.Text = texts.GetString($"Level:{coins}", []);""", false)]
    [InlineData("""label.Text = $"{coins / 60}:{coins % 60:D2}";""", false)]
    [InlineData("""label.Text = Format(coins) + $"{name}";""", false)]
    public async Task Players_read_numbers_in_their_language(string statement, bool isReported)
    {
        var found = await Snippet.Diagnose(
            $$"""
            public sealed class Label { public string Text { get; set; } = ""; }
            public sealed class StringManager { public string GetString(string id, string[] values) => id; }
            public static class LabelExtensions
            {
                public static void Localize(this Label label, string id, string[] values) { }
            }
            public static class Shop
            {
                public static void Show(Label label, StringManager texts, int coins, bool empty, string name)
                {
                    {{statement}}
                }
                private static string Format(int number) => "";
                private static void Write(Label label, string text) { }
            }
            """,
            new ShownNumberAnalyzer());
        // The whole list of ids is compared, so a compiler warning in the snippet fails the test
        // too.
        Assert.Equal(isReported ? ["MW0003"] : [], found.Select(static diagnostic => diagnostic.Id));
    }
}
