using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Caches atlases by bundle.</summary>
public sealed class SpriteAtlasPool
{
    private readonly Dictionary<string, Dictionary<string, SpriteAtlas>> m_Atlases = [];

    /// <summary>Names of additional atlases by bundle. Never cleared.</summary>
    private readonly Dictionary<string, List<string>> m_Dependencies = [];

    /// <summary>Registers an atlas that does not have the name of its bundle.</summary>
    public void AddDependency(string bundleName, string atlasName)
    {
        if (!m_Dependencies.TryGetValue(bundleName, out var names))
            m_Dependencies[bundleName] = names = [];
        ListUtils.TryAddEachOnce(names, [atlasName]);
    }

    public IReadOnlyList<string> GetDependencies(string bundleName) =>
        m_Dependencies.GetValueOrDefault(bundleName) ?? [];

    public void Set(string bundleName, string atlasName, SpriteAtlas atlas)
    {
        if (!m_Atlases.TryGetValue(bundleName, out var ofBundle))
            m_Atlases[bundleName] = ofBundle = [];
        ofBundle[atlasName] = atlas;
    }

    public SpriteAtlas? Get(AssetPath path) => Get(path.bundle ?? "", path.name ?? "");

    public SpriteAtlas? Get(string bundleName, string atlasName) =>
        m_Atlases.GetValueOrDefault(bundleName)?.GetValueOrDefault(atlasName);

    public Sprite? GetSprite(string bundleName, string atlasName, string spriteName)
    {
        var atlas = Get(bundleName, atlasName);
        return atlas == null ? null : atlas.Find(spriteName);
    }

    /// <summary>Removes all atlases of the bundle, even if they are in use.</summary>
    public void Remove(string bundleName) => m_Atlases.Remove(bundleName);

    public void Clear() => m_Atlases.Clear();
}
