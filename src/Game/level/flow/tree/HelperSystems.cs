using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The helping hand that some venues have.</summary>
public sealed class HelperSystems : Feature
{
    public HelperSystems(Contexts contexts)
    {
        Reserve("StartHelperPrepareOrderSystem");
        Reserve("StartHelperCoolDownTimerSystem");
        Reserve("EndHelperPrepareOrderSystem");
        Reserve("HelperActivityIndicatorsSystem");
        Reserve("HelperInstantSupplyAnimSystem");
        Reserve("FreezeVenueHelperSystem");
    }
}
