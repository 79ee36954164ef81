using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Tells the player why a station is not serving.</summary>
public sealed class NotifyStationStatusComponent : Cloneable, IComponent
{
    public StationStatusNotification notificationType;
}
