using System.Collections.Immutable;

namespace Marrowick.Engine;

/// <summary>Sprites that are stored together and share one or more textures.</summary>
public sealed class SpriteAtlas : EngineObject
{
    private readonly OrderedDictionary<string, Sprite> m_Sprites = [];

    /// <summary>The names of the sprites must be unique.</summary>
    public SpriteAtlas(IEnumerable<Sprite> sprites)
    {
        foreach (var sprite in sprites)
            m_Sprites.Add(sprite.Name, sprite);
        Textures = [.. m_Sprites.Values.Select(sprite => sprite.Texture).Distinct()];
    }

    public string Name { get; set; } = "";

    /// <summary>By original name: a sprite can be renamed later.</summary>
    internal IReadOnlyDictionary<string, Sprite> ByName => m_Sprites;

    public IReadOnlyList<Sprite> Sprites => m_Sprites.Values;

    public ImmutableArray<Texture> Textures { get; }

    public Sprite? Find(string name) => m_Sprites.GetValueOrDefault(name);

    public override string ToString() => Name;
}
