using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Position from which collected loot flies to the HUD.</summary>
public sealed class LootNotificationLocation : IComponent
{
    public FlyToUIManager? flyToUI;
}
