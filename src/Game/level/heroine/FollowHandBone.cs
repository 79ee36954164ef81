/*
 * Places both containers at their hand bones late in the frame, once Started has found all five
 * references set. A negative horizontal skeleton scale counts as turned.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps two containers on a figure's hands. When the figure turns, the containers swap hands instead of being
/// mirrored.
/// </summary>
[FrameOrder(1)]
public sealed class FollowHandBone : Component
{
    public Transform? skeletonTransform;
    public Transform? leftHandBone;
    public Transform? rightHandBone;
    public Transform? leftHandContainer;
    public Transform? rightHandContainer;
    public Vector3 leftHandOffset;
    public Vector3 rightHandOffset;
    /// <summary>
    /// Started can turn this off but not on. Code that sets it later must make sure the references
    /// exist, since LateFrame does not check them.
    /// </summary>
    public bool following = true;

    protected override void Started() => following &= skeletonTransform != null
        && leftHandBone != null && rightHandBone != null && leftHandContainer != null && rightHandContainer != null;

    protected override void LateFrame()
    {
        if (!following)
            return;
        var (left, right) =
            skeletonTransform!.LocalScale.X < 0 ? (rightHandBone, leftHandBone) : (leftHandBone, rightHandBone);
        // Offsets are added in world space and belong to the container, so they stay the same
        // after a swap.
        leftHandContainer!.Position = left!.Position + leftHandOffset;
        rightHandContainer!.Position = right!.Position + rightHandOffset;
    }
}
