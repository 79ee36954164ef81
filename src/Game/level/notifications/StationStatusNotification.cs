namespace Marrowick.Game;

/// <summary>Why a station does not do what the player asks of it.</summary>
public enum StationStatusNotification
{
    None,
    StationLocked,
    ActionDenied,
}
