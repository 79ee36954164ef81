using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Guests who fill dispensers up.</summary>
public sealed class TimedDispenserRefillerSystems : Feature
{
    public TimedDispenserRefillerSystems(Contexts contexts)
    {
        var refiller = new TimedDispenserRefiller(contexts.game);
        Add(new FullRefillStationRefillSystem(contexts, refiller));
        Add(new RefillerCheckedOutSystem(contexts, refiller));
    }
}
