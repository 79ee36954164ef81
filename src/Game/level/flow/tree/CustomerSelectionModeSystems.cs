using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Picking the guest whom a boost is meant for.</summary>
public sealed class CustomerSelectionModeSystems : Feature
{
    public CustomerSelectionModeSystems(Contexts contexts)
    {
        Add(new CustomerSelectionModeSystem(contexts));
        Add(new CustomerSelectionTransitionSystem(contexts));
        Add(new CustomerSelectionEndSystem(contexts));
    }
}
