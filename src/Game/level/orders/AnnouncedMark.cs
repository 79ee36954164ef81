using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Order bubble: check mark of guests who were sent to an activity and go as soon as there is room.</summary>
public sealed class AnnouncedMark : Component
{
    [Authored] internal SceneObject m_Mark = null!;

    protected override void LateFrame()
    {
        var context = Contexts.sharedInstance.game;
        m_Mark.IsActive = CustomerActivityUtils.IsAnyoneAnnounced(context)
            && GameEntityLink.GetLinkedEntity(SceneObject) is { } bubble
            && GameNodeUtils.FindInParents(bubble, context, CustomerStationUtils.IsCustomerStation) is { } table
            && CustomerActivityUtils.IsAnnounced(CustomerUtils.FindFirstCustomer(table, context), context);
    }
}
