using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>State that the station enters when its countdown ends.</summary>
public sealed class DelayedStationStateTransitionComponent : IComponent
{
    public StationState fromState;
    public StationState toState;
}
