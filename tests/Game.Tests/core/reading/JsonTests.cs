/*
 * Checks the reading and writing of whole JSON documents. Json.Parse throws on damaged text, while
 * Json.ParseObject turns the same failure into null.
 */
using System.Text.Json;

namespace Marrowick.Game.Tests;

public sealed class JsonTests
{
    /// <summary>
    /// Member order, an empty name, unescaped ä and &lt; and both ends of the long range must
    /// survive unchanged.
    /// </summary>
    [Theory]
    [InlineData("""{"b":1,"a":[1.5,true,null,{}],"":"ä \" \\ \n <b>"}""")]
    [InlineData("[9223372036854775807,-9223372036854775808]")]
    [InlineData("\"plain\"")]
    public void A_document_comes_back_as_it_was(string text) => Assert.Equal(text, Json.Write(Json.Parse(text)));

    /// <summary>
    /// A point or an exponent makes a double, even for 12.0. The last number is one above the
    /// largest long and becomes a double too.
    /// </summary>
    [Theory]
    [InlineData("12", 12L)]
    [InlineData("12.0", 12.0)]
    [InlineData("1e3", 1000.0)]
    [InlineData("9223372036854775808", 9223372036854775808.0)]
    public void A_number_is_whole_without_a_point(string text, object value) => Assert.Equal(value, Json.Parse(text));

    [Fact]
    public void What_json_has_no_number_for_becomes_a_text() =>
        Assert.Equal("""["NaN","Infinity"]""", Json.Write(new object[] { float.NaN, double.PositiveInfinity }));

    /// <summary>
    /// Unlike JSONTokenizer, this parser refuses a trailing comma. A lone surrogate and a number
    /// beyond the range of double are refused too.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"a\":")]
    [InlineData("{\"a\":1}}")]
    [InlineData("[1,]")]
    [InlineData("\"\\ud800\"")]
    [InlineData("1e999")]
    public void A_damaged_document_is_refused_whole(string text)
    {
        Assert.ThrowsAny<JsonException>(() => Json.Parse(text));
        Assert.Null(Json.ParseObject(text));
    }

    [Fact]
    public void A_document_too_deep_for_the_stack_is_refused() =>
        Assert.Null(Json.ParseObject($"{{\"a\":{new string('[', 100_000)}"));
}
