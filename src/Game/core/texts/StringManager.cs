using System.Text;
using System.Text.RegularExpressions;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Localized texts by id, such as "Outro:EarnToNextStar". Texts from the server override built-in ones. A missing text
/// shows as its id and "=???".
/// </summary>
public sealed partial class StringManager : ASingleton<StringManager>
{
    /// <summary>Shown for a placeholder without a value.</summary>
    public const string kMissingStringPlaceholder = "???";

    private const string BuiltInTexts = "Factory_Strings";

    private readonly Dictionary<string, string> m_Strings = [];

    /// <summary>Reused for each text to reduce garbage from labels that change often.</summary>
    private readonly StringBuilder m_StringBuilder = new(2048);

    public StringManager() => ResetStrings();

    /// <summary>Whether texts are fetched from the server.</summary>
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

    /// <summary>Replaces the placeholders [1], [2] … by the values.</summary>
    public string GetString(string? locId, IReadOnlyList<string> placeholderValues) =>
        AddPlaceholderValues(GetString(locId), PlaceholderParser.Default, placeholderValues);

    /// <summary>Replaces the placeholders by numbers in the way of the language.</summary>
    public string GetString(string? locId, params ReadOnlySpan<long> numbers)
    {
        var values = new string[numbers.Length];
        for (var i = 0; i < numbers.Length; i++)
            values[i] = StringUtils.FormatNumber(numbers[i]);
        return GetString(locId, values);
    }

    /// <summary>Replaces placeholders by localized texts. The list of ids is overwritten with their texts.</summary>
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
        (parser.IsInitialized ? parser : PlaceholderParser.Default)
            .Fill(unformattedStr, placeholderValues, m_StringBuilder);

    public bool HasString(string? locId) => locId is not null && m_Strings.ContainsKey(locId);

    public string GetStringOrEmpty(string? locId) => HasString(locId) ? GetString(locId) : "";

    /// <summary>Returns the description when there is no name.</summary>
    public string GetName(ILocalizable? localizable)
    {
        if (localizable is null)
            return "";
        return GetString(HasString(localizable.LocIdName) ? localizable.LocIdName : localizable.LocIdDescription);
    }

    public string RemoveHTMLTags(string input) => HTMLTag().Replace(input, "");

    /// <summary>Reloads the built-in texts in the selected language.</summary>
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

    /// <summary>Parses {"Strings": {id: {language: text}}}. Ids that begin with # are comments.</summary>
    public bool ReadStringsFromJSONString(string jsonStr, string languageKey)
    {
        var tokens = new List<JSONTokenizer.Token>();
        if (!JSONTokenizer.Tokenize(jsonStr, tokens) || !IsObject(tokens, 0))
            return false;
        foreach (var (key, strings) in MembersOf(tokens, 0))
        {
            if (key.RawStringEquals("Strings", jsonStr)
                && !(IsObject(tokens, strings) && ReadStrings(jsonStr, tokens, strings, languageKey)))
                return false;
        }
        return true;
    }

    /// <summary>Parses lines of the form "id=text"; \n in a text is a line break.</summary>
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

    private bool ReadStrings(string jsonStr, List<JSONTokenizer.Token> tokens, int strings, string languageKey)
    {
        foreach (var (id, texts) in MembersOf(tokens, strings))
        {
            var locId = id.AsRawString(jsonStr);
            if (locId.StartsWith('#'))
                continue;
            if (!IsObject(tokens, texts))
                return false;
            foreach (var (language, text) in MembersOf(tokens, texts))
            {
                if (language.RawStringEquals(languageKey, jsonStr)
                    && tokens[text].tokenType == JSONTokenizer.TokenType.STRING)
                    m_Strings[locId] = tokens[text].AsUnescapedString(jsonStr, m_StringBuilder);
            }
        }
        return true;
    }

    private static bool IsObject(List<JSONTokenizer.Token> tokens, int place) =>
        place < tokens.Count && tokens[place].tokenType == JSONTokenizer.TokenType.OBJECT;

    /// <summary>Returns each key of an object with the token index of its value.</summary>
    private static IEnumerable<(JSONTokenizer.Token Key, int Value)> MembersOf(
        List<JSONTokenizer.Token> tokens, int place)
    {
        var value = place + 2;
        for (var i = 0; i < tokens[place].numChildren; i++)
        {
            yield return (tokens[value - 1], value);
            value = tokens[value].SkipInList(tokens, value) + 1;
        }
    }

    [GeneratedRegex("<.*?>")]
    private static partial Regex HTMLTag();
}
