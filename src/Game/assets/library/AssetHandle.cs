using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A loaded asset in the hands of whoever has asked for it.</summary>
public sealed class AssetHandle
{
    private readonly EngineObject m_Asset;
    private readonly SceneObject? m_Clone;

    /// <param name="persistent">Its bundle stays open when the asset is given back.</param>
    /// <param name="instantiateIfPrefab">Holds a copy of a template, not the template.</param>
    internal AssetHandle(AssetPath path, EngineObject asset, bool persistent, bool instantiateIfPrefab)
    {
        Path = path;
        Persistent = persistent;
        var template = instantiateIfPrefab ? asset as SceneObject : null;
        m_Clone = template == null ? null : template.Copy();
        m_Asset = m_Clone == null ? asset : m_Clone;
    }

    public AssetPath Path { get; }

    public bool Persistent { get; }

    public bool IsDestroyed { get; private set; }

    public T? GetAsset<T>() where T : EngineObject => IsDestroyed ? null : m_Asset as T;

    /// <summary>Ends its copy with it.</summary>
    internal void Destroy()
    {
        IsDestroyed = true;
        if (m_Clone != null)
            m_Clone.Destroy();
    }
}
