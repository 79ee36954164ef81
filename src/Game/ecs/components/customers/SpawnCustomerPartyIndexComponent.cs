using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Index of the next party to arrive.</summary>
public sealed class SpawnCustomerPartyIndexComponent : IComponent
{
    public int partyIndex;
    public int instanceId;
}
