using System.Text.Json;

namespace Marrowick.Server;

/// <summary>
/// Public files: the configuration, and the texts of each language. They are loaded at the start, so requests cannot
/// name other files.
/// </summary>
internal sealed class Documents
{
    private readonly Dictionary<string, Document> m_Texts;

    /// <param name="folder">See <see cref="ServerOptions.ContentFolder"/>.</param>
    /// <exception cref="JsonException">The configuration is malformed.</exception>
    public Documents(string folder)
    {
        var configuration = File.ReadAllBytes(Path.Combine(folder, "configuration.json"));
        // Checked here, because the game would only report an unreadable answer.
        JsonDocument.Parse(configuration).Dispose();
        Configuration = new Document("game/configuration", "application/json", configuration);
        var files = Directory.GetFiles(Path.Combine(folder, "texts"));
        m_Texts = files.ToDictionary(file => Path.GetFileNameWithoutExtension(file), ReadTexts);
    }

    public Document Configuration { get; }

    /// <summary>Falls back to English for unsupported languages.</summary>
    public Document TextsIn(string language) => m_Texts.GetValueOrDefault(language) ?? m_Texts["en"];

    public bool Speaks(string language) => m_Texts.ContainsKey(language);

    public Document? Find(string path) =>
        m_Texts.Values.Append(Configuration).FirstOrDefault(document => document.Path == path);

    private static Document ReadTexts(string file) => new(
        $"game/texts/{Path.GetFileNameWithoutExtension(file)}", "text/plain; charset=utf-8", File.ReadAllBytes(file));
}
