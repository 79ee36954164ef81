using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where news about a party show up.</summary>
[PlainView]
public sealed class CustomerNotificationLocationsComponent : Cloneable, IComponent
{
    public int notificationsLocationId;
    public int chainBonusLocationId;
    public int flyToUILocationId;
}
