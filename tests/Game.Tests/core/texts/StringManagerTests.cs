/*
 * Checks how StringManager finds texts and fills in their placeholders. Texts come from two
 * layers, the built-in ones of the selected language and the server's document on top, and a
 * missing text is shown as its key with question marks. The tests use the few built-in entries of
 * the test setup, such as Greeting.
 */
namespace Marrowick.Game.Tests;

public sealed class StringManagerTests : GameTest
{
    private static StringManager Texts => StringManager.Instance;

    [Theory]
    [InlineData("[2] and [1]", "B and A")]
    [InlineData("[0] [3] [] [x] [-1]", "??? ??? ??? ??? ???")]
    [InlineData("open [12", "open ???")]
    [InlineData(@"\[1] [1]\", "[1] A")]
    public void Placeholders_take_their_values(string text, string expected) =>
        Assert.Equal(expected, Texts.AddPlaceholderValues(text, default, ["A", "B"]));

    [Fact]
    public void Other_marks_leave_the_ordinary_placeholders_alone() => Assert.Equal(
        "[1] red",
        Texts.AddPlaceholderValues("[1] {1}", new StringManager.PlaceholderParser('{', '}'), ["red"]));

    [Fact]
    public void A_missing_text_is_seen_at_once()
    {
        Assert.Equal("No:Such=???", Texts.GetString("No:Such"));
        Assert.Equal("\"\"=???", Texts.GetString(""));
        Assert.Equal("null=???", Texts.GetString(null));
        Assert.Equal("", Texts.GetStringOrEmpty("No:Such"));
        Assert.False(Texts.HasString("#"));
    }

    [Fact]
    public void The_servers_texts_lie_over_the_built_in_ones()
    {
        // A line is split at its first equals sign, so Rule keeps "a=b". The backslash and n
        // become a line break, the carriage return is dropped, and a line without an equals sign
        // is ignored.
        Texts.ReadStringsFromKeyValueDoc("Soup=Broth\nno entry\nRule=a=b\\nc\r\n", reset: true);

        Assert.Equal("Broth", Texts.GetString("Soup"));
        Assert.Equal("a=b\nc", Texts.GetString("Rule"));
        Assert.Equal("Tea", Texts.GetString("Only:English", removeHTMLTags: true));
    }

    [Fact]
    public void Built_in_texts_follow_a_change_of_the_language()
    {
        Assert.Equal("Hello, Ann!", Texts.GetString("Greeting", ["Ann"]));

        LocalSaveManager.Instance.SelectedLanguage = "fr";
        // The texts are read again after the language was set. French has no entry for
        // Only:English, and English does not step in.
        Texts.ReadStringsFromKeyValueDoc("", reset: true);

        Assert.Equal("Bonjour, Ann !", Texts.GetString("Greeting", ["Ann"]));
        Assert.Equal("Only:English=???", Texts.GetString("Only:English"));
    }
}
