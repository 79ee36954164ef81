using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Caches single sprites, which all callers share.</summary>
public sealed class SpritePool : ISpritePool
{
    private readonly Dictionary<AssetPath, Sprite> m_Sprites = [];

    public Sprite? Get(string bundleName, string assetName) =>
        m_Sprites.GetValueOrDefault(new AssetPath(bundleName, assetName));

    public Sprite? GetSprite(string bundleName, string spriteName) => Get(bundleName, spriteName);

    public void Set(string bundleName, string assetName, Sprite sprite) =>
        m_Sprites[new AssetPath(bundleName, assetName)] = sprite;

    public void Remove(string bundleName, string assetName) => m_Sprites.Remove(new AssetPath(bundleName, assetName));

    /// <param name="numClones">0 removes the sprite; other values are ignored, as sprites are not copied.</param>
    public void SetCapacity(string bundleName, string assetName, int numClones, Sprite sprite)
    {
        if (numClones > 0)
            Set(bundleName, assetName, sprite);
        else
            Remove(bundleName, assetName);
    }

    public void Clear() => m_Sprites.Clear();
}
