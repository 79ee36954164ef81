using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// State that features share while the content is made. Whatever a feature asks for is made or added first.
/// </summary>
internal sealed class ContentBuild
{
    private readonly IReadOnlyList<FeatureContent> m_Features;
    private readonly ArtLibrary m_Art;
    private readonly Lazy<Configuration> m_Tables;
    private readonly HashSet<FeatureContent> m_Begun = [];

    /// <summary>Features being added, each waiting for the next.</summary>
    private readonly Stack<FeatureContent> m_Open = new();
    private readonly List<Action> m_LastSteps = [];
    private readonly List<SpriteAtlasLookupTable.AssetReference> m_LateAtlases = [];

    public ContentBuild(ProjectFiles files, IReadOnlyList<FeatureContent> features, DrawingCache cache)
    {
        (Files, m_Features, m_Art) = (files, features, new ArtLibrary(files, features, cache));
        m_Tables = new Lazy<Configuration>(() => new Configuration(files));
        AssetSets = new AssetSets(Content, Served);
    }

    public ProjectFiles Files { get; }

    /// <summary>Tables of all features, not checked yet.</summary>
    public Configuration Tables => m_Tables.Value;

    public ContentWriter Content { get; } = new();

    /// <summary>Bundle that is open from the start.</summary>
    public BundleDraft BuiltIn => Content.BuiltIn;

    /// <summary>Drawings of the UI kit.</summary>
    public Artwork Kit => Art("ui");

    public AssetSets AssetSets { get; }

    public ServedBundles Served { get; } = new();

    public SoundPlan Sounds { get; } = new();

    /// <summary>All venues, ordered by id.</summary>
    public IEnumerable<VenueContent> Venues => m_Features.OfType<VenueContent>().OrderBy(venue => venue.Id);

    public BundleDraft Bundle(string name) => Content.Bundle(name);

    /// <param name="name">Folder of a feature with drawings. "diner/room" means its subfolder "drawings/room".</param>
    public Artwork Art(string name) => m_Art[name];

    /// <summary>
    /// Puts the drawings of this feature into a bundle of their own. Scenes do not wait for it: the drawings appear
    /// once it is loaded.
    /// </summary>
    public void BindLate(string name) => BindLate(Art(name), $"{name}_atlas", $"bundle_{name}");

    /// <param name="name">Name of the atlas in its bundle.</param>
    public void BindLate(Artwork art, string name, string bundle)
    {
        Content.BindLate(art.Atlas);
        m_LateAtlases.Add(new() { name = name, bundle = bundle });
    }

    /// <summary>Returns another feature after it has added its content.</summary>
    public T Get<T>() where T : FeatureContent => Get<T>(_ => true);

    public T Get<T>(Func<T, bool> isMeant) where T : FeatureContent
    {
        var feature = m_Features.OfType<T>().Single(isMeant);
        Add(feature);
        return feature;
    }

    /// <summary>Registers a step that runs after all features have been added.</summary>
    public void AtEnd(Action step) => m_LastSteps.Add(step);

    public void AddAll()
    {
        foreach (var feature in m_Features)
            Add(feature);
        m_Art.AddTo(Content);
    }

    /// <summary>Call it last, when all bundles exist.</summary>
    public void Finish()
    {
        BuiltIn.Add(SpriteAtlasLookupTable.kAssetName, new SpriteAtlasLookupTable
        {
            atlasNameToBundles = [.. m_LateAtlases],
        });
        AssetSets.Finish();
        m_LastSteps.ForEach(step => step());
        UnsetFields.Report(Content);
        EmptyObjects.Report(Content);
    }

    private void Add(FeatureContent feature)
    {
        if (!m_Begun.Add(feature))
        {
            if (m_Open.Contains(feature))
                throw new InvalidOperationException(
                    $"These need each other: {string.Join(", ", m_Open)}.");
            return;
        }
        m_Open.Push(feature);
        Content.Author = feature.ToString();
        feature.Add(this);
        m_Open.Pop();
        Content.Author = m_Open.TryPeek(out var next) ? next.ToString() : "";
    }
}
