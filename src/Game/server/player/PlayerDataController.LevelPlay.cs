using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Player record during a level, when costs and rewards are only provisional until the level ends.</summary>
public sealed partial class PlayerDataController
{
    /// <summary>Inventory at the start of the level, to which the server's result is applied.</summary>
    private ItemQuantity[]? m_CachedInventoryAtLevelStart;

    private DateTimeOffset m_DateTimeAtLevelStart;

    /// <summary>Raised after the result of a level was applied.</summary>
    [PerGame]
    public static partial event Action<LevelFinishResponse> OnLevelFinished;

    public int GetSecondsSinceLevelStart() => (int)(Runtime.Clock.UtcDate - m_DateTimeAtLevelStart).TotalSeconds;

    /// <summary>Adds a reward that remains after the level although its report does not include it.</summary>
    public void AddRewardToCachedInventory(ItemQuantity item)
    {
        // Only types stored in the inventory; others are not reset after a level.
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
    /// Restores the inventory when the player leaves before the report was answered, so that later changes do not count
    /// as part of the level.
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
        var chapter = GetNewestChapter();
        if (response.venueProgressMap is { } venues)
            player.VenueProgressMap = venues;
        else if (GetVenueProgress(response.levelPath.venueId) is { } venue)
            player.VenueProgressMap[venue.id] = venue.After(response);
        // The list of levels opens at a new chapter, not at the one that the player has finished.
        if (GetNewestChapter() != chapter)
            SaveHighestLevel();
        LeaveLevel();
        AddRewardsToInventory(response.rewards);
        PayCosts(response.costs);
        if (VaultEventManager.Instance.UpdateFromVaultEventProgressUpdates(response.vaultEventUpdates))
            VaultEventManager.Instance.SendEventUpdatedEvent();
        OnLevelFinishedListeners?.Invoke(response);

        static ChapterPath GetNewestChapter() => VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1).Path.chapterPath;
    }
}
