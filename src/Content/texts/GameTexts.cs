using System.Text.Json.Nodes;

namespace Marrowick.Content;

/// <summary>
/// All that the game says. What it may have to say before its server has answered is built in; the rest comes with the
/// login, in a document for each language.
/// </summary>
internal sealed class GameTexts(ProjectFiles files)
{
    /// <summary>The others are translated from the first.</summary>
    private static readonly string[] s_Languages = ["en", "fr", "it", "de", "es"];

    public LanguageTexts[] BuiltIn { get; } = Read(files, "built-in-texts");

    public LanguageTexts[] Served { get; } = Read(files, "texts");

    /// <summary>As the game reads it: {"Strings": {id: {language: text}}}.</summary>
    public string WriteBuiltIn()
    {
        var strings = new JsonObject();
        foreach (var texts in BuiltIn)
        {
            foreach (var (id, text) in texts.All)
            {
                strings[id] ??= new JsonObject();
                strings[id]![texts.Language] = text.Replace("\\n", "\n");
            }
        }
        return new JsonObject { ["Strings"] = strings }.ToJsonString();
    }

    private static LanguageTexts[] Read(ProjectFiles files, string folder) =>
        Array.ConvertAll(s_Languages, language => new LanguageTexts(files, folder, language));
}
