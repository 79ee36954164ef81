/*
 * Checks the tokenizer that describes a JSON text as a flat list of tokens, and the printer that
 * lays such a text out. A token holds no text of its own, only a type, a number of children and a
 * place in the source, so its methods need the source or the list handed back to them. Tokens
 * stand in the order of the text, parents before children.
 */
using System.Text;

namespace Marrowick.Game.Tests;

public class JSONTokenizerTests
{
    /// <summary>
    /// Expected tokens read type, children, start and length. In the third case the key a is
    /// STRING0:2+1, since quotes are not counted, and the object has one child because a pair
    /// counts once. Missing and trailing commas and leading zeros pass, but a leading comma does
    /// not. Null stands for a malformed text.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData(" \t ", "")]
    [InlineData("""{"a":[1,true]}""", "OBJECT1:0+14 STRING0:2+1 ARRAY2:5+8 NUMBER0:6+1 TRUE0:8+4")]
    [InlineData("[1 2]", "ARRAY2:0+5 NUMBER0:1+1 NUMBER0:3+1")]
    [InlineData("[null,]", "ARRAY1:0+7 NULL0:1+4")]
    [InlineData("[-0.5e+3, 007]", "ARRAY2:0+14 NUMBER0:1+7 NUMBER0:10+3")]
    [InlineData("""["a\"b", "\\"]""", """ARRAY2:0+14 STRING0:2+4 STRING0:10+2""")]
    [InlineData("[,1]", null)]
    [InlineData("[1", null)]
    [InlineData("""{"a" 1}""", null)]
    [InlineData("""{"a":}""", null)]
    [InlineData("""{1:2}""", null)]
    [InlineData("1.", null)]
    [InlineData(".5", null)]
    [InlineData("-", null)]
    [InlineData("truex", null)]
    [InlineData("\"open\\\"", null)]
    public void A_text_becomes_tokens_that_point_into_it(string json, string? expected)
    {
        var tokens = new List<JSONTokenizer.Token>();
        var isWellFormed = JSONTokenizer.Tokenize(json, tokens);
        Assert.Equal(expected is not null, isWellFormed);
        if (expected is not null)
            Assert.Equal(expected, string.Join(' ', tokens.Select(
                t => $"{t.tokenType}{t.numChildren}:{t.valueStartChar}+{t.valueNumChars}")));
    }

    /// <summary>
    /// A stack overflow cannot be caught in .NET and would end the whole test run, so the depth has
    /// to be refused with false.
    /// </summary>
    [Fact]
    public void Endless_brackets_are_malformed_and_no_crash() =>
        Assert.False(JSONTokenizer.Tokenize(new string('[', 5_000_000), []));

    [Fact]
    public void A_whole_subtree_can_be_skipped()
    {
        var tokens = new List<JSONTokenizer.Token>();
        JSONTokenizer.Tokenize("""[{"a":{"b":[1,2]},"c":3},4]""", tokens);
        // The list has eleven tokens. Skipping the object at index 1 passes its eight descendants
        // and gives 10, the index of the number 4; skipping the outer array gives 11, the end.
        Assert.Equal(tokens.Count - 1, tokens[1].SkipInList(tokens, 1));
        Assert.Equal(tokens.Count, tokens[0].SkipInList(tokens, 0));
    }

    [Theory]
    [InlineData(@"a\""b\\\/\n", "a\"b\\/\n")]
    [InlineData(@"\u0041\u00e9", "Aé")]
    [InlineData(@"\ud83c\udf70", "🍰")]
    [InlineData(@"x\u0000y", "xy")]
    [InlineData(@"\u41", "A")]
    [InlineData(@"\uZ041", "041")]
    [InlineData(@"end\", "end")]
    public void Escapes_are_decoded_and_broken_ones_left_out(string raw, string expected)
    {
        var token = new JSONTokenizer.Token(JSONTokenizer.TokenType.STRING, 0, 1, raw.Length);
        // The builder arrives with text in it, which must not show up in the result.
        Assert.Equal(expected, token.AsUnescapedString($"\"{raw}\"", new StringBuilder("rest")));
    }

    [Fact]
    public void Compact_text_is_laid_out_for_readers()
    {
        // The key holds a colon, a comma and an escaped backslash before its closing quote, none
        // of which may be taken for structure. The empty object's inner line consists of
        // indentation only, so trimming trailing spaces here breaks the test.
        const string Compact = """{"a":1,"b:,\\":[2,{}]}""";
        Assert.Equal(
            """
            {
                "a": 1,
                "b:,\\": [
                    2,
                    {
                        
                    }
                ]
            }
            """,
            JsonPrettyPrinter.Prettify(Compact));
        Assert.Equal("""{"a": 1, "b:,\\": [2, {}]}""", JsonPrettyPrinter.WordWrap(Compact));
    }
}
