/*
 * Checks the AJson parser and its value conversions: which text is refused and with what message,
 * how values convert, and how members are looked up. Conversions do not throw for a value of
 * another kind but fall back to null, 0 or false, whereas malformed text and integer overflow
 * raise exceptions.
 */
namespace Marrowick.Game.Tests;

public sealed class AJsonTests
{
    /// <summary>
    /// The message names the token at which reading stopped. In [1e5] the number ends after 1,
    /// since exponents are not read, so the e is met where a comma should be.
    /// </summary>
    [Theory]
    [InlineData("", "Unexpected token type Eof")]
    [InlineData("5", "Unexpected token type Number")]
    [InlineData("{} {}", "Expected Eof got OpeningCurlyBracket")]
    [InlineData("{}x", "Expected Eof got Unknown")]
    [InlineData("[1,]", "Expected value, got ClosingSquareBracket")]
    [InlineData("{\"a\":1,}", "Expected String got ClosingCurlyBracket")]
    [InlineData("{1:2}", "Expected String got Number")]
    [InlineData("{\"a\" \"b\"}", "Expected Colon got String")]
    [InlineData("[1e5]", "Expected Comma got Unknown")]
    [InlineData("[-]", "Expected value, got Unknown")]
    [InlineData("[1.2.3]", "Expected value, got Unknown")]
    [InlineData("[truex]", "Expected Comma got Unknown")]
    [InlineData("[nul]", "Expected value, got Unknown")]
    [InlineData("[\"\\u00g0\"]", "Expected value, got Unknown")]
    [InlineData("[\"a\\", "Expected value, got Unknown")]
    [InlineData("{\"a\":[", "Expected value, got Eof")]
    public void Malformed_text_is_refused(string text, string reason) =>
        Assert.Equal(reason, Assert.Throws<InvalidJsonException>(() => AJson.ParseString(text)).Message);

    /// <summary>
    /// The depth has to be limited by the parser, because a real stack overflow would end the
    /// process and could not be caught.
    /// </summary>
    [Fact]
    public void Endless_nesting_is_malformed() =>
        Assert.Throws<InvalidJsonException>(() => AJson.ParseString(new string('[', 1_000_000)));

    /// <summary>
    /// Numbers keep their decimal scale, so 1.50 stays "1.50", while 007 loses its zeros. An object
    /// is true once it has a member, even a null one.
    /// </summary>
    [Theory]
    [InlineData("\"\\u0041B\\u00e9\\ud83d\\ude00\"", "ABé😀", 0, true)]
    [InlineData("\"a\\fb\\q\\/\\\"\"", "a\fbq/\"", 0, true)]
    [InlineData("1.50", "1.50", 1.5, true)]
    [InlineData("007", "7", 7, true)]
    [InlineData("-.5", "-0.5", -0.5, true)]
    [InlineData("5.", "5", 5, true)]
    [InlineData("0", "0", 0, false)]
    [InlineData("\" 1,000.5 \"", " 1,000.5 ", 1000.5, true)]
    [InlineData("\"false\"", "false", 0, true)]
    [InlineData("true", "true", 1, true)]
    [InlineData("null", null, 0, false)]
    [InlineData("{}", null, 0, false)]
    [InlineData("{\"a\":null}", null, 0, true)]
    public void A_value_converts_to_each_kind(string text, string? expected, double number, bool flag)
    {
        // The nested values and the whitespace before the member must be skipped to find it.
        var value = AJson.ParseString($"{{\"before\":[[1],{{}}],\n\t\"value\": {text} }}")["value"];
        Assert.Equal((expected, (decimal)number, flag), (value.AsString(), value.AsDecimal(), value.AsBoolean()));
    }

    [Fact]
    public void Integers_are_cut_off_and_overflow_loudly()
    {
        // The last number is one more than the largest Int32, and cutting off goes towards zero,
        // so -2.9 gives -2.
        var numbers = AJson.ParseString("[2.9, -2.9, 2147483648]").AsEnumerable().ToArray();
        Assert.Equal((2, -2), (numbers[0].AsInt32(), numbers[1].AsInt32()));
        Assert.Equal(2147483648, numbers[2].AsInt64());
        Assert.Throws<OverflowException>(() => numbers[2].AsInt32());
    }

    [Fact]
    public void Members_are_found_by_name_and_in_order()
    {
        // The name "a" occurs twice: lookups return the first, while the count and the keys
        // include both.
        var root = AJson.ParseString("{\"a\":1,\"b\":{\"a\":[3,4]},\"a\":2}");
        Assert.Equal((1, 2, 3), (root["a"].AsInt32(), root.AsDictionary()["a"].AsInt32(), root.Count));
        Assert.Equal(["a", "b", "a"], root.GetKeys());
        Assert.Equal([3, 4], root["b"]["a"].AsEnumerable().Select(static element => element.AsInt32()));
        // A single value enumerates as a sequence of itself.
        Assert.Equal(1, root["a"].AsEnumerable().Single().AsInt32());

        // Looking up a name that is missing yields an empty value, not null, so lookups can be
        // chained.
        var missing = root["none"]["a"];
        Assert.False(missing.HasValue || missing.AsBoolean());
        Assert.Null(missing.AsString());
        Assert.Empty(missing.AsEnumerable());
    }
}
