using System.Text.Json.Nodes;

namespace Marrowick.Content;

/// <summary>
/// All texts of the game. Those that may be needed before the server has answered are built in; the rest comes with the
/// login, in a document for each language.
/// </summary>
internal sealed class GameTexts(ProjectFiles files)
{
    /// <summary>The first is the source language, the others are translations.</summary>
    private static readonly string[] s_Languages = ["en", "fr", "it", "de", "es"];

    public LanguageTexts[] BuiltIn { get; } = Read(files, "built-in-texts");

    public LanguageTexts[] Served { get; } = Read(files, "texts");

    /// <summary>Returns the format that the game reads: {"Strings": {id: {language: text}}}.</summary>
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
