using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The party that is to come in next.</summary>
public sealed class SpawnCustomerPartyIndexComponent : IComponent
{
    public int partyIndex;
    public int instanceId;
}
