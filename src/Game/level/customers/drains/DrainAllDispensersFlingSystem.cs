namespace Marrowick.Game;

/// <summary>Serves guests who want the contents of all dispensers.</summary>
public sealed class DrainAllDispensersFlingSystem(Contexts contexts)
    : ADrainDispensersFlingSystem(contexts, drainsAll: true)
{
    protected override void Drain(GameEntity[] dispensers, GameEntity customerStation)
    {
        foreach (var dispenser in dispensers)
            Empty(dispenser, customerStation);
    }
}
