using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Positions at which notifications about a party appear.</summary>
[PlainView]
public sealed class CustomerNotificationLocationsComponent : Cloneable, IComponent
{
    public int notificationsLocationId;
    public int chainBonusLocationId;
    public int flyToUILocationId;
}
