/*
 * Changes the placement of transforms: resets it, copies it from another object or snaps a whole
 * hierarchy to a grid. The methods keep no state and write straight to the transform they are
 * given. Copy relies on WorldToLocalScale, since it sets position and angles in world space but
 * scale only locally.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class TransformUtils
{
    public static void DetachAndDestroyChildren(Transform transform) =>
        transform.SceneObject.DetachAndDestroyChildren();

    public static void ResetLocalTransforms(Transform transform)
    {
        transform.LocalPosition = Vector3.Zero;
        transform.LocalAngles = Vector3.Zero;
        transform.LocalScale = Vector3.One;
    }

    /// <summary>Copies world position, rotation and scale.</summary>
    public static void Copy(Transform reference, Transform copier)
    {
        copier.Position = reference.Position;
        copier.Angles = reference.Angles;
        // Depends on the copier's current parent, so reparenting it afterwards without keeping its
        // world placement undoes the match.
        copier.LocalScale = WorldToLocalScale(copier, reference.Scale);
    }

    /// <summary>Local scale that gives the object this world scale.</summary>
    public static Vector3 WorldToLocalScale(Transform transform, Vector3 worldScale)
    {
        var parent = transform.SceneObject.Parent;
        var above = parent == null ? Vector3.One : parent.Transform.Scale;
        // Divides per axis: world scale 6 under a parent scale of 2 gives 3. A parent scale of 0
        // is treated as 1, giving 6 instead of a division by zero.
        return worldScale / new Vector3(OneForZero(above.X), OneForZero(above.Y), OneForZero(above.Z));
    }

    /// <summary>Returns 0 for a root.</summary>
    public static int GetHierarchyDepth(Transform transform) => transform.SceneObject.AncestorCount;

    /// <summary>
    /// Snaps an object and its descendants to a grid, whose steps are the threshold's own position, angles and scale.
    /// </summary>
    public static void SnapChildrenToThreshold(Transform? root, Transform? snappingThreshold)
    {
        if (root == null || snappingThreshold == null)
            return;
        // The object is snapped before its children because Angles is in world space: turning a
        // parent later would turn the children off the grid again.
        root.LocalPosition = MathUtils.SnapVector3(root.LocalPosition, snappingThreshold.LocalPosition);
        root.Angles = MathUtils.SnapVector3(root.Angles, snappingThreshold.Angles);
        root.LocalScale = MathUtils.SnapVector3(root.LocalScale, snappingThreshold.LocalScale);
        foreach (var child in root.SceneObject.Children)
            SnapChildrenToThreshold(child.Transform, snappingThreshold);
    }

    public static void SnapChildrenToThreshold(IEnumerable<Transform> roots, Transform? snappingThreshold)
    {
        foreach (var root in roots)
            SnapChildrenToThreshold(root, snappingThreshold);
    }

    private static float OneForZero(float scale) => scale == 0 ? 1 : scale;
}
