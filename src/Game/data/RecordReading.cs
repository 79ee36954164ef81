namespace Marrowick.Game;

/// <summary>Shapes that several records share.</summary>
internal static class RecordReading
{
    /// <summary>A required list of nothing but true and false.</summary>
    public static bool[] GetFlags(DictParser parser, string key) =>
        parser.GetList(key) is { } list ? [.. list.Select(flag => (bool)flag!)] : [];
}
