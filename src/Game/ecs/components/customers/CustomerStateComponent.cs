/*
 * Stores the current state of a party and announces changes to listeners on the same entity.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Self)]
public sealed class CustomerStateComponent : IComponent
{
    public CustomerState state;

    public override string ToString() => $"CustomerState({state})";
}
