namespace Marrowick.Game;

/// <summary>Parsers that several records share.</summary>
internal static class RecordReaders
{
    public static AssetInfo[] GetAssets(this DictParser parser) => parser.GetParsedObjects("assets", AssetInfo.Parse);

    /// <summary>Sorted, to allow a binary search.</summary>
    public static string[] GetTagIds(this DictParser parser)
    {
        var tagIds = parser.GetStringArray("tags");
        Array.Sort(tagIds, string.CompareOrdinal);
        return tagIds;
    }

    /// <summary>Reads a required list of booleans.</summary>
    public static bool[] GetFlags(this DictParser parser, string key) =>
        parser.GetList(key) is { } list ? [.. list.Select(flag => (bool)flag!)] : [];
}
