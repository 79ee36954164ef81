using Marrowick.Engine;

namespace Pellidor;

/// <summary>A loaded asset in the hands of whoever has asked for it.</summary>
public sealed class AssetHandle
{
    private readonly EngineObject? m_Asset;

    private AssetHandle(AssetId assetId, EngineObject? asset, bool persistent, bool instantiateIfPrefab) =>
        (AssetId, m_Asset, Persistent, InstantiateIfPrefab) = (assetId, asset, persistent, instantiateIfPrefab);

    public AssetId AssetId { get; }

    /// <summary>Its bundle stays open when the asset is given back.</summary>
    public bool Persistent { get; }

    /// <summary>It holds a copy of a template, not the template.</summary>
    public bool InstantiateIfPrefab { get; }

    public bool IsDestroyed { get; private set; }

    public T? GetAsset<T>() where T : EngineObject => IsDestroyed ? null : m_Asset as T;

    public sealed class Factory
    {
        public AssetHandle CreateAsset(AssetId assetId, EngineObject? asset, bool persistent, bool instantiateIfPrefab)
        {
            var template = instantiateIfPrefab ? asset as SceneObject : null;
            return new AssetHandle(
                assetId, template == null ? asset : template.Copy(), persistent, instantiateIfPrefab);
        }

        /// <summary>A copy ends with it, a template does not.</summary>
        public void Destroy(AssetHandle assetHandle)
        {
            assetHandle.IsDestroyed = true;
            var copy = assetHandle.InstantiateIfPrefab ? assetHandle.m_Asset as SceneObject : null;
            if (copy != null)
                copy.Destroy();
        }
    }
}
