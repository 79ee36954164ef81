using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pool of one-time effects, which return to it when they end or are disabled.</summary>
public sealed class FlashAnimPooler : ASingleton<FlashAnimPooler>, IInitialize
{
    /// <summary>Delay in seconds, since an object cannot be moved while it is being disabled.</summary>
    private const float PutDelay = 0.01f;

    private readonly Dictionary<FlashAnimController, PathRoot> m_AssetPaths = [];

    public void Initialize()
    {
        PrefabPool.OnClone += InitializeRenderers;
        PrefabPool.BeforePut += PutObjectInPool;
        FlashAnimController.OnDisabled += PutControllerInPool;
    }

    public FlashAnimController? WillPutWhenEnded(string bundleName, string assetName, SceneObject? parent = null) =>
        WillPutWhenEnded(new AssetPath(bundleName, assetName), parent);

    /// <summary>
    /// Returns an effect for the caller to place and play. Returns null and logs an error if there is no such effect.
    /// </summary>
    public FlashAnimController? WillPutWhenEnded(AssetPath path, SceneObject? parent = null)
    {
        var root = AssetPooler.Instance.GetFromPool<SceneObject>(path, loadImmediateFallback: true);
        if (root == null)
        {
            DebugUtils.LogError(
                "FlashAnimPooler.WillPutWhenEnded: Object not found by pooler or loader. "
                + $"bundleName={path.bundle} assetName={path.name}");
            return null;
        }
        var controller = root.FindBelow<FlashAnimController>();
        if (controller == null)
        {
            DebugUtils.LogError(
                "FlashAnimPooler.WillPutWhenEnded: Expected controller was registered and existed. Canceling.");
            AssetPooler.Instance.PutOrDestroy(path, root);
            return null;
        }
        m_AssetPaths[controller] = new PathRoot(path, root);
        controller.OnFinalLabelEndedEvent -= PutInPool;
        controller.OnFinalLabelEndedEvent += PutInPool;
        if (parent != null)
            root.SetParent(parent, keepWorld: false);
        return controller;
    }

    public void InitializeRenderers(SceneObject root)
    {
        foreach (var renderer in root.FindAllBelow<FlashAnimRenderer>(withInactive: true))
            renderer.Init(forceUpdate: false);
    }

    public void PutObjectInPool(SceneObject controllerObject)
    {
        var controller = controllerObject.GetComponent<FlashAnimController>();
        if (controller != null)
            PutControllerInPool(controller);
    }

    public void PutControllerInPool(FlashAnimController controller)
    {
        if (!m_AssetPaths.TryGetValue(controller, out var place))
            return;
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                // The object may have been returned and reused in the meantime.
                if (ReferenceEquals(m_AssetPaths.GetValueOrDefault(controller), place))
                    PutInPool(controller);
            },
            PutDelay);
    }

    public override void Destroy()
    {
        PrefabPool.OnClone -= InitializeRenderers;
        PrefabPool.BeforePut -= PutObjectInPool;
        FlashAnimController.OnDisabled -= PutControllerInPool;
        foreach (var controller in m_AssetPaths.Keys)
            controller.OnFinalLabelEndedEvent -= PutInPool;
        m_AssetPaths.Clear();
        base.Destroy();
    }

    /// <summary>Returns an effect to the pool. Does nothing if it is already there.</summary>
    private void PutInPool(FlashAnimController controller, string labelNameNotUsed = "")
    {
        if (!m_AssetPaths.Remove(controller, out var place))
            return;
        controller.OnFinalLabelEndedEvent -= PutInPool;
        if (place.Root != null)
            AssetPooler.Instance.PutOrDestroy(place.Path, place.Root);
    }

    /// <summary>Asset and parent of an effect that is in use.</summary>
    private sealed record PathRoot(AssetPath Path, SceneObject Root);
}
