/*
 * Starts an asynchronous load when the component starts and attaches the resulting object in the
 * callback. Take handles a load that brings nothing and an owner that vanished meanwhile.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads a template from a bundle and adds a copy below its object.</summary>
public sealed class OnStartAsyncAssetLoader : Component
{
    [Authored] internal AssetPath m_AssetChildToInstantiate;

    protected override void Started() => DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
        m_AssetChildToInstantiate, Take, instantiateIfPrefab: true);

    private void Take(AssetPath path, SceneObject? child)
    {
        if (child == null)
            return;
        // This component may be destroyed while the load runs; the copy would then stay without a
        // parent.
        if (!Live.Exists(this))
        {
            child.Destroy();
            return;
        }
        child.SetParent(SceneObject, keepWorld: false);
        // Canvas children keep the position they came with.
        if (!Live.Exists(child.Transform as CanvasTransform))
            child.Transform.LocalPosition = Vector3.Zero;
    }
}
