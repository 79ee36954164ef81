using System.Collections.Immutable;

namespace Marrowick.Engine;

/// <summary>Sprites that share one texture, or a few, and are stored together.</summary>
public sealed class SpriteAtlas : EngineObject
{
    private readonly OrderedDictionary<string, Sprite> m_Sprites = [];

    /// <summary>Each sprite needs a name of its own.</summary>
    public SpriteAtlas(IEnumerable<Sprite> sprites)
    {
        foreach (var sprite in sprites)
            m_Sprites.Add(sprite.Name, sprite);
        Textures = [.. m_Sprites.Values.Select(sprite => sprite.Texture).Distinct()];
    }

    public string Name { get; set; } = "";

    /// <summary>Names may change later; here a sprite keeps the one that it came with.</summary>
    internal IReadOnlyDictionary<string, Sprite> ByName => m_Sprites;

    public IReadOnlyList<Sprite> Sprites => m_Sprites.Values;

    public ImmutableArray<Texture> Textures { get; }

    public Sprite? Find(string name) => m_Sprites.GetValueOrDefault(name);

    public override string ToString() => Name;
}
