using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A party can be tapped while it waits. At a table its area would hide that of the table.</summary>
public sealed class WaitingPartyTouch : Component
{
    [Authored] internal Collider m_Area = null!;

    protected override void LateFrame() => m_Area.IsEnabled =
        GameNodeUtils.FindLinkedSceneParent(SceneObject, CustomerPartyUtils.HasCustomerParty) is { } party
        && CustomerUtils.IsInLineState(party);
}
