using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Party of guests in the venue.</summary>
public sealed class CustomerPartyComponent : IComponent
{
    /// <summary>Index in the list of parties from the server.</summary>
    public int partyIndex;

    public int partyId;
    public int instanceId;

    /// <summary>One entry per member, in the same order.</summary>
    public List<MemberAbilitySet> memberAbilitySets = [];

    public override string ToString() => $"CustomerParty(instance={instanceId}; id={partyId})";
}
