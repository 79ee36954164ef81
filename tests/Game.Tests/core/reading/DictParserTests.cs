/*
 * Checks how DictParser reads typed members out of a parsed JSON object. Required readers throw on
 * a value that does not convert, but report a missing one and go on with a zero or empty value;
 * optional readers fall back to their default. Lists and tables of numbers or records build on the
 * same conversions, and some can skip bad entries. The tests get their parser from Read and use
 * Dish as the sample record.
 */
namespace Marrowick.Game.Tests;

public sealed class DictParserTests : GameTest
{
    /// <summary>
    /// Gives for each kind the required reader, the optional reader and the latter's default. The
    /// defaults have the reader's own type, since a boxed 77 does not equal a boxed 77L.
    /// </summary>
    private static readonly Dictionary<string, (Func<DictParser, object>, Func<DictParser, object>, object)> s_Readers =
        new()
        {
            ["int"] = (parser => parser.GetInt("x"), parser => parser.GetOptInt("x", 77), 77),
            ["long"] = (parser => parser.GetLong("x"), parser => parser.GetOptLong("x", 77), 77L),
            ["float"] = (parser => parser.GetFloat("x"), parser => parser.GetOptFloat("x", 77), 77f),
            ["bool"] = (parser => parser.GetBool("x"), parser => parser.GetOptBool("x", true), true),
            ["text"] = (parser => parser.GetString("x"), parser => parser.GetOptString("x", "77"), "77"),
        };

    /// <param name="expected">Null if the member cannot be converted.</param>
    [Theory]
    [InlineData("int", "12", 12)]
    [InlineData("int", "\" -12 \"", -12)]
    [InlineData("int", "2.5", 2)]
    [InlineData("int", "3.5", 4)]
    [InlineData("int", "true", 1)]
    [InlineData("int", "\"abc\"", null)]
    [InlineData("int", "2147483648", null)]
    [InlineData("int", "[1]", null)]
    [InlineData("long", "9007199254740993", 9007199254740993)]
    [InlineData("long", "1e300", null)]
    [InlineData("float", "\"1,234.5e1\"", 12345f)]
    [InlineData("float", "\"1.5 m\"", null)]
    [InlineData("bool", "\" TRUE \"", true)]
    [InlineData("bool", "0.0", false)]
    [InlineData("bool", "\"yes\"", null)]
    [InlineData("text", "2.50", "2.5")]
    [InlineData("text", "true", "True")]
    public void A_value_converts_or_is_a_fault_and_an_optional_one_gives_its_default(
        string kind, string json, object? expected)
    {
        var parser = Read($$"""{"x":{{json}}}""");
        var (required, optional, defaultValue) = s_Readers[kind];

        // A value that is present but does not convert also gives the default, without an
        // exception.
        Assert.Equal(expected ?? defaultValue, optional(parser));
        if (expected is not null)
            Assert.Equal(expected, required(parser));
        else
            Assert.Contains("Sample, 'x'", Assert.Throws<InvalidDataException>(() => required(parser)).Message);
    }

    [Fact]
    public void A_missing_member_is_reported_once_and_reads_as_zero()
    {
        ExpectError("[Parse] Sample: ERROR! Missing non optional field 'gone'!");
        ExpectError("Missing non optional field 'empty'!");
        var parser = Read("""{"empty":null}""");

        // The field is read three times, but its error is expected once.
        Assert.Equal("", parser.GetString("gone"));
        Assert.Equal(0, parser.GetInt("gone"));
        Assert.Null(parser.GetDict("gone"));
        // A JSON null counts as present for HasField, yet the readers treat it as missing.
        Assert.True(parser.HasField("empty"));
        Assert.False(parser.GetBool("empty"));
        Assert.Equal(7, parser.GetOptInt("empty", 7));
        Assert.Equal([], parser.GetIntArray("empty"));
    }

    /// <summary>
    /// The session is removed whether it is nested under "security" or stands at the top; both
    /// answers are reported as the same remaining data.
    /// </summary>
    [Theory]
    [InlineData("""{"code":"OK","security":{"sessionId":"s3cret"}}""")]
    [InlineData("""{"sessionId":"s3cret","code":"OK"}""")]
    public void A_report_keeps_the_session_to_itself(string answer)
    {
        ExpectError("""Available dictionary data: {"code":"OK"}""");
        Read(answer).GetInt("gone");
    }

    /// <summary>
    /// A null element becomes 0 and keeps its place, a value that is no list gives an empty array,
    /// and one bad element fails the whole list.
    /// </summary>
    [Theory]
    [InlineData("[1,null,3]", "1 0 3")]
    [InlineData("\"text\"", "")]
    [InlineData("[1,\"x\"]", null)]
    public void A_list_of_numbers_is_read_whole_or_not_at_all(string json, string? expected)
    {
        var parser = Read($$"""{"x":{{json}}}""");
        if (expected is null)
            Assert.Throws<InvalidDataException>(() => parser.GetIntArray("x"));
        else
            Assert.Equal(expected, string.Join(' ', parser.GetIntArray("x")));
    }

    [Fact]
    public void A_table_of_numbers_leaves_out_bad_members_when_asked()
    {
        ExpectErrors("Failed to parse a [int, int] key value pair nested under key 'x'!");
        ExpectErrors("Failed to cast dict for key 'x' to the correct type!");
        var parser = Read("""{"x":{"1":5,"x":6,"3":null," 01":7}}""");

        // "x" is no number and "3" has no value, so both are left out. " 01" is read as 1 and
        // overwrites the 5 stored under "1".
        Assert.Equal(new Dictionary<int, int> { [1] = 7 }, parser.GetIntsWithIntId("x", skipFailedEntries: true));
        Assert.ThrowsAny<Exception>(() => parser.GetIntsWithIntId("x"));
        Assert.Empty(Read("""{"x":[1]}""").GetIntsWithIntId("x", skipFailedEntries: true));
    }

    [Fact]
    public void A_later_record_takes_the_place_of_an_earlier_one_with_its_id()
    {
        var dishes = Read("""{"x":[{"id":4,"name":"soup"},{"id":9,"name":"tea"},{"id":4,"name":"stew"}]}""")
            .GetParsedObjectsWithIntId("x", Dish.Parse);

        // The later record takes over the earlier one's position as well, so "stew" comes before
        // "tea".
        Assert.Equal(["stew", "tea"], dishes.Values.Select(dish => dish.Name));
    }

    [Fact]
    public void A_bad_record_is_left_out_when_asked_and_else_fails_the_table()
    {
        ExpectError($"failed to parse object of type '{typeof(Dish).FullName}' for key 'x'!");
        var parser = Read("""{"x":[{"id":4,"name":"soup"},{"id":"?","name":"tea"},{"id":5,"name":"stew"}]}""");

        // The record with the id "?" is dropped and reading goes on to 5; without the flag the
        // same record throws.
        Assert.Equal([4, 5], parser.GetParsedObjectsWithIntId("x", Dish.Parse, skipFailedEntries: true).Keys);
        Assert.Throws<InvalidDataException>(() => parser.GetParsedObjectsWithIntId("x", Dish.Parse));
    }

    [Fact]
    public void Records_in_lists_keep_their_places()
    {
        var parser = Read("""{"x":[{"id":4,"name":"soup"},null],"rows":[[{"id":1,"name":"a"}],[]],"bad":[5]}""");

        // A null in the list stays as a null entry, so indices still match the JSON. The number in
        // "bad" is no record and throws.
        Assert.Equal(["soup", null], parser.GetParsedObjects("x", Dish.Parse).Select(dish => dish?.Name));
        Assert.Equal([1, 0], parser.GetParsedObjectsIn2DList("rows", Dish.Parse).Select(row => row.Count));
        Assert.Throws<InvalidDataException>(() => parser.GetParsedObjects("bad", Dish.Parse));
        // "bad" holds a list where a single object is wanted, which the optional reader answers
        // with null.
        Assert.Null(parser.GetOptParsedObject("bad", Dish.Parse));
    }

    /// <summary>
    /// The name "Sample" is what the error messages above are searched for.
    /// </summary>
    private static DictParser Read(string json) => new(Json.ParseObject(json), "Sample");

    private sealed record Dish(int Id, string Name) : IObjectWithId<int>
    {
        public static readonly Func<DictParser, Dish> Parse =
            parser => new Dish(parser.GetInt("id"), parser.GetString("name"));
    }
}
