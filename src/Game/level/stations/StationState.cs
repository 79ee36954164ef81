namespace Marrowick.Game;

/// <summary>What a station is doing. Systems set it; animations and sounds follow it.</summary>
public enum StationState
{
    None,

    /// <summary>A free table, an idle bin.</summary>
    Vacant,
    RoomDirty,

    /// <summary>It works on what it was asked for, or has just handed it out.</summary>
    Requesting,

    /// <summary>Idle and ready for the player.</summary>
    WaitingForRequest,
    Processing,

    /// <summary>Guests sit there, or it holds what it has made.</summary>
    Occupied,

    /// <summary>A table that is no part of the level's layout.</summary>
    Locked,

    /// <summary>A timer runs at a table where nobody sits.</summary>
    ProcessingVacant,

    /// <summary>What guests have left lies there.</summary>
    SpawnedLoot,
    Ruining,
    Ruined,

    /// <summary>It holds a bonus that waits to be placed.</summary>
    Holding,

    /// <summary>The bonus was placed, and the station cools down.</summary>
    HoldReleased,
    Transferring,
    TransferReceived,
    CustomerBreaking,
    CustomerBroken,
    CustomerRepairing,
}
