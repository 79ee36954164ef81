namespace Marrowick.Engine;

/// <summary>Placeholders for sprites whose atlas is not loaded yet.</summary>
internal sealed class LateSprites(Workers workers)
{
    /// <summary>Placeholders by atlas and name.</summary>
    private readonly Dictionary<string, Dictionary<string, Sprite>> m_Awaited = [];

    /// <summary>Atlases that were requested and have not arrived.</summary>
    private readonly HashSet<string> m_Requested = [];

    /// <summary>One transparent pixel.</summary>
    private Texture? m_Empty;

    public event Action<string, Action<SpriteAtlas?>>? AtlasRequested;

    /// <summary>Returns null when nothing handles requests.</summary>
    public Sprite? Await(string atlas, string name)
    {
        if (AtlasRequested is null)
            return null;
        if (m_Requested.Add(atlas))
        {
            // Deferred, because the handler may load assets and a load is in progress.
            workers.PostToMain(() => Guard.Raise(
                AtlasRequested, listener => listener(atlas, found => Take(atlas, found))));
        }
        if (!m_Awaited.TryGetValue(atlas, out var awaited))
            m_Awaited[atlas] = awaited = [];
        if (!awaited.TryGetValue(name, out var sprite))
        {
            m_Empty ??= new Texture(1, 1, new PackedColour[1]);
            awaited[name] = sprite = new Sprite(m_Empty, new Rect(0, 0, 1, 1), default) { Name = name };
        }
        return sprite;
    }

    /// <param name="atlas">Null for a failure; the next sprite that needs it requests it again.</param>
    private void Take(string name, SpriteAtlas? atlas)
    {
        m_Requested.Remove(name);
        if (atlas == null || !m_Awaited.Remove(name, out var awaited))
            return;
        foreach (var (part, sprite) in awaited)
        {
            if (atlas.Find(part) is not { } found)
            {
                Log.ErrorOnce($"The atlas {name} has come, but it has no {part}.");
                continue;
            }
            sprite.StandInFor(found);
            Runtime.Drawing.AddToPlace(found.Texture);
        }
        foreach (var image in Runtime.Scenes.FindAll<Image>(withInactive: true))
        {
            if (image.Sprite is { } shown && awaited.ContainsValue(shown))
                image.TakeLateSprite();
        }
        Runtime.Scenes.FindAll<TileMap>(withInactive: true).ForEach(static map => map.RefreshAll());
    }
}
