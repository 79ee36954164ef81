using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a punch animation on its object when its design appears.</summary>
public sealed class PunchScaleRoot : Component
{
    /// <summary>
    /// Returns the objects to animate: marked ones, otherwise the active children, or the root itself if it is a single
    /// drawing.
    /// </summary>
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
