using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes a party tappable only while it waits in line. At a table, its area would cover the table's.</summary>
public sealed class WaitingPartyTouch : Component
{
    [Authored] internal Collider m_Area = null!;

    protected override void LateFrame() => m_Area.IsEnabled =
        GameNodeUtils.FindLinkedSceneParent(SceneObject, CustomerPartyUtils.HasCustomerParty) is { } party
        && CustomerUtils.IsInLineState(party);
}
