using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Helpers to activate, place and describe scene objects. They ignore null.</summary>
public static class SceneNodeView
{
    /// <summary>Returns whether the state has changed. Does not modify templates.</summary>
    public static bool SetActive(SceneObject? target, bool active)
    {
        if (target == null || target.IsActive == active || IsPrefab(target))
            return false;
        target.IsActive = active;
        return true;
    }

    /// <summary>Applies to the component's object.</summary>
    public static bool SetActive(Component? target, bool active) =>
        target != null && SetActive(target.SceneObject, active);

    public static bool SetActive(IEnumerable<SceneObject?> targets, bool active) =>
        targets.Count(target => SetActive(target, active)) > 0;

    /// <summary>Returns the object's own state, regardless of its ancestors.</summary>
    public static bool GetActive(SceneObject? target) => target != null && target.IsActive;

    public static bool[]? GetEachActive(IEnumerable<SceneObject?>? targets) =>
        targets is null ? null : [.. targets.Select(GetActive)];

    public static void SetEachActive(IReadOnlyList<SceneObject?> targets, IReadOnlyList<bool> active)
    {
        for (var i = 0; i < targets.Count; i++)
            SetActive(targets[i], active[i]);
    }

    /// <summary>Returns whether the object is a template, which belongs to no scene.</summary>
    public static bool IsPrefab(SceneObject? target) => target != null && target.Scene is null;

    /// <summary>Returns whether the object's scene is built into the program.</summary>
    public static bool IsInBuildScene(SceneObject? target) =>
        target != null && target.Scene is { Name.Length: > 0, BuildNumber: >= 0 };

    /// <summary>Returns whether the target is one of the roots or their descendant.</summary>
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

    /// <summary>Copies the local transform.</summary>
    public static void CopyTransform(Transform from, Transform to) => to.CopyFrom(from);

    /// <summary>Returns the object itself or its nearest ancestor that is active in the hierarchy.</summary>
    public static SceneObject? FindParentActiveInHierarchy(SceneObject? target)
    {
        var found = target;
        while (found != null && !found.IsActiveInTree)
            found = found.Parent;
        return found;
    }

    /// <summary>Describes an object for logs: its scene and the names of its ancestors.</summary>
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
