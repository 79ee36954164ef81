using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Guests who fill dispensers up.</summary>
public sealed class TimedDispenserRefillerSystems : Feature
{
    public TimedDispenserRefillerSystems(Contexts contexts)
    {
        Reserve("TimedDispenserRefiller", "venues");
        Reserve("FullRefillStationRefillSystem", "venues");
        Reserve("RefillerCheckedOutSystem", "venues");
    }
}
