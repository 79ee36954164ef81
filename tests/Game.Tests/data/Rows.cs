namespace Marrowick.Game.Tests;

/// <summary>Reads records from JSON in which ' may stand for ".</summary>
internal static class Rows
{
    public static T Read<T>(Func<DictParser, T> parse, string json) =>
        parse(new DictParser(Object(json), typeof(T)));

    public static Dictionary<string, object?> Object(string json) =>
        Json.ParseObject(json.Replace('\'', '"')) ?? throw new FormatException($"This is no object: {json}");
}
