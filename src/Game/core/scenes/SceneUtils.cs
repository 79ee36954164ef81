using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens popups and modals that all screens share. Each is a scene that is pushed and then filled.</summary>
public static partial class SceneUtils
{
    /// <summary>Searches all roots of the scene, including inactive objects.</summary>
    public static T? GetComponentInScene<T>(Scene? scene) where T : class => scene?.Find<T>(withInactive: true);

    /// <param name="onMissing">Called when the scene could not be pushed or has no such view.</param>
    internal static void PushAndFill<TView>(
        AssetPath scenePath, Action<TView> fill, Action? onMissing = null, bool allowDuplicateScenes = false)
        where TView : Component =>
        SceneManager.Instance.ForcePushScene(
            scenePath,
            scene =>
            {
                var view = GetComponentInScene<TView>(scene);
                if (view == null)
                    onMissing?.Invoke();
                else
                    fill(view);
            },
            _ => onMissing?.Invoke(),
            allowDuplicateScenes);

    /// <summary>Loads what a scene refers to before it is needed, a few assets in each frame.</summary>
    /// <param name="withTextures">Also uploads its textures, which are kept until the player goes elsewhere.</param>
    internal static void LoadAhead(AssetPath scene, bool withTextures, Action onDone) =>
        DLCController.Instance.BundleQueue.QueueForOpen(
            scene.bundle!, BundleQueue.kLoadPriorityBackground, (_, result, _) =>
            {
                if (result == OpenResult.Succeeded)
                    Runtime.Bundles.LoadAhead(scene.name!, withTextures, onDone);
                else
                    onDone();
            });
}
