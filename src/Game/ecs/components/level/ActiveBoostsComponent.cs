/*
 * Holds the active boosts in one mutable list and announces changes to listeners on any entity.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Any)]
public sealed class ActiveBoostsComponent : IComponent
{
    public List<Boost> active = [];

    public override string ToString() => $"ActiveBoosts{DataUtils.ToString(active, ", ")}";
}
