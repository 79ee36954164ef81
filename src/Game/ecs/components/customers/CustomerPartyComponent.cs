using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A party as it stands in the venue.</summary>
public sealed class CustomerPartyComponent : IComponent
{
    /// <summary>Its place among the parties that the server has dealt.</summary>
    public int partyIndex;

    public int partyId;
    public int instanceId;

    /// <summary>One for each member, in their order.</summary>
    public List<MemberAbilitySet> memberAbilitySets = [];

    public override string ToString() => $"CustomerParty(instance={instanceId}; id={partyId})";
}
