/*
 * Chooses the picture for an item by its type. GetIcon and GetLargeIcon end in GetAssetInfo, which
 * usually finds the configured record by refId and asks it for the icon with the given tag; some
 * types take a fixed or computed picture instead. Rewards and upgrades have helpers of their own:
 * a reward can borrow the icon of its only content, and an upgrade takes that of its character,
 * supply or station. Callers must be ready for null.
 */
namespace Marrowick.Game;

public sealed partial class ItemQuantity
{
    private const string DefaultTag = "default";

    public static AssetInfo GetAssetInfoForAmazon() => new("bundle_icons", "amazon_moments_icon");

    /// <summary>Returns null for a quality without a box.</summary>
    public static AssetInfo? GetAssetInfoForPigOfQuality(StaticConfig.QualityType quality) =>
        quality is >= StaticConfig.QualityType.kCommon and <= StaticConfig.QualityType.kEpic
            ? new AssetInfo("bundle_icons_boxes", $"icon_mystery_box_0{(int)quality}")
            : null;

    public AssetInfo? GetIcon(string tag = DefaultTag) => GetAssetInfo(tag);

    /// <summary>
    /// Types that ignore the tag, such as Energy, return their usual picture on the first attempt.
    /// With fallbackToDefault false, null tells the caller that there is no large picture.
    /// </summary>
    public AssetInfo? GetLargeIcon(bool fallbackToDefault = true) =>
        GetAssetInfo("large") ?? (fallbackToDefault ? GetAssetInfo() : null);

    /// <summary>Returns null when the item or its picture is missing.</summary>
    public AssetInfo? GetAssetInfo(string tag = DefaultTag)
    {
        switch (type)
        {
            case AwardableItemType.Currency:
                // The generic episode currency is replaced by that of the current episode, so that
                // the real picture is shown. If no episode currency is active, the placeholder's
                // own icon is used.
                return GetCurrency(dereferenceGenericEpisodeCurrency: true)?.GetIcon(tag);
            case AwardableItemType.CharacterSkin:
                return Config.GetCharacterSkinById(refId)?.GetIcon(tag);
            case AwardableItemType.AvatarItem:
                return Config.GetAvatarItemById(refId)?.GetIcon(tag);
            case AwardableItemType.AvatarOutfit:
                return Config.GetAvatarSetById(refId)?.GetIcon(tag);
            case AwardableItemType.QuestItem:
                return Config.GetQuestItemById(refId)?.GetIcon(tag);
            case AwardableItemType.Totem:
                return Config.GetTotemBoostById(refId)?.GetIcon(tag);
            case AwardableItemType.MapItem:
                return Config.GetMapItemById(refId)?.GetIcon(tag);
            case AwardableItemType.CollectionRoll:
                return Config.GetCollectionById(refId)?.GetIcon(tag);
            case AwardableItemType.Boost:
                return GetBoost()?.GetIcon(tag);
            case AwardableItemType.Energy:
                return AssetInBundle.GetLargeEnergyIcon((EnergyType)refId);
            case AwardableItemType.LootTable:
                // The picture depends on quality alone; refId plays no part.
                return GetAssetInfoForPigOfQuality(quality);
            case AwardableItemType.Reward:
                return GetRewardIcon(tag);
            case AwardableItemType.Advertisement:
                DebugUtils.LogError("Advertisement assets are not displayed to users!");
                return null;
            case AwardableItemType.Upgrade:
                return GetUpgradeIcon(tag);
            case AwardableItemType.CharacterHearts:
                // Asks for the global_store picture whatever tag the caller passed.
                return Config.GetCharacterById(refId)?.GetIcon("global_store");
            case AwardableItemType.AmazonMomentReward or AwardableItemType.AmazonIncentivesReward:
                return GetAssetInfoForAmazon();
            case AwardableItemType.LevelContinue:
                return AssetInBundle.GetLevelContinueIcon(refId);
            case AwardableItemType.CookingPlay:
                return AssetInBundle.GetCookingPlayIcon();
            case AwardableItemType.RestaurantRowVenueUnlock:
                return AssetInBundle.GetVenueRewardIcon(refId);
            case AwardableItemType.SuperHelperChefSkin:
                return SuperHelperChefUtil.GetSuperHelperChefSkin(refId)?.GetIcon(tag);
            case AwardableItemType.RewardPool:
                return GGWUtils.GetGGWRewardTypeOfId(refId)?.GetIcon(tag);
            case AwardableItemType.GachaWheelSpin:
                return GGWUtils.GetGGWheelOfId(refId)?.GetIcon(tag);
            // Types without a case have no picture, and this is not logged.
            default:
                return null;
        }
    }

    private AssetInfo? GetRewardIcon(string tag)
    {
        var reward = RewardManager.Instance.GetRewardSync(refId);
        // The reward's own icon comes first. Without one, a reward with exactly one content shows
        // that item's icon for the same tag; with two or more contents, or no loaded reward, the
        // result is null.
        return reward?.GetIcon(tag)
            ?? (reward?.contents is [var only] ? only.GetItemQuantity().GetAssetInfo(tag) : null);
    }

    private AssetInfo? GetUpgradeIcon(string tag)
    {
        // Category and level come from upgradeItem, so nothing can be chosen without it.
        if (upgradeItem is null)
        {
            DebugUtils.LogError(MissingUpgrade);
            return null;
        }
        // Id 0 names no particular supply or station, so this has to come before the lookups by
        // refId.
        if (refId == 0)
            return GetCookingUpgradeIcon(upgradeItem);
        switch (upgradeItem.upgradeCategory)
        {
            case UpgradeCategory.CharacterLoyalty:
                return Config.GetCharacterById(refId)?.GetIcon("venue_store");
            case UpgradeCategory.Supply:
                var supply = Expect(Config.GetSupplyById(refId), "Supply upgrade not found in config");
                var supplyLevel = ExpectLevel(supply, supply?.GetLevel(upgradeItem.level));
                // The tag nonstore prefers the level's own icon and falls back to the store icon;
                // other tags go straight to the store icon. An icon without an atlas gets one from
                // its bundle name: bundle_food would give food_atlas.
                return tag == "nonstore" && supplyLevel?.icon is { } icon ? InAtlas(icon) : supplyLevel?.storeIcon;
            case UpgradeCategory.Station:
                var station = Expect(Config.GetStationById(refId), "Station upgrade not found in config");
                return ExpectLevel(station, station?.GetLevel(upgradeItem.level))?.storeIcon;
            default:
                return null;
        }
    }

    /// <summary>Icon of an upgrade that is chosen at random when bought.</summary>
    private static AssetInfo? GetCookingUpgradeIcon(UpgradeItem upgrade)
    {
        var bundle = upgrade.venue switch
        {
            901 => "bundle_venue_cooking_3_art",
            10 => "bundle_venue_cooking_2_art",
            _ => null,
        };
        var name = upgrade.upgradeCategory switch
        {
            UpgradeCategory.Supply => "image_food",
            UpgradeCategory.Station => "image_stations",
            _ => null,
        };
        // Both parts are needed: a venue or category outside the lists above gives null.
        return bundle is null || name is null ? null : new AssetInfo(bundle, name);
    }

    /// <summary>Uses the atlas named after the bundle unless the icon specifies another.</summary>
    private static AssetInfo InAtlas(AssetInfo icon) =>
        icon.atlas.Length > 0
            ? icon
            : new AssetInfo(icon.bundle, $"{icon.bundle.Replace("bundle_", "")}_atlas", icon.name);

    /// <summary>
    /// Stays silent when the owner itself is missing, because that was already logged: one gap in
    /// the config gives one error, not two.
    /// </summary>
    private static T? ExpectLevel<T>(object? owner, T? level) where T : class =>
        owner is null ? null : Expect(level, "Upgrade Item level not found in config");

    /// <summary>
    /// Passes the record through unchanged, so a lookup can be checked within an expression.
    /// </summary>
    private static T? Expect<T>(T? record, string messageIfMissing) where T : class
    {
        if (record is null)
            DebugUtils.LogError(messageIfMissing);
        return record;
    }
}
