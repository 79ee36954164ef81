/*
 * Frame watches the first active source figure and, when its animation name changes, copies the
 * local position, angles and scale of the matching mapping to the target. Since m_LastAnimName
 * remembers the name, the target is written once per change and not held in place, unless the
 * debug switch is on.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves an object when a figure starts a certain animation.</summary>
public sealed class SetTransformBySpineAnim : Component
{
    [Authored] internal SceneObject targetGameObject;

    /// <summary>The first existing one is used. Empty for the figure on the same object.</summary>
    [Authored] internal SkeletonAnimation[] sourceSkeletonAnimations = [];

    [Authored] internal Mapping[] mappings = [];

    /// <summary>Applies the position every frame, for testing.</summary>
    [Authored] internal bool debugUpdateConstantly;

    private string? m_LastAnimName;

    protected override void Started()
    {
        var own = GetComponent<SkeletonAnimation>();
        // The figure on this object is only a fallback; a filled list takes precedence.
        if (sourceSkeletonAnimations.Length == 0 && own != null)
            sourceSkeletonAnimations = [own];
    }

    protected override void Frame()
    {
        var source = Array.Find(sourceSkeletonAnimations, static one => one != null && one.SceneObject.IsActiveInTree);
        if (source == null || source.State is null || source.AnimationName == m_LastAnimName && !debugUpdateConstantly)
            return;
        // Stored before the search, so a name without a mapping is not searched for again in each
        // frame. The target then keeps its previous placement.
        m_LastAnimName = source.AnimationName;
        if (Array.Find(mappings, mapping => mapping.animName == m_LastAnimName) is not { } found)
            return;
        var place = targetGameObject.Transform;
        (place.LocalPosition, place.LocalAngles, place.LocalScale) =
            (found.localPosition, found.localRotation, found.localScale);
    }

    public sealed class Mapping
    {
        public string animName = "";
        public Vector3 localPosition;

        /// <summary>Degrees.</summary>
        public Vector3 localRotation;

        public Vector3 localScale = Vector3.One;
    }
}
