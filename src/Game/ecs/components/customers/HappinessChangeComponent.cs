using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Waits to be added to the party's happiness.</summary>
public sealed class HappinessChangeComponent : IComponent
{
    public float deltaPercent;
}
