namespace Marrowick.Game;

/// <summary>For guests who want everything.</summary>
public sealed class DrainAllDispensersFlingSystem(Contexts contexts)
    : ADrainDispensersFlingSystem(contexts, drainsAll: true)
{
    protected override void Drain(GameEntity[] dispensers, GameEntity customerStation)
    {
        foreach (var dispenser in dispensers)
            Empty(dispenser, customerStation);
    }
}
