using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Self)]
public sealed class StationStateComponent : IComponent
{
    public StationState value = StationState.Vacant;

    public override string ToString() => $"StationState({value})";
}
