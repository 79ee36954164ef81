using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Common operations that accept absent objects and change nothing in vain.</summary>
public static class GameObjectUtils
{
    public static void SafeDestroy(SceneObject? obj)
    {
        if (obj != null)
            obj.Destroy();
    }

    public static void LazySetActive(SceneObject? obj, bool active)
    {
        if (obj != null)
            obj.IsActive = active;
    }

    public static void LazySetActive(IEnumerable<SceneObject?>? objs, bool active)
    {
        foreach (var obj in objs ?? [])
            LazySetActive(obj, active);
    }

    /// <summary>The object that carries the component.</summary>
    public static void LazySetActive(Component? component, bool active)
    {
        if (component != null)
            component.SceneObject.IsActive = active;
    }

    /// <summary>How opaque the groups above an object leave it, its own included.</summary>
    public static float GetCombinedCanvasGroupAlpha(SceneObject? obj)
    {
        var nearest = obj == null ? null : obj.FindAbove<CanvasGroup>();
        return nearest == null ? 1 : nearest.TotalAlpha;
    }
}
