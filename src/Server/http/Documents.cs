namespace Marrowick.Server;

/// <summary>
/// What anybody may fetch: the configuration, and the texts of each language. All of it is known from the start, so
/// that no call can name a file.
/// </summary>
internal sealed class Documents
{
    private readonly Dictionary<string, Document> m_Texts;

    /// <param name="folder">See <see cref="ServerOptions.ContentFolder"/>.</param>
    public Documents(string folder)
    {
        Configuration = new Document(
            "game/configuration", "application/json", File.ReadAllBytes(Path.Combine(folder, "configuration.json")));
        var files = Directory.GetFiles(Path.Combine(folder, "texts"));
        m_Texts = files.ToDictionary(file => Path.GetFileNameWithoutExtension(file), ReadTexts);
    }

    public Document Configuration { get; }

    /// <summary>English for those whose language nobody has written yet.</summary>
    public Document TextsIn(string language) => m_Texts.GetValueOrDefault(language) ?? m_Texts["en"];

    public Document? Find(string path) =>
        m_Texts.Values.Append(Configuration).FirstOrDefault(document => document.Path == path);

    private static Document ReadTexts(string file) => new(
        $"game/texts/{Path.GetFileNameWithoutExtension(file)}", "text/plain; charset=utf-8", File.ReadAllBytes(file));
}
