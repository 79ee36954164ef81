using System.Text.Json.Nodes;

namespace Marrowick.Content;

/// <summary>
/// All that the game says. What it may have to say before its server has answered is built in; the rest comes with the
/// login, in a document for each language.
/// </summary>
internal sealed class GameTexts(string folder)
{
    /// <summary>The others are translated from the first.</summary>
    private static readonly string[] s_Languages = ["en", "fr", "it", "de", "es"];

    public TextFile[] BuiltIn { get; } = Read(folder, "built-in.txt");

    public TextFile[] Served { get; } = Read(folder, "game.txt");

    /// <summary>As the game reads it: {"Strings": {id: {language: text}}}.</summary>
    public string WriteBuiltIn()
    {
        var strings = new JsonObject();
        foreach (var file in BuiltIn)
        {
            foreach (var (id, text) in file.Texts)
            {
                strings[id] ??= new JsonObject();
                strings[id]![file.Language] = text.Replace("\\n", "\n");
            }
        }
        return new JsonObject { ["Strings"] = strings }.ToJsonString();
    }

    private static TextFile[] Read(string folder, string name) =>
        [.. s_Languages.Select(language => new TextFile(folder, language, name))];
}
