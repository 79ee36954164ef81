using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>In the trial of the van each tray hands over what it has, without waiting for the rest of the order.</summary>
public sealed class GalleryTrays : Component
{
    protected override void Started()
    {
        foreach (var tray in Contexts.sharedInstance.game.GetGroup(GameMatcher.OrderCollectorStation).GetEntities())
            tray.orderCollectorStation.canServePartialOrders = true;
    }
}
