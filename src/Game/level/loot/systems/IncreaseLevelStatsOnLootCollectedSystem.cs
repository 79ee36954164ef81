/*
 * Books selected loot into the one LevelStats component. For each pile, Execute finds the real
 * items, Count sorts them by inventory type and CountCurrency by currency, and then the pile is
 * removed. The totals are changed in place, and the component is replaced once after the last
 * pile.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Adds collected loot to the statistics and removes it.</summary>
public sealed class IncreaseLevelStatsOnLootCollectedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Stats = contexts.game.GetGroup(GameMatcher.LevelStats);

    /// <summary>Distributes hearts evenly. The first guest gets the remainder.</summary>
    public static void CollectHeartsForPartyId(int partyId, int hearts, Dictionary<int, int> heartsPerCharacter)
    {
        if (hearts < 1 || CustomerPartyUtils.GetPartyById(partyId) is not { PartyData: var party } instance)
            return;
        var left = hearts;
        // Runs backwards so that the first guest comes last and takes what is left. With 7 hearts
        // and 3 guests, the last two get 7 / 3 = 2 each and the first gets 3. The share of a guest
        // who is not valid stays in the remainder. With 2 hearts, 2 / 3 = 0, so the first guest
        // gets both.
        for (var i = party.members.Length - 1; i >= 0; i--)
        {
            var (member, share) = (party.members[i], i == 0 ? left : hearts / party.members.Length);
            if (share < 1 || !member.IsValid(instance, party))
                continue;
            heartsPerCharacter[member.characterId] = heartsPerCharacter.GetValueOrDefault(member.characterId) + share;
            left -= share;
        }
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        CustomerLootUtils.GetSelectedLootTrigger(context);

    /// <summary>
    /// Execute needs a statistics entity, so nothing is collected without one.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        m_Stats.Count > 0 && CustomerLootUtils.SelectedLoot(entity, contexts.game);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var holder = m_Stats.GetSingleEntity()!;
        foreach (var pile in entities)
        {
            foreach (var item in GameNodeUtils.FindAlloc(pile, contexts.game, InventoryFilterUtils.HasRealItem))
                Count(holder.levelStats, item.inventoryItem);
            // Must follow the counting, which looks for the items through the pile.
            EntityAssetPoolerUtils.Remove(pile);
        }
        LevelStatsUtils.ReplaceLevelStats(holder, holder.levelStats);
    }

    private static void Count(LevelStatsComponent stats, InventoryItemComponent item)
    {
        // With a quantity of 5 and 2 excluded, 3 count. Excluding more than there is gives 0, not
        // a deduction.
        var quantity = Math.Max(item.quantity - item.quantityExcludedFromStats, 0);
        switch (item.type)
        {
            case InventoryType.Currency:
                CountCurrency(stats, item, quantity);
                break;
            case InventoryType.Heart:
                stats.heartsCollected += quantity;
                // For hearts, the item's id is that of the party whose guests share them.
                CollectHeartsForPartyId(item.id, quantity, stats.heartsCollectedPerCustomer);
                break;
            case InventoryType.CustomerToken:
                stats.customersServed += quantity;
                // The party is recorded even if the quantity is 0.
                stats.servedPartyIndexes.Add(item.id);
                break;
            case InventoryType.CustomerMaxHappinessToken:
                stats.customersServedAtMaxHappiness += quantity;
                stats.maxHappinessServedPartyIndexes.Add(item.id);
                break;
            case InventoryType.ProjectPoints:
                // Points without the bonus type add nothing here.
                stats.nipProjectPointsCollected += item.bonusType == InventoryBonusType.Bonus ? quantity : 0;
                break;
            // Quest items are passed over silently, while other unlisted types are logged.
            case not InventoryType.QuestItem:
                DebugUtils.LogError($"Unhandled InventoryType '{item.type}' in changeInventoryComponent={item}");
                break;
        }
    }

    private static void CountCurrency(LevelStatsComponent stats, InventoryItemComponent item, int quantity)
    {
        switch ((StaticConfig.CurrencyType)item.id)
        {
            case StaticConfig.CurrencyType.kCoins:
                // In a cooking level, 10 coins raise both totals by 10.
                stats.coinsCollected += quantity;
                // Cooking venues have their own currency.
                stats.truckBucksCollected += CookingUtils.IsInCookingLevel() ? quantity : 0;
                break;
            case StaticConfig.CurrencyType.kGold:
                stats.gemsCollected += quantity;
                break;
            case StaticConfig.CurrencyType.TruckBucks:
                stats.truckBucksCollected += quantity;
                break;
            // Further currencies count only as a bonus, kept per currency id. The cases above come
            // first, so a bonus of coins or gems lands in their own totals.
            case var _ when item.bonusType == InventoryBonusType.Bonus:
                stats.bonusCurrencyCollected[item.id] =
                    stats.bonusCurrencyCollected.GetValueOrDefault(item.id) + quantity;
                break;
        }
    }
}
