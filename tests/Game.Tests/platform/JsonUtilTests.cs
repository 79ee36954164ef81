/*
 * Checks the text that JsonUtil writes for each kind of value, and the exceptions for values it
 * can't write. Values pairs an input with its exact text, and Record shows an object that writes
 * its own members.
 */
namespace Marrowick.Game.Tests;

public sealed class JsonUtilTests
{
    /// <summary>
    /// Control characters below U+0020 are escaped, while é, the slash and U+007F stay as they are.
    /// Doubles get at most 15 significant digits, and a float is widened first, so 0.1f shows its
    /// rounding error.
    /// </summary>
    public static TheoryData<object?, string> Values => new()
    {
        { null, "null" },
        { "a\"b\\/é\n\u0001\u001f\u007f", "\"a\\\"b\\\\/é\\n\\u0001\\u001f\u007f\"" },
        {
            new Dictionary<string, object?> { ["a\n"] = 1, ["b"] = new object?[] { true, null } },
            "{\"a\\n\":1,\"b\":[true,null]}"
        },
        { new object[] { new Dictionary<string, int> { ["b"] = 1 }, new List<int>(), (short)-7 }, "[{\"b\":1},[],-7]" },
        { ulong.MaxValue, "18446744073709551615" },
        {
            new[] { 1E+15, 1E+14, 1E-05, 0.0001, -2.5, 1 / 3.0 },
            "[1E+15,100000000000000,1E-05,0.0001,-2.5,0.333333333333333]"
        },
        { 0.1f, "0.100000001490116" },
        { 1.50m, "1.50" },
        { 'x', "\"x\"" },
        { AwardableItemType.Currency, "\"Currency\"" },
        { new FormatException("no"), "{\"t\":\"FormatException\",\"m\":\"no\"}" },
        { new Record(), "{\"own\":2}" },
    };

    [Theory]
    [MemberData(nameof(Values))]
    public void Each_kind_of_value_has_its_form(object? value, string expected) =>
        Assert.Equal(expected, JsonUtil.ToJson(value));

    [Fact]
    public void What_has_no_form_is_refused()
    {
        Assert.Throws<ArgumentOutOfRangeException>("val", () => JsonUtil.ToJson(double.NaN));
        // A HashSet can be enumerated but is neither a list nor a dictionary, and is refused by
        // type even when empty.
        var refusal = Assert.Throws<ArgumentException>("val", () => JsonUtil.ToJson(new HashSet<int>()));
        Assert.StartsWith("Unsupported enumarable value type System.Collections.Generic.HashSet", refusal.Message);
    }

    private sealed class Record : ISerializableJsonObject
    {
        public void WriteObject(JsonStringer json) => json.KeyValue("own", 2);
    }
}
