using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Pending change of a party's happiness.</summary>
public sealed class HappinessChangeComponent : IComponent
{
    public float deltaPercent;
}
