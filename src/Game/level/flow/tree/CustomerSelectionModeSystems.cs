using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for selecting the guest who receives a boost.</summary>
public sealed class CustomerSelectionModeSystems : Feature
{
    public CustomerSelectionModeSystems(Contexts contexts)
    {
        Add(new CustomerSelectionModeSystem(contexts));
        Add(new CustomerSelectionTransitionSystem(contexts));
        Add(new CustomerSelectionEndSystem(contexts));
    }
}
