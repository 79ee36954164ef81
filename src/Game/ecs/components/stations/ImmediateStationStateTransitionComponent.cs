/*
 * Describes a station's change from one state to another, with a delay counted in frames that is
 * zero by default.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class ImmediateStationStateTransitionComponent : IComponent
{
    public StationState fromState;
    public StationState toState;
    public int frameDelay;
}
