using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Switches and places scene objects, and tells where they are. What is absent is left alone.</summary>
public static class SceneNodeView
{
    /// <summary>Whether anything has changed. Templates stay as they are.</summary>
    public static bool SetActive(SceneObject? target, bool active)
    {
        if (target == null || target.IsActive == active || IsPrefab(target))
            return false;
        target.IsActive = active;
        return true;
    }

    /// <summary>The object that carries the component.</summary>
    public static bool SetActive(Component? target, bool active) =>
        target != null && SetActive(target.SceneObject, active);

    public static bool SetActive(IEnumerable<SceneObject?> targets, bool active) =>
        targets.Count(target => SetActive(target, active)) > 0;

    /// <summary>Its own switch, whatever is above it.</summary>
    public static bool GetActive(SceneObject? target) => target != null && target.IsActive;

    public static bool[]? GetEachActive(IEnumerable<SceneObject?>? targets) =>
        targets is null ? null : [.. targets.Select(GetActive)];

    public static void SetEachActive(IReadOnlyList<SceneObject?> targets, IReadOnlyList<bool> active)
    {
        for (var i = 0; i < targets.Count; i++)
            SetActive(targets[i], active[i]);
    }

    /// <summary>A pattern for copies: it belongs to no scene.</summary>
    public static bool IsPrefab(SceneObject? target) => target != null && target.Scene is null;

    /// <summary>Whether its scene is built into the program.</summary>
    public static bool IsInBuildScene(SceneObject? target) =>
        target != null && target.Scene is { Name.Length: > 0, BuildNumber: >= 0 };

    /// <summary>Whether it is one of the roots or lies below one.</summary>
    public static bool IsChildOf(Transform? target, IReadOnlyCollection<Transform>? roots)
    {
        if (target == null || roots is null)
            return false;
        for (var o = target.SceneObject; o != null; o = o.Parent)
        {
            if (roots.Contains(o.Transform))
                return true;
        }
        return false;
    }

    public static void AddChild(SceneObject parent, SceneObject child, bool worldPositionStays) =>
        child.SetParent(parent, worldPositionStays);

    /// <summary>The place within the parent.</summary>
    public static void CopyTransform(Transform from, Transform to) => to.CopyFrom(from);

    /// <summary>The nearest one that is active in the tree, from the object itself upwards.</summary>
    public static SceneObject? FindParentActiveInHierarchy(SceneObject? target)
    {
        var found = target;
        while (found != null && !found.IsActiveInTree)
            found = found.Parent;
        return found;
    }

    /// <summary>The place of an object for log lines: its scene, and the names from the root down.</summary>
    public static string Describe(
        SceneObject? target, string prefix = "", string suffix = "", bool includingLocalPosition = false)
    {
        if (target == null)
            return $"{prefix}null{suffix}";
        var scene = target.Scene is { Name.Length: > 0 } holder ? holder.Name + ": " : "";
        return $"{prefix}{scene}{(includingLocalPosition ? PathWithPositions(target) : target.Path)}{suffix}";
    }

    public static string Describe(
        Component? target, string prefix = "", string suffix = "", bool includingLocalPosition = false) =>
        Describe(target == null ? null : target.SceneObject, prefix, suffix, includingLocalPosition);

    private static string PathWithPositions(SceneObject target) =>
        (target.Parent == null ? "" : PathWithPositions(target.Parent) + "/")
        + target.Name + target.Transform.LocalPosition;
}
