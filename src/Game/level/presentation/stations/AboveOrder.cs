using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Raises a guest's speech bubble at a table, so that order and mood stay visible below it.</summary>
public sealed class AboveOrder : Component
{
    /// <summary>In world units.</summary>
    [Authored] internal float m_Rise;

    private Vector3 m_InLine;

    protected override void Created() => m_InLine = Transform.LocalPosition;

    protected override void LateFrame()
    {
        var party = GameNodeUtils.FindLinkedSceneParent(SceneObject, static entity => entity.hasCustomerState);
        var rise = CustomerUtils.IsInSeatedState(party) ? m_Rise : 0;
        Transform.LocalPosition = m_InLine + new Vector3(0, rise, 0);
    }
}
