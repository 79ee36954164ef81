namespace Marrowick.Game;

/// <summary>Tables of a configuration by key, parsed from a document or merged from two others.</summary>
public sealed class ConfigTables
{
    private readonly DictParser? m_Parser;
    private readonly Dictionary<string, object>? m_Base;
    private readonly Dictionary<string, object>? m_Overrides;

    public ConfigTables(DictParser parser) => m_Parser = parser;

    public ConfigTables(Dictionary<string, object> baseTables, Dictionary<string, object> overrides)
    {
        m_Base = baseTables;
        m_Overrides = overrides;
    }

    /// <summary>Tables that have been requested so far.</summary>
    public Dictionary<string, object> All { get; } = [];

    /// <summary>Later rows replace earlier ones with the same id.</summary>
    public Dictionary<int, T> ById<T>(string key, Func<DictParser, T> parse, bool skipFailedEntries = false)
        where T : IObjectWithId<int> =>
        Table(key, parser => parser.GetParsedObjectsWithIntId(key, parse, skipFailedEntries));

    public Dictionary<TKey, T> Table<TKey, T>(string key, Func<DictParser, Dictionary<TKey, T>> read)
        where TKey : notnull =>
        Get(key, read, MergeTables);

    /// <summary>Keeps the order of the document, or sorts when merged. Skips empty rows.</summary>
    public T[] List<T>(string key, Func<DictParser, T> parse) where T : class, IComparable<T> =>
        Get(key, parser => parser.GetParsedObjects(key, parse).OfType<T>().ToArray(), MergeLists);

    private static Dictionary<TKey, T> MergeTables<TKey, T>(Dictionary<TKey, T> rows, Dictionary<TKey, T> overrides)
        where TKey : notnull
    {
        var merged = new Dictionary<TKey, T>(rows);
        foreach (var (id, row) in overrides)
            merged[id] = row;
        return merged;
    }

    /// <summary>An override replaces a row that compares as equal.</summary>
    private static T[] MergeLists<T>(T[] rows, T[] overrides) where T : class, IComparable<T>
    {
        T[] sorted = [.. rows.Order()];
        var added = new List<T>();
        foreach (var row in overrides)
        {
            var index = Array.BinarySearch(sorted, row);
            if (index >= 0)
                sorted[index] = row;
            else
                added.Add(row);
        }
        return [.. sorted.Concat(added).Order()];
    }

    private T Get<T>(string key, Func<DictParser, T> read, Func<T, T, T> merge) where T : notnull
    {
        var table = m_Parser != null
            ? read(m_Parser)
            : merge((T)m_Base![key], (T)m_Overrides![key]);
        All[key] = table;
        return table;
    }
}
