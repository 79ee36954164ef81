using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The popups and modals that all screens share: each a scene that is pushed and then filled.</summary>
public static partial class SceneUtils
{
    /// <summary>The first one of a kind over the roots of a scene, inactive ones included.</summary>
    public static T? GetComponentInScene<T>(Scene? scene) where T : class => scene?.Find<T>(withInactive: true);

    /// <param name="onMissing">The scene could not be pushed, or has no such view.</param>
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
}
