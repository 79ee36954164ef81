/*
 * Feeds short statements to EngineReferenceAnalyzer and checks which null tests it reports on
 * engine objects. Such a test takes a destroyed object for a living one, and the message names the
 * replacement. Diagnose puts the statement into Surroundings, has Snippet compile and analyse it,
 * and returns the messages. One theory expects a single message for each statement, the other
 * none.
 */
namespace Marrowick.Engine.Rules.Tests;

public class EngineReferenceAnalyzerTests
{
    /// <summary>
    /// Diagnose replaces CODE with the statement, which therefore has to return an object on its
    /// own. Station and Grill are engine objects, while IHeated and string are not, so the same
    /// operator can be tried on both sides of the rule.
    /// </summary>
    private const string Surroundings = """
        using Marrowick.Engine;

        public interface IHeated;
        public class Station : EngineObject { public string? name; public int heat; public Station? next; }
        public class Grill : Station, IHeated;

        public static class Shift
        {
            public static object? Run<T>(Station? station, Station other, T? own, IHeated? heated, string? text)
                where T : Station
            {
                CODE
            }
        }
        """;

    /// <summary>
    /// The advice depends on the types: a Station tested for Station needs a plain Live.Exists(x),
    /// but tested for Grill it needs the cast as well.
    /// </summary>
    [Theory]
    [InlineData("return station?.name;",
        "'?.' takes a destroyed Station for a living one: ask Live.Exists(x) or == null")]
    [InlineData("station?.heat = 3; return null;", "'?.'")]
    [InlineData("return text + other.next?.name?.Length;", "'?.'")]
    [InlineData("return own?.name;", "'?.'")]
    [InlineData("return station ?? other;", "'??'")]
    [InlineData("station ??= other; return null;", "'??='")]
    [InlineData("return station is null;", "'is null'")]
    [InlineData("return station is not null;", "'is null'")]
    [InlineData("return station is { };", "'{ }'")]
    [InlineData("return station is { heat: 3 };", "'{ }'")]
    [InlineData("return station is Station s && s.heat > 3;",
        "'is' takes a destroyed Station for a living one: ask Live.Exists(x) or == null")]
    [InlineData("return station is Grill g && g.heat > 3;",
        "'is' takes a destroyed Station for a living one: ask Live.Exists(x as Grill)")]
    [InlineData("return station is IHeated;", "ask Live.Exists(x as IHeated)")]
    [InlineData("return heated is Grill g && g.heat > 3;",
        "'is' takes a destroyed Grill for a living one: ask Live.Exists(x as Grill)")]
    [InlineData("return (object?)text is Station { heat: 3 };", "'{ }' takes a destroyed Station")]
    [InlineData("return text is { Length: 1 } ? 1 : station switch { null => 2, _ => 3 };", "'is null'")]
    [InlineData("switch (station) { case Station: return 1; default: return 2; }", "'is'")]
    [InlineData("return text switch { null => station is Grill, _ => true };", "'is'")]
    public async Task Null_tests_that_miss_destruction_are_reported(string code, string message) =>
        Assert.Contains(message, Assert.Single(await Diagnose(code)));

    /// <summary>
    /// In a switch, sorting by a subtype such as Grill passes, while the case Station above, which
    /// fails for null alone, is reported. A cast to object also passes.
    /// </summary>
    [Theory]
    [InlineData("return station == null || station != other || Live.Exists(station);")]
    [InlineData("return Live.Exists(station as Grill);")]
    [InlineData("return text?.Length ?? (text is null ? 1 : 2);")]
    [InlineData("return heated is null ? heated?.ToString() : null;")]
    [InlineData("return (object?)station is null;")]
    [InlineData("return heated switch { Grill g => g.heat, _ => 0 };")]
    [InlineData("return other is var s ? s : null;")]
    [InlineData("return station switch { Grill { heat: 3 } => 1, not Grill => 2, _ => 3 };")]
    [InlineData("switch (station) { case Grill g: return g; default: return null; }")]
    public async Task Everything_else_is_left_alone(string code) => Assert.Empty(await Diagnose(code));

    private static async Task<IEnumerable<string>> Diagnose(string code)
    {
        var diagnostics = await Snippet.Diagnose(Surroundings.Replace("CODE", code), new EngineReferenceAnalyzer());
        return diagnostics.Select(d => d.GetMessage());
    }
}
