/*
 * Tells whether an item or reward would give the player something they already have. The overload
 * with type and refId decides by item type, using the static config and the player's current
 * state. The others unwrap an ItemQuantity, a reward item or a reward and lead back to it, so
 * rewards inside rewards are searched recursively until one owned item is found.
 */
namespace Marrowick.Game;

/// <summary>Ownership of items that exist only once.</summary>
public static partial class PlayerDataUtils
{
    /// <summary>Returns whether a reward contains something that the player already has. Ignores consumables.</summary>
    public static bool AreAnyNonConsumablesAlreadyOwned(
        AwardableItemType type, int refId, ItemQuantity.UpgradeItem? upgradeItem = null)
    {
        var config = StaticConfigController.Instance;
        // Items missing from the config count as not owned. An outfit counts as owned as soon as
        // one of its pieces is.
        return type switch
        {
            AwardableItemType.CharacterSkin =>
                config.GetCharacterSkinById(refId) is { } skin
                && CharacterDataUtils.GetCharacterData(skin.characterId) is { } character
                && character.OwnedSkins.Contains(refId),
            AwardableItemType.AvatarItem => AvatarDataUtils.IsAvatarItemOwned(refId),
            AwardableItemType.AvatarOutfit =>
                config.GetAvatarSetById(refId)?.avatarItems is { } items
                && items.Any(item => AvatarDataUtils.IsAvatarItemOwned(item.id)),
            AwardableItemType.Reward => AreAnyNonConsumablesAlreadyOwned(RewardManager.Instance.GetRewardSync(refId)),
            AwardableItemType.Upgrade => upgradeItem is not null && IsUpgradeOwned(refId, upgradeItem),
            AwardableItemType.FeatureUnlock => GetOwnedAmount(type, refId) > 0,
            AwardableItemType.MapItem =>
                config.GetMapItemById(refId)?.mapItemGroup is { } group
                && MapManager.IsGroupStateOwned(group.id, refId),
            AwardableItemType.SuperHelperChefSkin => SuperHelperChefDataUtil.IsSuperHelperChefSkinOwned(refId),
            _ => false,
        };
    }

    /// <summary>
    /// upgradeItem has to be passed on, as the Upgrade case returns false without it.
    /// </summary>
    public static bool AreAnyNonConsumablesAlreadyOwned(ItemQuantity? itemQuantity) =>
        itemQuantity is not null
        && AreAnyNonConsumablesAlreadyOwned(itemQuantity.type, itemQuantity.refId, itemQuantity.upgradeItem);

    /// <summary>
    /// The nested reward is checked in addition to the item itself; a null one gives false and ends
    /// the recursion.
    /// </summary>
    public static bool AreAnyNonConsumablesAlreadyOwned(RewardItemForClient? item) =>
        item is not null
        && (AreAnyNonConsumablesAlreadyOwned(item.type, item.refId, item.upgradeItem)
            || AreAnyNonConsumablesAlreadyOwned(item.nestedReward));

    public static bool AreAnyNonConsumablesAlreadyOwned(RewardForClient? rewardForClient) =>
        rewardForClient is not null && Array.Exists(rewardForClient.contents, AreAnyNonConsumablesAlreadyOwned);

    /// <summary>
    /// A higher level covers the lower ones: with level 3 reached, an item for level 2 is owned and
    /// one for level 4 is not.
    /// </summary>
    private static bool IsUpgradeOwned(int refId, ItemQuantity.UpgradeItem item)
    {
        if (PlayerDataController.Instance.GetVenueProgress(item.venue) is not { } progress)
            return false;
        if (progress.GetUpgrades(item.upgradeCategory) is { } upgrades)
            return upgrades.TryGetValue(refId, out var upgrade) && upgrade.level >= item.level;
        // Reached only when GetUpgrades returns null for the category, not when the upgrade itself
        // is missing.
        DebugUtils.LogError($"Unhandled UpgradeCategory '{item.upgradeCategory}'!");
        return false;
    }
}
