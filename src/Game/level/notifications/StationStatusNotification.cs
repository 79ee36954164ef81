namespace Marrowick.Game;

/// <summary>Reason why a station does not do what the player wants.</summary>
public enum StationStatusNotification
{
    None,
    StationLocked,
    ActionDenied,
}
