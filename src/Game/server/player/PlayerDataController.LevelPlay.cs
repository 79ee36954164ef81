using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The record during a level: what the level itself takes and gives counts only until its end.</summary>
public sealed partial class PlayerDataController
{
    /// <summary>What the player had when the level began. The server's answer to its report builds on that.</summary>
    private ItemQuantity[]? m_CachedInventoryAtLevelStart;

    private DateTimeOffset m_DateTimeAtLevelStart;

    /// <summary>An answer about a finished level is in the record.</summary>
    public static event Action<LevelFinishResponse> OnLevelFinished
    {
        add => GameState.Of<Listeners>().LevelFinished += value;
        remove => GameState.Of<Listeners>().LevelFinished -= value;
    }

    public int GetSecondsSinceLevelStart() => (int)(Runtime.Clock.UtcDate - m_DateTimeAtLevelStart).TotalSeconds;

    /// <summary>For what stays when the level is over, though its report does not name it.</summary>
    public void AddRewardToCachedInventory(ItemQuantity item)
    {
        // All that is a line of the inventory. The rest is kept elsewhere, and no level takes it back.
        if (item.type is AwardableItemType.Currency or AwardableItemType.Boost or AwardableItemType.FeatureUnlock
            or AwardableItemType.CollectionRoll or AwardableItemType.LevelContinue)
            PlayerDataUtils.AddInventoryItem(
                ref m_CachedInventoryAtLevelStart, item.type, item.refId, item.quantity);
    }

    public void DeductItemsFromCachedInventory(ItemQuantity[]? itemQuantities)
    {
        if (m_CachedInventoryAtLevelStart is { } inventory)
            PlayerDataUtils.PayCost(inventory, itemQuantities, noMetrics: true);
    }

    /// <summary>
    /// The player leaves a level whose report has no answer yet. What he does from now on is not part of it.
    /// </summary>
    internal void LeaveLevel()
    {
        if (m_CachedInventoryAtLevelStart is { } inventory)
            ReplaceInventory(inventory);
        m_CachedInventoryAtLevelStart = null;
        BoostConsumer.ClearItems();
    }

    private void OnLevelInitResponseFunc(LevelInitResponse response) => BoostConsumer.Init(response.AvailablePackages);

    private void OnLevelStartResponseFunc(LevelStartResponse response)
    {
        m_DateTimeAtLevelStart = Runtime.Clock.UtcDate;
        BoostConsumer.ActiveItems = [.. response.ActiveBoosts.OfType<Boost>()];
        PlayerDataUtils.PayCost(Inventory, response.Costs);
        AddRewardsToInventory(response.Rewards);
        m_CachedInventoryAtLevelStart = PlayerDataUtils.CloneInventory();
    }

    private void OnLevelFinishResponseFunc(LevelFinishResponse response)
    {
        if (Player is not { } player)
            return;
        foreach (var character in response.charactersUpdated)
            player.Characters[character.id] = character;
        if (response.venueProgressMap is { } venues)
            player.VenueProgressMap = venues;
        else if (GetVenueProgress(response.levelPath.venueId) is { } venue)
            player.VenueProgressMap[venue.id] = venue.After(response);
        LeaveLevel();
        AddRewardsToInventory(response.rewards);
        PayCosts(response.costs);
        if (VaultEventManager.Instance.UpdateFromVaultEventProgressUpdates(response.vaultEventUpdates))
            VaultEventManager.Instance.SendEventUpdatedEvent();
        GameState.Of<Listeners>().LevelFinished?.Invoke(response);
    }
}
