using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Atlases of all folders named "drawings" and of their subfolders. They are made in parallel; code that needs one
/// waits for it.
/// </summary>
internal sealed class ArtLibrary
{
    private readonly SortedDictionary<string, Lazy<Artwork?>> m_Artworks = new(StringComparer.Ordinal);

    public ArtLibrary(ProjectFiles files, IReadOnlyList<FeatureContent> features, DrawingCache cache)
    {
        var documents = new DrawingDocuments(files);
        var owners = features.ToDictionary(feature => feature.Name);
        // Borrowing needs only the drawing, not the atlas of its owner, so atlases never wait for each other.
        var drawings = new Dictionary<string, Lazy<Drawing[]>>();
        foreach (var name in documents.Names.Union(owners.Keys))
        {
            var source = new DrawingSource(documents, name, DrawingsOf);
            Add(name, () => owners.TryGetValue(name, out var owner) ? owner.Draw(source) : source.Read());
        }
        foreach (var owner in features.Where(feature => feature.HasCloseUps))
        {
            var source = new DrawingSource(documents, owner.Name, DrawingsOf);
            Add($"{owner.Name}/{CloseUp.Folder}", () => CloseUp.Of(owner.Draw(source)));
        }
        foreach (var artwork in m_Artworks.Values)
            Task.Run(() => artwork.Value);

        void Add(string name, Func<IEnumerable<Drawing>> draw)
        {
            drawings[name] = new(() => [.. draw()]);
            m_Artworks[name] = new(() => drawings[name].Value is { Length: > 0 } own
                ? new Artwork(name, [.. own.Select(drawing => drawing.Borrow(Find))], cache)
                : null);
        }

        Drawing[] DrawingsOf(string owner) => drawings.GetValueOrDefault(owner)?.Value ?? [];

        Drawing Find(string owner, string name) => new DrawingSource(documents, owner, DrawingsOf).Find(owner, name);
    }

    public Artwork this[string name] => m_Artworks.GetValueOrDefault(name)?.Value
        ?? throw new ArgumentException($"There are no drawings for {name}.", nameof(name));

    /// <summary>Puts each atlas that is in no bundle yet into the bundle of its feature.</summary>
    public void AddTo(ContentWriter content)
    {
        foreach (var (name, artwork) in m_Artworks)
        {
            if (artwork.Value is not { } made || content.Holds(made.Atlas))
                continue;
            content.Author = $"drawings of {name}";
            content.Bundle($"bundle_{name.Split('/')[0]}").Add($"{name.Replace('/', '_')}_atlas", made.Atlas);
        }
    }
}
