/*
 * Builds two refill systems around one refiller, so that both work through the same object.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for guests who refill dispensers.</summary>
public sealed class TimedDispenserRefillerSystems : Feature
{
    public TimedDispenserRefillerSystems(Contexts contexts)
    {
        // Created per instance of the feature, so two trees that include it do not share a
        // refiller.
        var refiller = new TimedDispenserRefiller(contexts.game);
        Add(new FullRefillStationRefillSystem(contexts, refiller));
        Add(new RefillerCheckedOutSystem(contexts, refiller));
    }
}
