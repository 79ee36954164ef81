/*
 * Stores the current state of a station, Vacant at first, and raises change events for listeners
 * on the same entity.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Self), PlainView]
public sealed class StationStateComponent : IComponent
{
    public StationState value = StationState.Vacant;

    public override string ToString() => $"StationState({value})";
}
