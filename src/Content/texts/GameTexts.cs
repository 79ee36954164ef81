using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Marrowick.Content;

/// <summary>
/// All that the game says. What it may have to say before its server has answered is built in; the rest comes with the
/// login, in a document for each language.
/// </summary>
internal sealed partial class GameTexts(string folder)
{
    /// <summary>The first one is the one that the others are translated from.</summary>
    public static readonly string[] Languages = ["en", "fr", "it", "de", "es"];

    public TextFile[] BuiltIn { get; } = Read(folder, "built-in.txt");

    public TextFile[] Served { get; } = Read(folder, "game.txt");

    /// <summary>As the game reads it: {"Strings": {id: {language: text}}}.</summary>
    public string WriteBuiltIn()
    {
        var strings = new JsonObject(BuiltIn[0].Texts.Keys.Select(id => KeyValuePair.Create(id, InAllLanguages(id))));
        return new JsonObject([KeyValuePair.Create<string, JsonNode?>("Strings", strings)]).ToJsonString();
    }

    /// <summary>Lines "id=text".</summary>
    public string WriteServed(string language) =>
        string.Concat(FileOf(Served, language).Texts.Select(text => $"{text.Key}={Typeset(text.Value)}\n"));

    private static TextFile FileOf(TextFile[] files, string language) => files[Array.IndexOf(Languages, language)];

    private static TextFile[] Read(string folder, string name) =>
        [.. Languages.Select(language => new TextFile(folder, language, name))];

    private JsonNode? InAllLanguages(string id) => new JsonObject(
        from language in Languages
        where FileOf(BuiltIn, language).Texts.ContainsKey(id)
        let text = FileOf(BuiltIn, language).Texts[id]
        select KeyValuePair.Create<string, JsonNode?>(language, Typeset(text).Replace("\\n", "\n")));

    /// <summary>No line begins with a lonely mark: the space that some languages put before it does not break.</summary>
    private static string Typeset(string text) => SpaceBeforeMark().Replace(text, "\u202F");

    [GeneratedRegex(" (?=[!?:;%…»])|(?<=«) ")]
    private static partial Regex SpaceBeforeMark();
}
