using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Raises a guest's speech bubble at a table, so that order and mood stay visible below it, and keeps its tail above
/// the guest.
/// </summary>
public sealed class AboveOrder : Component
{
    /// <summary>In world units.</summary>
    [Authored] internal float m_Rise;

    /// <summary>Horizontal distance from the tip of the tail to the centre of the bubble, in world units.</summary>
    [Authored] internal float m_Tail;

    [Authored] internal float m_HalfWidth;

    private Vector3 m_InLine;

    protected override void Created() => m_InLine = Transform.LocalPosition;

    protected override void LateFrame()
    {
        var party = GameNodeUtils.FindLinkedSceneParent(SceneObject, static entity => entity.hasCustomerState);
        Transform.LocalPosition = m_InLine;
        if (!CustomerUtils.IsInSeatedState(party))
            return;
        var place = m_InLine + new Vector3(0, m_Rise, 0);
        var speaker = GameNodeUtils.FindFirst(party, Contexts.sharedInstance.game, CustomerUtils.HasSkeletalAnim);
        var (figure, camera) = (speaker?.skeleton.animation, Runtime.Drawing.MainCamera);
        if (figure != null && camera != null)
        {
            var edge = camera.Transform.Position.X + camera.Aspect * camera.HalfHeight - m_HalfWidth;
            place.X = Math.Min(figure.Transform.Position.X + m_Tail, edge) - SceneObject.Parent!.Transform.Position.X;
        }
        Transform.LocalPosition = place;
    }
}
