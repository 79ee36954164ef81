using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A venue in which the heroine cooks. The town has none, so it is never switched on.</summary>
public sealed class VenueSystems_Cooking : ActivatableFeature
{
    public VenueSystems_Cooking(Contexts contexts)
    {
        Add(new UISystems(contexts));
        Add(new LevelSystems_Cooking(contexts));
        Add(new BoostSystems(contexts));
        Add(new AttendantSystems_Cooking(contexts));
        Add(new CustomerSystems_Cooking(contexts));
        Reserve("SupplyQueueSystems_Cooking", "cooking");
        Add(new HelperSystems(contexts));
        Add(new QuantityDisplaySystem(contexts));
        Add(new StationHintSystem(contexts));
        Add(new EventSystems(contexts));
        Add(new LateExecuteSystems(contexts));
    }
}
