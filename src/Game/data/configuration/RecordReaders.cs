namespace Marrowick.Game;

/// <summary>What many records read alike.</summary>
internal static class RecordReaders
{
    public static AssetInfo[] GetAssets(this DictParser parser) => parser.GetParsedObjects("assets", AssetInfo.Parse);

    /// <summary>Sorted, so that they can be searched.</summary>
    public static string[] GetTagIds(this DictParser parser)
    {
        var tagIds = parser.GetStringArray("tags");
        Array.Sort(tagIds, string.CompareOrdinal);
        return tagIds;
    }

    /// <summary>A required list of nothing but true and false.</summary>
    public static bool[] GetFlags(this DictParser parser, string key) =>
        parser.GetList(key) is { } list ? [.. list.Select(flag => (bool)flag!)] : [];
}
