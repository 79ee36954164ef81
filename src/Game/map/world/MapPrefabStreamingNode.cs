/*
 * Streams an object by placing a copy of a template under this one. An authored prefab goes
 * straight to OnLoaded, while otherwise the base class loads the template from the bundle. Apply
 * destroys the previous copy first, and with null it does no more than that.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Streams a whole object.</summary>
public sealed class MapPrefabStreamingNode : AMapAssetStreamingNode<SceneObject, Component>
{
    /// <summary>Null to load it from the bundle.</summary>
    [Authored] internal SceneObject? prefab;

    private SceneObject? m_Instance;

    protected override bool LoadsAsync => MapStreamingManager.UseAsyncLoading_Prefabs;

    protected override bool HasLocalSourceData => prefab != null;

    protected override bool IsDataSet => m_Instance != null;

    protected override void AsyncLoadAndSetData(AssetPath assetPath)
    {
        if (prefab != null)
            OnLoaded(prefab);
        else
            base.AsyncLoadAndSetData(assetPath);
    }

    protected override void Apply(SceneObject? data)
    {
        if (m_Instance != null)
            m_Instance.Destroy();
        m_Instance = null;
        if (data == null)
            return;
        m_Instance = data.CopyAt(Transform.Position);
        m_Instance.SetParent(SceneObject, keepWorld: true);
        // Parenting with the world placement kept adjusts the local angles to the parent's
        // rotation, so the template's own angles are restored afterwards.
        m_Instance.Transform.LocalAngles = data.Transform.LocalAngles;
    }
}
