/*
 * Reads a built-in JSON table into a dictionary when it is constructed and answers lookups by
 * reaction id from there. Further tables can be read later: they add to the entries already held,
 * and a repeated id takes the newer entry.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Speech bubble texts by reaction id, from a table embedded in the program.</summary>
public sealed class SpeechBubbleConfigManager : ASingleton<SpeechBubbleConfigManager>
{
    public const string kFileName = "SpeechBubbleConfig";

    public static readonly SpeechBubbleConfig kEmptyConfig = new("", "", "", "", 0, 0, 0);

    private const string CommentMark = "#!$";

    private readonly Dictionary<string, SpeechBubbleConfig> m_Configs = [];

    public SpeechBubbleConfigManager() => ReadConfigsFromJSONFile(kFileName);

    /// <summary>
    /// An unknown id gives the shared kEmptyConfig instead of null.
    /// </summary>
    public SpeechBubbleConfig GetConfig(string reactionId) => m_Configs.GetValueOrDefault(reactionId, kEmptyConfig);

    public bool ReadConfigsFromJSONFile(string path)
    {
        var file = Runtime.Bundles.BuiltIn.Contains(path) ? Runtime.Bundles.BuiltIn.Load<TextAsset>(path) : null;
        if (file != null)
            return ReadConfigsFromJSONString(file.Text);
        DebugUtils.LogError($"Failure to read speech bubble configs from JSON file '{path}'!");
        return false;
    }

    public bool ReadConfigsFromJSONString(string jsonStr)
    {
        // Text without a "SpeechBubbles" object changes nothing, and earlier entries stay.
        if (Json.ParseObject(jsonStr)?.GetValueOrDefault("SpeechBubbles") is not Dictionary<string, object?> reactions)
            return false;
        // Keys that begin with the mark are notes in the table: "#!$greeting" is skipped,
        // "greeting" is read.
        foreach (var (id, entry) in reactions.Where(r => !r.Key.StartsWith(CommentMark, StringComparison.Ordinal)))
        {
            var parser = new DictParser(entry as Dictionary<string, object?>, typeof(SpeechBubbleConfig));
            m_Configs[id] = SpeechBubbleConfig.Parse(parser, id);
        }
        return true;
    }
}
