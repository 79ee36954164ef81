/*
 * Converts JSON objects whose member names are integers into dictionaries. The public getters
 * supply a value converter to GetTable, which reads the member, converts it entry by entry and
 * returns an empty table when it is missing. Failures are logged through Report, then either
 * skipped or rethrown.
 */
namespace Marrowick.Game;

/// <summary>Members that are objects keyed by id: {"7": 5, "12": 1}.</summary>
public sealed partial class DictParser
{
    /// <summary>
    /// Converts by way of text, so 2.5 fails here, whereas GetInt rounds it to 2.
    /// </summary>
    public Dictionary<int, int> GetIntsWithIntId(string key, bool skipFailedEntries = false) =>
        GetTable(key, "int", value => ToInt(ToPresentText(value)), skipFailedEntries);

    /// <summary>Elements must be integers and are truncated to 32 bits.</summary>
    public Dictionary<int, int[]> GetIntArrayWithIntId(string key, bool skipFailedEntries = false) =>
        GetTable(
            key,
            "int[]",
            value => ((List<object?>)value!).Select(item => unchecked((int)(long)item!)).ToArray(),
            skipFailedEntries);

    public Dictionary<int, string> GetStringsWithIntId(string key, bool skipFailedEntries = false) =>
        GetTable(key, "string", ToPresentText, skipFailedEntries);

    /// <summary>
    /// Accepts true, false and their text forms; the number 1 becomes the text "1", which fails.
    /// </summary>
    public Dictionary<int, bool> GetBoolsWithIntId(string key, bool skipFailedEntries = false) =>
        GetTable(key, "bool", value => ToBool(ToPresentText(value)), skipFailedEntries);

    /// <summary>
    /// Rejects null first, because ToText would turn it into an empty string that looks like a real
    /// value.
    /// </summary>
    private static string ToPresentText(object? value) =>
        value is null ? throw new InvalidCastException("A value is missing.") : ToText(value);

    private Dictionary<int, T> GetTable<T>(
        string key, string kind, Func<object?, T> convert, bool skipFailedEntries)
    {
        var table = new Dictionary<int, T>();
        var value = GetOptRawObject(key, null);
        if (value is null)
            return table;
        // Catches a member that is not an object, and also entry failures rethrown by AddEntry,
        // which are then reported at both levels.
        try
        {
            foreach (var (name, entry) in Cast<Dictionary<string, object?>>(key, value)!)
                AddEntry(name, entry);
        }
        catch (Exception e)
        {
            Report($"Failed to cast dict for key '{key}' to the correct type!", e);
            if (!skipFailedEntries)
                throw;
        }
        return table;

        void AddEntry(string name, object? entry)
        {
            try
            {
                // Names that parse to the same number share a slot and the later one wins, as with
                // "7" and "07". A failed conversion stores nothing.
                table[ToInt(name)] = convert(entry);
            }
            catch (Exception e)
            {
                Report($"Failed to parse a [int, {kind}] key value pair nested under key '{key}'!", e);
                if (!skipFailedEntries)
                    throw;
            }
        }
    }

    private void Report(string problem, Exception fault) =>
        DebugUtils.LogError($"[Parse] {m_ParsingTypeName}: ERROR! {problem}", forwardedException: fault);
}
