using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The helping hand that some venues have.</summary>
public sealed class HelperSystems : Feature
{
    public HelperSystems(Contexts contexts)
    {
        Reserve("StartHelperPrepareOrderSystem", "venues");
        Reserve("StartHelperCoolDownTimerSystem", "venues");
        Reserve("EndHelperPrepareOrderSystem", "venues");
        Reserve("HelperActivityIndicatorsSystem", "venues");
        Reserve("HelperInstantSupplyAnimSystem", "venues");
        Reserve("FreezeVenueHelperSystem", "venues");
    }
}
