using Marrowick.Engine;

namespace Pellidor;

/// <summary>Handle of a loaded asset, held by its caller.</summary>
public sealed class AssetHandle
{
    private readonly EngineObject? m_Asset;

    private AssetHandle(AssetId assetId, EngineObject? asset, bool persistent, bool instantiateIfPrefab) =>
        (AssetId, m_Asset, Persistent, InstantiateIfPrefab) = (assetId, asset, persistent, instantiateIfPrefab);

    public AssetId AssetId { get; }

    /// <summary>Whether the bundle stays open when the asset is released.</summary>
    public bool Persistent { get; }

    /// <summary>Whether it holds a copy of a template instead of the template itself.</summary>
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

        /// <summary>Destroys the asset if it is a copy of a template.</summary>
        public void Destroy(AssetHandle assetHandle)
        {
            assetHandle.IsDestroyed = true;
            var copy = assetHandle.InstantiateIfPrefab ? assetHandle.m_Asset as SceneObject : null;
            if (copy != null)
                copy.Destroy();
        }
    }
}
