/*
 * Turns the loot that a party's data lists into inventory items below the customer, and translates
 * between award types and inventory types. GetPartyLoot supplies the entries for both the actual
 * drop and the prediction. Currency of the current event is a special case: it is kept as project
 * points with id 0, and ToAwardableType restores the currency's id. The level statistics record
 * which party indexes have dropped their loot.
 */
namespace Marrowick.Game;

// Additional loot that the server has assigned to a party.
public static partial class CustomerLootUtils
{
    public static ItemQuantity[] GetPartyLoot(GameEntity customer)
    {
        // A missing party or missing loot yields an empty array without an error, while a customer
        // without the component is logged.
        if (customer.hasCustomerParty)
            return CustomerPartyUtils.GetPartyByIndex(customer.customerParty.partyIndex)?.PartyData.loot ?? [];
        DebugUtils.LogError(
            "Customer entity expected to have a customer party component! Did you call on the right entity?");
        return [];
    }

    /// <summary>Adds the party's assigned loot, once per party even if it returns in a continued level.</summary>
    /// <returns>Whether any was added.</returns>
    public static bool AddCustomerLootDropsFromLevelQueueToLootable(GameEntity customer, GameContext context)
    {
        var loot = GetPartyLoot(customer);
        var dropped = LevelStatsUtils.LevelStatsEntity?.levelStats.droppedLootPartyIndexes;
        // Loot that is not empty proves that the customer has a party, so partyIndex can be read
        // here. Without level statistics there is no record to check or to extend.
        if (loot.Length == 0 || dropped is not null && dropped.Contains(customer.customerParty.partyIndex))
            return false;
        foreach (var entry in loot)
        {
            // Event currency must be recognised first, since ToInventoryType would make it
            // ordinary currency.
            var (type, id) =
                IsEventCurrency(entry) ? (InventoryType.ProjectPoints, 0) : (ToInventoryType(entry.type), entry.refId);
            // The entry joins an existing bonus item of its kind: 50 coins on top of 20 bonus
            // coins make one item of 70.
            InventoryFilterUtils.IncreaseInventoryInChild(
                customer, context, InventoryFilterUtils.Filter(type, id, InventoryBonusType.Bonus), entry.quantity);
        }
        dropped?.Add(customer.customerParty.partyIndex);
        return true;
    }

    public static int PredictLTEventCurrencyBonusPartyLoot(GameEntity customer) =>
        GetPartyLoot(customer).Where(IsEventCurrency).Sum(entry => entry.quantity);

    public static InventoryType ToInventoryType(AwardableItemType type)
    {
        switch (type)
        {
            case AwardableItemType.Nothing: return InventoryType.None;
            case AwardableItemType.Currency: return InventoryType.Currency;
            case AwardableItemType.QuestItem: return InventoryType.QuestItem;
            case AwardableItemType.Boost: return InventoryType.Boost;
            case AwardableItemType.CharacterHearts: return InventoryType.Heart;
            default:
                DebugUtils.LogError($"ToInventoryType: Unrecognized award type={type}");
                return InventoryType.None;
        }
    }

    /// <param name="itemId">Replaced by the currency of the event for event points.</param>
    public static AwardableItemType ToAwardableType(InventoryType type, ref int itemId)
    {
        switch (type)
        {
            case InventoryType.Currency: return AwardableItemType.Currency;
            case InventoryType.QuestItem: return AwardableItemType.QuestItem;
            case InventoryType.Boost: return AwardableItemType.Boost;
            case InventoryType.ProjectPoints:
                itemId = LTEventUtils.GetCurrentEventCurrencyId();
                return AwardableItemType.Currency;
            default:
                DebugUtils.LogError($"ToAwardableType: Unrecognized award type={type}");
                return AwardableItemType.Nothing;
        }
    }

    /// <summary>
    /// Ids are compared only for currency, because a quest item could have the same number.
    /// </summary>
    private static bool IsEventCurrency(ItemQuantity entry) =>
        entry.type == AwardableItemType.Currency && entry.refId == LTEventUtils.GetCurrentEventCurrencyId();
}
