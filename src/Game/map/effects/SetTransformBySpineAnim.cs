using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Puts something elsewhere when a figure begins another animation.</summary>
public sealed class SetTransformBySpineAnim : Component
{
    /// <summary>None: its own object.</summary>
    [Authored] internal SceneObject? targetGameObject;

    /// <summary>The first that is there counts. None: that of its own object.</summary>
    [Authored] internal SkeletonAnimation[] sourceSkeletonAnimations = [];

    [Authored] internal Mapping[] mappings = [];

    /// <summary>Whatever else moves it.</summary>
    [Authored] internal bool debugUpdateConstantly;

    private string? m_LastAnimName;

    protected override void Started()
    {
        if (targetGameObject == null)
            targetGameObject = SceneObject;
        var own = GetComponent<SkeletonAnimation>();
        if (sourceSkeletonAnimations.Length == 0 && own != null)
            sourceSkeletonAnimations = [own];
    }

    protected override void Frame()
    {
        var source = Array.Find(sourceSkeletonAnimations, static one => one != null && one.SceneObject.IsActiveInTree);
        if (source == null || source.State is null || source.AnimationName == m_LastAnimName && !debugUpdateConstantly)
            return;
        m_LastAnimName = source.AnimationName;
        if (Array.Find(mappings, mapping => mapping.animName == m_LastAnimName) is not { } found)
            return;
        var place = targetGameObject!.Transform;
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
