using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A venue in which the heroine cooks. The town has none, so it is never switched on.</summary>
public sealed class VenueSystems_Cooking : ActivatableFeature
{
    public VenueSystems_Cooking(Contexts contexts)
    {
        Add(new TryToEndLevelSystem_Cooking(contexts));
        Add(new CustomerOccupiesStationOnVisitedSystem(contexts));
        Add(new ImmediateStationStateTransitionSystem(contexts));
        Add(new CutsInLineFreezesOtherRequestsSystem(contexts));
    }
}
