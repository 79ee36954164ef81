/*
 * Hooks into scene unloading on construction and destroys itself once the unloaded scene bears the
 * town's name; Destroy unhooks first, so the event stops holding on to the instance.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Manager that is destroyed with the town's scene.</summary>
public abstract class MapSceneSingleton<T> : ASingleton<T> where T : MapSceneSingleton<T>, new()
{
    protected MapSceneSingleton() => Runtime.Scenes.SceneUnloaded += OnSceneUnloaded;

    public override void Destroy()
    {
        Runtime.Scenes.SceneUnloaded -= OnSceneUnloaded;
        base.Destroy();
    }

    private void OnSceneUnloaded(Scene scene)
    {
        if (scene.Name == ScenePaths.kMap.name)
            Destroy();
    }
}
