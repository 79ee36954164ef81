using System.Text.Json;

namespace Marrowick.Server;

/// <summary>
/// What anybody may fetch: the configuration, and the texts of each language. All of it is known from the start, so
/// that no call can name a file.
/// </summary>
internal sealed class Documents
{
    private readonly Dictionary<string, Document> m_Texts;

    /// <param name="folder">See <see cref="ServerOptions.ContentFolder"/>.</param>
    /// <exception cref="JsonException">The configuration is damaged.</exception>
    public Documents(string folder)
    {
        var configuration = File.ReadAllBytes(Path.Combine(folder, "configuration.json"));
        // A damaged one would only show in the game, as an answer that cannot be read.
        JsonDocument.Parse(configuration).Dispose();
        Configuration = new Document("game/configuration", "application/json", configuration);
        var files = Directory.GetFiles(Path.Combine(folder, "texts"));
        m_Texts = files.ToDictionary(file => Path.GetFileNameWithoutExtension(file), ReadTexts);
    }

    public Document Configuration { get; }

    /// <summary>English for those whose language nobody has written yet.</summary>
    public Document TextsIn(string language) => m_Texts.GetValueOrDefault(language) ?? m_Texts["en"];

    public bool Speaks(string language) => m_Texts.ContainsKey(language);

    public Document? Find(string path) =>
        m_Texts.Values.Append(Configuration).FirstOrDefault(document => document.Path == path);

    private static Document ReadTexts(string file) => new(
        $"game/texts/{Path.GetFileNameWithoutExtension(file)}", "text/plain; charset=utf-8", File.ReadAllBytes(file));
}
