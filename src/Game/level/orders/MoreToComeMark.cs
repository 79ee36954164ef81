using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Order bubble: a second one behind it, of guests who will order something else after these dishes.</summary>
public sealed class MoreToComeMark : Component
{
    [Authored] internal SceneObject m_Mark = null!;

    protected override void Enabled() => m_Mark.IsActive = false;

    protected override void LateFrame()
    {
        var context = Contexts.sharedInstance.game;
        m_Mark.IsActive = GameEntityLink.GetLinkedEntity(SceneObject) is { } bubble
            && GameNodeUtils.FindInParents(bubble, context, CustomerStationUtils.IsCustomerStation) is { } table
            && CustomerUtils.FindFirstCustomer(table, context) is { } party
            && WillOrderAgain(party);
    }

    private static bool WillOrderAgain(GameEntity party) =>
        CustomerUtils.IsWaitingForRequest(party)
        && CustomerStationUtils.GetNextPartyOrder(party) is { customerState: CustomerState.Consuming, supplies: [_, ..] next }
        && !next.Contains(SupplyUtils.kDispenserDrain);
}
