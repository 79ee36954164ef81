using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where collected loot takes off for the HUD.</summary>
public sealed class LootNotificationLocation : IComponent
{
    public FlyToUIManager? flyToUI;
}
