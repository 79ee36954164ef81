using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Lets guests serve themselves from dispensers.</summary>
public sealed class DispenserDrainerAbilityComponent : Cloneable, IComponent
{
    public float payoutMultiplier;
    public bool drainsAllDispensers;
}
