using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Its object gives by itself when the look that it belongs to appears.</summary>
public sealed class PunchScaleRoot : Component
{
    /// <summary>What gives below an object. Without marks it is each of its children, or a single drawing itself.</summary>
    public static List<SceneObject> GetPunchScaleRoots(SceneObject root)
    {
        if (root.FindBelow<PunchScaleRoot>() != null)
            return [.. FindMarked(root)];
        return root.GetComponent<Renderer>() != null || root.Children.Count == 0
            ? [root]
            : [.. root.Children.Where(static child => child.IsActive)];
    }

    private static IEnumerable<SceneObject> FindMarked(SceneObject from) =>
        from.GetComponent<PunchScaleRoot>() != null
            ? [from]
            : from.Children.Where(static child => child.IsActiveInTree).SelectMany(FindMarked);
}
