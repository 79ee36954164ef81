using System.Text.RegularExpressions;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Texts in the player's language by their ids, "Outro:EarnToNextStar". The built-in ones come first; the server lays
/// its own over them. A missing text shows as its id and "=???".
/// </summary>
public sealed partial class StringManager : ASingleton<StringManager>
{
    /// <summary>Stands for a placeholder without a value.</summary>
    public const string kMissingStringPlaceholder = "???";

    private const string BuiltInTexts = "Factory_Strings";

    private readonly Dictionary<string, string> m_Strings = [];

    public StringManager() => ResetStrings();

    /// <summary>Whether the server's texts are fetched.</summary>
    public bool DebugUseServerSpecifiedLocUrl { get; set; } = true;

    public string Language { get; private set; } = "";

    public string GetString(string? locId, bool removeHTMLTags = false)
    {
        if (string.IsNullOrEmpty(locId))
            return $"{(locId is null ? "null" : "\"\"")}={kMissingStringPlaceholder}";
        if (!m_Strings.TryGetValue(locId, out var text))
            return $"{locId}={kMissingStringPlaceholder}";
        return removeHTMLTags ? RemoveHTMLTags(text) : text;
    }

    /// <summary>Puts the values where the text says [1], [2] …</summary>
    public string GetString(string? locId, IReadOnlyList<string> placeholderValues) =>
        AddPlaceholderValues(GetString(locId), PlaceholderParser.Default, placeholderValues);

    /// <summary>The same with values that are ids; the list holds their texts afterwards.</summary>
    public string FormatString(string? locId, IList<string> placeholderLocIdsReplacedWithValues)
    {
        ReplaceWithStrings(placeholderLocIdsReplacedWithValues);
        return GetString(locId, placeholderLocIdsReplacedWithValues.AsReadOnly());
    }

    public void ReplaceWithStrings(IList<string> locIds)
    {
        for (var i = 0; i < locIds.Count; i++)
            locIds[i] = GetString(locIds[i]);
    }

    public string AddPlaceholderValues(
        string unformattedStr, PlaceholderParser parser, IReadOnlyList<string> placeholderValues) =>
        (parser.IsInitialized ? parser : PlaceholderParser.Default).Fill(unformattedStr, placeholderValues);

    public bool HasString(string? locId) => locId is not null && m_Strings.ContainsKey(locId);

    public string GetStringOrEmpty(string? locId) => HasString(locId) ? GetString(locId) : "";

    /// <summary>The description when there is no name.</summary>
    public string GetName(ILocalizable? localizable)
    {
        if (localizable is null)
            return "";
        return GetString(HasString(localizable.LocIdName) ? localizable.LocIdName : localizable.LocIdDescription);
    }

    public string RemoveHTMLTags(string input) => HTMLTag().Replace(input, "");

    /// <summary>Back to the built-in texts, in the language that is selected now.</summary>
    public void ResetStrings()
    {
        m_Strings.Clear();
        Language = LocalSaveManager.Instance.SelectedLanguage;
        ReadStringsFromJSONFile(BuiltInTexts, Language);
    }

    public bool ReadStringsFromJSONFile(string path, string languageKey)
    {
        var file = Runtime.Bundles.BuiltIn.Contains(path) ? Runtime.Bundles.BuiltIn.Load<TextAsset>(path) : null;
        if (file != null)
            return ReadStringsFromJSONString(file.Text, languageKey);
        DebugUtils.LogError($"Failure to read strings from JSON file '{path}'!");
        return false;
    }

    /// <summary>Takes {"Strings": {id: {language: text}}}; ids that begin with # are comments.</summary>
    public bool ReadStringsFromJSONString(string jsonStr, string languageKey)
    {
        if (Json.ParseObject(jsonStr) is not { } document)
            return false;
        if (!document.TryGetValue("Strings", out var strings))
            return true;
        if (strings is not Dictionary<string, object?> entries)
            return false;
        foreach (var (locId, texts) in entries)
        {
            if (locId.StartsWith('#'))
                continue;
            if (texts is not Dictionary<string, object?> byLanguage)
                return false;
            if (byLanguage.GetValueOrDefault(languageKey) is string text)
                m_Strings[locId] = text;
        }
        return true;
    }

    /// <summary>Takes a line "id=text" for each; \n in a text breaks the line.</summary>
    public void ReadStringsFromKeyValueDoc(string keyValueDoc, bool reset)
    {
        if (reset)
            ResetStrings();
        foreach (var line in keyValueDoc.Split('\n'))
        {
            if (line.Split('=', 2) is [var locId, var text])
                m_Strings[locId] = text.TrimEnd('\r').Replace("\\n", "\n");
        }
    }

    [GeneratedRegex("<.*?>")]
    private static partial Regex HTMLTag();
}
