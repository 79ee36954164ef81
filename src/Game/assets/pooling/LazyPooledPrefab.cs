/*
 * Holds at most one clone: the first GetFromPool or SetPositionAndScale call takes it from the
 * pool for the path, later calls reuse it, and PutInPool gives it back so that the next use takes
 * one again.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Clone of a template that is requested from its pool on first use.</summary>
public sealed class LazyPooledPrefab
{
    [Authored] private AssetPath m_Path;
    private SceneObject? m_Clone;
    private bool m_Pooled;

    public AssetPath Path
    {
        get => m_Path;
        set => m_Path = value;
    }

    public void GetFromPool()
    {
        if (m_Clone != null)
            return;
        // The pool is requested once per instance, while a take that yields null is tried again on
        // the next call.
        if (!m_Pooled)
            AssetPooler.Instance.PoolAsync(m_Path, 1);
        m_Pooled = true;
        m_Clone = AssetPooler.Instance.GetFromPool<SceneObject>(m_Path, loadImmediateFallback: true);
    }

    public void PutInPool()
    {
        if (m_Clone != null)
            AssetPooler.Instance.PutOrDestroy(m_Path, m_Clone);
        m_Clone = null;
    }

    public void SetPositionAndScale(Vector3 position, float scale)
    {
        GetFromPool();
        if (m_Clone == null)
            return;
        m_Clone.Transform.Position = position;
        m_Clone.Transform.LocalScale = new Vector3(scale);
    }
}
