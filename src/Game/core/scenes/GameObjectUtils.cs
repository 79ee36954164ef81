using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Scene object helpers that accept null and skip changes without effect.</summary>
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

    /// <summary>Switches the component's scene object.</summary>
    public static void LazySetActive(Component? component, bool active)
    {
        if (component != null)
            component.SceneObject.IsActive = active;
    }

    /// <summary>Multiplies the opacity of all canvas groups above the object, including its own.</summary>
    public static float GetCombinedCanvasGroupAlpha(SceneObject? obj)
    {
        var nearest = obj == null ? null : obj.FindAbove<CanvasGroup>();
        return nearest == null ? 1 : nearest.TotalAlpha;
    }
}
