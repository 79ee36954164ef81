namespace Marrowick.Game;

/// <summary>
/// Serves guests who want the contents of the fullest dispenser, or of the largest among equally full ones.
/// </summary>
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
