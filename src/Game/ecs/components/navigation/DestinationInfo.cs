/*
 * Identifies a stop by entity id, with two flags that also change its text in a printed
 * RouteComponent.
 */
namespace Marrowick.Game;

/// <summary>One stop of a route.</summary>
public sealed class DestinationInfo
{
    public int entityId;
    public bool debugElevatorFloor;
    public bool undeliverableRoom;

    /// <summary>
    /// The elevator flag wins if both are set: id 7 gives elevator7, undeliverable7 with only the
    /// other flag, and otherwise 7.
    /// </summary>
    public override string ToString() =>
        debugElevatorFloor ? $"elevator{entityId}" : undeliverableRoom ? $"undeliverable{entityId}" : $"{entityId}";
}
