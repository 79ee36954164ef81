/*
 * Runs the helper's work as start, cooldown, end and display systems on shared contexts, so an
 * order started in a frame is visible to the later ones in that frame.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for the helper in some venues.</summary>
public sealed class HelperSystems : Feature
{
    public HelperSystems(Contexts contexts)
    {
        Add(new StartHelperPrepareOrderSystem(contexts));
        Add(new StartHelperCoolDownTimerSystem(contexts));
        Add(new EndHelperPrepareOrderSystem(contexts));
        Add(new HelperActivityIndicatorsSystem(contexts));
        Add(new HelperInstantSupplyAnimSystem(contexts));
        Add(new FreezeVenueHelperSystem(contexts));
    }
}
