namespace Marrowick.Game;

/// <summary>One stop of a route.</summary>
public sealed class DestinationInfo
{
    public int entityId;

    /// <summary>The stop is a connector on the way to another floor.</summary>
    public bool debugElevatorFloor;

    /// <summary>There is nothing to do at this stop: it is about to be dropped.</summary>
    public bool undeliverableRoom;

    public override string ToString() =>
        $"{(debugElevatorFloor ? "elevator" : undeliverableRoom ? "undeliverable" : "")}{entityId}";
}
