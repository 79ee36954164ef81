using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Guests who help themselves from the dispensers.</summary>
public sealed class DispenserDrainerAbilityComponent : Cloneable, IComponent
{
    public float payoutMultiplier;
    public bool drainsAllDispensers;
}
