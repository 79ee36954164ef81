/*
 * Fills a dictionary from the embedded table when the singleton is constructed, and answers
 * lookups from memory. The file reader passes its text on to the string reader, which merges the
 * entries; both return false when they find no table.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Settings as strings by key, from a table embedded in the program.</summary>
public sealed class GenericKeyValueConfigManager : ASingleton<GenericKeyValueConfigManager>
{
    public const string kFileName = "GenericKeyValueConfig";

    private const string CommentMark = "#!$";

    private readonly Dictionary<string, string> m_Configs = [];

    public GenericKeyValueConfigManager() => ReadConfigsFromJSONFile(kFileName);

    public bool HasKey(string key) => m_Configs.ContainsKey(key);

    /// <summary>
    /// Null means that the key is missing.
    /// </summary>
    public string? GetValue(string key) => m_Configs.GetValueOrDefault(key);

    public bool ReadConfigsFromJSONFile(string path)
    {
        var file = Runtime.Bundles.BuiltIn.Contains(path) ? Runtime.Bundles.BuiltIn.Load<TextAsset>(path) : null;
        if (file != null)
            return ReadConfigsFromJSONString(file.Text);
        DebugUtils.LogError($"Failure to read generic key-value configs from JSON file '{path}'!");
        return false;
    }

    public bool ReadConfigsFromJSONString(string jsonStr)
    {
        // The expected shape is {"KeyValues": {"name": {"Value": "text"}}}; without the outer
        // object nothing is changed.
        if (Json.ParseObject(jsonStr)?.GetValueOrDefault("KeyValues") is not Dictionary<string, object?> entries)
            return false;
        // A key such as "#!$note" is a comment and never becomes a setting.
        foreach (var (name, entry) in entries.Where(e => !e.Key.StartsWith(CommentMark, StringComparison.Ordinal)))
        {
            var parser = new DictParser(entry as Dictionary<string, object?>, typeof(GenericKeyValueConfig));
            // A name that is already present gets the new value, so a table read later overrides
            // an earlier one.
            m_Configs[name] = parser.GetString("Value");
        }
        return true;
    }
}
