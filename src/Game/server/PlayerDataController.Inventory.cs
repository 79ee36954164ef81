/*
 * Reads what the player holds from the current record and adds rewards to it locally. Energy is
 * looked up in its own balances, everything else in the inventory line that matches type and id.
 * Additions of counted items go through ChangeQuantity, and one update event follows the whole
 * batch, not each item.
 */
namespace Marrowick.Game;

/// <summary>What the player owns, between two answers of the server.</summary>
public sealed partial class PlayerDataController
{
    public int GetQuantity(AwardableItemType type, int refId)
    {
        if (type == AwardableItemType.Energy)
            return (int)(Player?.GetEnergyBalance((EnergyType)refId)?.energy ?? 0);
        // No player means an empty inventory, so a missing record and a missing line both give 0.
        return GetInventoryItem(type, refId)?.quantity ?? 0;
    }

    public int GetCurrencyBalance(int currencyId) => GetQuantity(AwardableItemType.Currency, currencyId);

    public ItemQuantity? GetInventoryItem(AwardableItemType type, int id) =>
        Array.Find(Inventory, line => line.type == type && line.refId == id);

    /// <summary>Adds what is counted; the server's next record brings the rest.</summary>
    public void AddRewardsToInventory(ItemQuantity[]? rewards)
    {
        if (rewards is null || Player is not { } player)
            return;
        foreach (var item in rewards)
        {
            switch (item.type)
            {
                case AwardableItemType.Currency or AwardableItemType.Boost or AwardableItemType.FeatureUnlock
                    or AwardableItemType.CollectionRoll or AwardableItemType.LevelContinue:
                    ChangeQuantity(player, item);
                    break;
                // Energy without a balance in the record matches no case and is passed over, as
                // are types not named here.
                case AwardableItemType.Energy when player.GetEnergyBalance((EnergyType)item.refId) is { } energy:
                    energy.energy += item.quantity;
                    break;
            }
        }
        PostPlayerDataUpdatedEvent();
    }

    private static void ChangeQuantity(PlayerData player, ItemQuantity item)
    {
        // Must be read before the add: afterwards a first reward would already count as owned and
        // its unlock would not be published.
        var isNew = PlayerDataUtils.GetOwnedAmount(item.type, item.refId) == 0;
        // A property cannot be passed by ref, so the array goes through a local and is written
        // back.
        ItemQuantity[]? inventory = player.Inventory;
        PlayerDataUtils.AddInventoryItem(ref inventory, item.type, item.refId, item.quantity);
        player.Inventory = inventory!;
        if (item.type == AwardableItemType.Currency)
            CurrencyAmountChangedEvent.Post(item.refId);
        if (isNew)
            FeatureUnlockManager.TryPublishFeatureUnlockedForReward(item.type, item.refId);
    }
}
