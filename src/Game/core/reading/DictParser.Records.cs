using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Game;

/// <summary>
/// Members that hold records. Each record type has a parse function, by convention a static field <c>Parse</c>, which
/// must not keep the parser.
/// </summary>
public sealed partial class DictParser
{
    /// <summary>Reports a missing member and returns the default value.</summary>
    public T? GetParsedObject<T>(
        string key, Func<DictParser, T> parseFunc, Dictionary<string, object?>? requestParams = null)
    {
        var dict = GetDict(key, requestParams);
        return dict is null ? default : parseFunc(new DictParser(dict, typeof(T)));
    }

    /// <summary>Returns the default value also when the record fails to parse.</summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public T? GetOptParsedObject<T>(string key, Func<DictParser, T> parseFunc, T? defaultValue = default)
    {
        var dict = GetOptDict(key, null);
        return dict is null ? defaultValue : Try(() => parseFunc(new DictParser(dict, typeof(T))), defaultValue);
    }

    /// <summary>Returns an empty array when the member is missing.</summary>
    public T[] GetParsedObjects<T>(string key, Func<DictParser, T> parseFunc) =>
        GetParsedObjects(key, parseFunc, returnEmptyListIfNotFound: true)!;

    /// <summary>Keeps null elements.</summary>
    public T[]? GetParsedObjects<T>(string key, Func<DictParser, T> parseFunc, bool returnEmptyListIfNotFound)
    {
        var items = Cast<List<object?>>(key, GetOptRawObject(key, null));
        if (items is null)
            return returnEmptyListIfNotFound ? [] : null;
        var records = new T[items.Count];
        var parser = new DictParser(null, typeof(T));
        for (var i = 0; i < records.Length; i++)
        {
            parser.SetDict(Cast<Dictionary<string, object?>>(key, items[i]));
            if (parser.SourceDict is not null)
                records[i] = parseFunc(parser);
        }
        return records;
    }

    /// <summary>Parses null elements as empty objects.</summary>
    public List<List<T>> GetParsedObjectsIn2DList<T>(string key, Func<DictParser, T> parseFunc)
    {
        var rows = new List<List<T>>();
        var parser = new DictParser(null, typeof(T));
        foreach (var item in GetOptList(key, null) ?? [])
        {
            var row = new List<T>();
            foreach (var element in Cast<List<object?>>(key, item) ?? throw new InvalidDataException(
                $"{m_ParsingTypeName}, '{key}': a list is expected."))
            {
                parser.SetDict(Cast<Dictionary<string, object?>>(key, element));
                row.Add(parseFunc(parser));
            }
            rows.Add(row);
        }
        return rows;
    }

    public Dictionary<int, T> GetParsedObjectsWithIntId<T>(
        string key, Func<DictParser, T> parseFunc, bool skipFailedEntries = false) where T : IObjectWithId<int> =>
        GetParsedObjectsWithIdOfType<int, T>(key, parseFunc, skipFailedEntries);

    public Dictionary<string, T> GetParsedObjectsWithStringId<T>(
        string key, Func<DictParser, T> parseFunc, bool skipFailedEntries = false) where T : IObjectWithId<string> =>
        GetParsedObjectsWithIdOfType<string, T>(key, parseFunc, skipFailedEntries);

    /// <summary>
    /// Parses a list of records into a dictionary by id, in list order; later duplicates win. A record that fails is
    /// reported, and then either skipped or aborts the read.
    /// </summary>
    public Dictionary<TId, T> GetParsedObjectsWithIdOfType<TId, T>(
        string key, Func<DictParser, T> parseFunc, bool skipFailedEntries = false)
        where TId : notnull
        where T : IObjectWithId<TId>
    {
        var table = new Dictionary<TId, T>();
        var parser = new DictParser(null, typeof(T));
        foreach (var item in GetOptList(key, null) ?? [])
        {
            parser.SetDict(item as Dictionary<string, object?>);
            try
            {
                var record = parseFunc(parser);
                table[record.Id] = record;
            }
            catch (Exception e)
            {
                Report($"failed to parse object of type '{typeof(T).FullName}' for key '{key}'!", e);
                if (!skipFailedEntries)
                    throw;
            }
        }
        return table;
    }
}
