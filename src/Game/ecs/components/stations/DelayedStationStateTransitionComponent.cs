using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Takes place when the station's countdown is over.</summary>
public sealed class DelayedStationStateTransitionComponent : IComponent
{
    public StationState fromState;
    public StationState toState;
}
