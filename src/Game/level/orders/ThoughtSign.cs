using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Thought of a guest: dots before an order, and in a room a moon once the guest wants nothing more and will sleep and go.
/// </summary>
public sealed class ThoughtSign : Component
{
    [Authored] internal SceneObject[] m_Dots = [];
    [Authored] internal SceneObject m_Moon;

    protected override void Enabled()
    {
        var isTired = IsTired();
        m_Moon.IsActive = isTired;
        foreach (var dot in m_Dots)
            dot.IsActive = !isTired;
    }

    private bool IsTired()
    {
        var room = GameNodeUtils.FindLinkedSceneParent(SceneObject, static entity => entity.isRoomStyleStation);
        var party = GameNodeUtils.FindFirst(room, Contexts.sharedInstance.game, CustomerPartyUtils.HasCustomerParty);
        if (party is null)
            return false;
        var next = CustomerUtils.HasCustomerState(party, CustomerState.ThinkingAboutRequest)
            ? CustomerStationUtils.GetPartyOrder(party)
            : CustomerStationUtils.GetNextPartyOrder(party);
        return next is { customerState: CustomerState.Sleeping };
    }
}
