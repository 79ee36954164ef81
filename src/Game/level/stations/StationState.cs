namespace Marrowick.Game;

/// <summary>State of a station. It is set by systems and determines animations and sounds.</summary>
public enum StationState
{
    None,

    /// <summary>Free table, or idle station such as a bin.</summary>
    Vacant,
    RoomDirty,

    /// <summary>Working on a request, or has just handed out the result.</summary>
    Requesting,

    /// <summary>Idle and ready for the player.</summary>
    WaitingForRequest,
    Processing,

    /// <summary>Occupied by guests, or holding a finished supply.</summary>
    Occupied,

    /// <summary>Table that is not in the level's layout.</summary>
    Locked,

    /// <summary>Timer running at a table without guests.</summary>
    ProcessingVacant,

    /// <summary>Loot left by guests is on the table.</summary>
    SpawnedLoot,
    Ruining,
    Ruined,

    /// <summary>Holding a treat that waits for a free table.</summary>
    Holding,

    /// <summary>The treat has been placed and the station is cooling down.</summary>
    HoldReleased,
    Transferring,
    TransferReceived,
    CustomerBreaking,
    CustomerBroken,
    CustomerRepairing,
}
