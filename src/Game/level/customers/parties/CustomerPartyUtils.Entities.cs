namespace Marrowick.Game;

/// <summary>Conversion between party entities and their entries in the party list.</summary>
public static partial class CustomerPartyUtils
{
    public static bool HasCustomerParty(GameEntity entity) => entity.hasCustomerParty;

    public static bool IsPartyMember(GameEntity entity) =>
        entity.hasSkeleton
        && GameNodeUtils.FindInParents(entity, Contexts.sharedInstance.game, HasCustomerParty) is not null;

    /// <summary>Assigns a party to the spawn signal.</summary>
    /// <param name="position">Index in the list, which may differ from the party's spawn index.</param>
    public static PartyInstance? SpawnCustomerParty(GameEntity signal, int position, int instanceId)
    {
        if (Parties?.ElementAtOrDefault(position) is not { } party)
            return null;
        signal.AddSpawnCustomerPartyIndex(
            party.OverrideSpawnIndex >= 0 ? party.OverrideSpawnIndex : position, instanceId);
        signal.isTutorialCustomerParty = party.IsTutorialParty;
        return party;
    }

    public static PartyInstance? GetPartyInstance(GameEntity? customer) =>
        customer is { hasCustomerParty: true }
            ? Find(customer.customerParty.partyId, customer.isTutorialCustomerParty)
            : null;

    public static Party? GetPartyConfig(GameEntity? customer) => GetPartyInstance(customer)?.PartyData;

    public static void FindPartyMembers(GameEntity root, GameContext context, List<GameEntity> members) =>
        GameNodeUtils.Find(root, context, IsPartyMember, members);

    /// <summary>Counts the members of the first party found at or below the root.</summary>
    public static int CountMembers(GameEntity? root, GameContext context) =>
        GetPartyConfig(GameNodeUtils.FindFirst(root, context, HasCustomerParty))?.members.Length ?? 0;

    public static bool PartyOrderContainsHelperRequests(GameEntity customer) =>
        Array.Exists(CustomerStationUtils.GetPartyOrder(customer)?.supplies ?? [], SupplyUtils.IsHelperOrder);

    public static bool PartyOrderIsSelfService(GameEntity customer) =>
        CustomerStationUtils.GetPartyOrder(customer) is { isSelfServe: true };

    public static bool PartyEntityHasAbility(GameEntity customer, Type abilityType) =>
        customer.hasCustomerParty
        && customer.customerParty.memberAbilitySets
            .Exists(set => Character.ContainsAbility(set.abilities, abilityType));
}
