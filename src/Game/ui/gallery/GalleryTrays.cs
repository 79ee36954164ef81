using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Lets each tray in the van's trial level serve its dishes without waiting for the rest of the order.
/// </summary>
public sealed class GalleryTrays : Component
{
    protected override void Started()
    {
        foreach (var tray in Contexts.sharedInstance.game.GetGroup(GameMatcher.OrderCollectorStation).GetEntities())
            tray.orderCollectorStation.canServePartialOrders = true;
    }
}
