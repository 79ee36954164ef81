namespace Marrowick.Game;

/// <summary>For guests who want all that the fullest dispenser holds; of equal ones, that of the largest.</summary>
public sealed class DrainOneDispensersFlingSystem(Contexts contexts)
    : ADrainDispensersFlingSystem(contexts, drainsAll: false)
{
    protected override void Drain(GameEntity[] dispensers, GameEntity customerStation)
    {
        var fullest = dispensers
            .Where(dispenser => StationUtils.GetStationQuantity(dispenser, GameContext) != 0)
            .OrderByDescending(dispenser => StationUtils.GetStationQuantity(dispenser, GameContext))
            .ThenByDescending(static dispenser => StationUtils.GetStationLevel(dispenser)?.maxCapacity ?? 0)
            .FirstOrDefault();
        if (fullest is not null)
            Empty(fullest, customerStation);
    }
}
