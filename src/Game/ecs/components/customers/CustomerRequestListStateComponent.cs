/*
 * Attaches a bubble state to an entity; a new component reads as None, the enum's zero value.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class CustomerRequestListStateComponent : IComponent
{
    public CustomerRequestListState state;
}
