/*
 * Holds the animation states, the delays between them and the station states they require.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Occasional idle animation of a station.</summary>
[PlainView]
public sealed class StationFidgetAnimationComponent : IComponent
{
    public string[] fidgetStates = [];
    public string idleState = "";
    /// <summary>
    /// Starts at -1, so an unset first delay can be told from a delay of zero.
    /// </summary>
    public float firstFidgetDelay = -1;
    public float minDelay;
    public float maxDelay;
    public StationState[] requiredStationStates = [];
}
