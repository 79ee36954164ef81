namespace Marrowick.Game;

/// <summary>Stop of a route.</summary>
public sealed class DestinationInfo
{
    public int entityId;

    /// <summary>True for a connector on the way to another floor.</summary>
    public bool debugElevatorFloor;

    /// <summary>True when there is nothing to do at this stop, which will be removed.</summary>
    public bool undeliverableRoom;

    /// <summary>True when the stop no longer counts at its destination, and only keeps a ride in a lift going.</summary>
    public bool isUnmarked;

    public override string ToString() =>
        $"{(debugElevatorFloor ? "elevator" : undeliverableRoom ? "undeliverable" : "")}{entityId}";
}
