/*
 * Builds the localized texts that name an item, and the duration of timed ones. GetName picks the
 * source by type: simple records go through TextOf, while types with special rules have a method
 * each. Quantities are added in two ways: Counted picks a singular or plural text with a place for
 * the number, and WithQuantity puts the number and a finished name into a general text. A failed
 * lookup usually gives an empty name, and in some methods also logs an error.
 */
namespace Marrowick.Game;

public sealed partial class ItemQuantity
{
    /// <summary>
    /// Shared with the icon code, which reports the same gap.
    /// </summary>
    private const string MissingUpgrade = "data field needs to be specified for ItemQuantity of type \"upgrade\"";

    private static StringManager Strings => StringManager.Instance;

    /// <summary>Localized name. Empty when the item is unknown, null for an upgrade without a target.</summary>
    public string? GetName(bool displayQuantity, bool displayLevel = true) => type switch
    {
        AwardableItemType.Currency => GetCurrencyName(displayQuantity),
        AwardableItemType.CharacterSkin =>
            TextOf(Config.GetCharacterSkinById(refId), skin => Character.Skin.kSkinNameStringIdPrefix + skin.name),
        AwardableItemType.AvatarItem => TextOf(Config.GetAvatarItemById(refId), item => item.locIdName),
        AwardableItemType.Boost => GetBoost() is { } boost
            ? WithQuantity(Strings.GetString(boost.locIdName), displayQuantity)
            : "",
        AwardableItemType.Energy => GetEnergyName(refId <= 0 ? "LOC_ENERGY" : "LOC_EVENT_ENERGY", displayQuantity),
        AwardableItemType.Reward => GetRewardName(displayQuantity),
        AwardableItemType.Upgrade => GetUpgradeName(displayLevel),
        AwardableItemType.CharacterHearts => GetHeartsName(displayQuantity),
        AwardableItemType.Totem => TextOf(Config.GetTotemBoostById(refId), totem => totem.nameLocId),
        AwardableItemType.MapItem => TextOf(Config.GetMapItemById(refId), item => item.GetNameLocId()),
        AwardableItemType.CollectionRoll => GetCollectionRollName(),
        AwardableItemType.LevelContinue => GetLevelContinueName(displayQuantity),
        AwardableItemType.CookingPlay => Strings.GetString("smp:cookingplay:title"),
        AwardableItemType.RestaurantRowVenueUnlock => Strings.GetString("Awardable:VenueUnlock:Permanent")
            .Replace("${VENUE}", TextOf(Config.GetVenueById(refId), venue => venue.locIdName, "???")),
        AwardableItemType.SuperHelperChefSkin =>
            TextOf(SuperHelperChefUtil.GetSuperHelperChefSkin(refId), skin => skin.SuperChefSkinLocIdName),
        AwardableItemType.RewardPool => WithQuantity(GGWUtils.GetGGWTokenNameForRewardTypeId(refId), displayQuantity),
        AwardableItemType.GachaWheelSpin => WithQuantity(GGWUtils.GetGGWWheelNameFromWheelId(refId), displayQuantity),
        _ => "",
    };

    /// <summary>
    /// Returns how long the item works, such as "30m". Null for items that do not end by themselves, of which tiles show
    /// the quantity instead.
    /// </summary>
    public string? GetDurationText() =>
        type == AwardableItemType.Totem && Config.GetTotemBoostById(refId) is { } totem
            ? TimeFormatUtils.TextFormatTimeToTwoUnits(totem.durationInMinutes * 60 * quantity)
            : null;

    /// <summary>
    /// locId is called only when there is a record. The value of missing is returned as it is, not
    /// translated.
    /// </summary>
    private static string TextOf<T>(T? record, Func<T, string> locId, string missing = "") where T : class =>
        record is null ? missing : Strings.GetString(locId(record));

    /// <summary>
    /// For display only; the choice between singular and plural uses quantity itself.
    /// </summary>
    private string FormattedQuantity => StringUtils.FormatNumber(quantity);

    /// <summary>Fills the placeholder for the number, or leaves it empty.</summary>
    private string Counted(string singular, string plural, bool displayQuantity) =>
        Strings.GetString(quantity == 1 ? singular : plural, [displayQuantity ? FormattedQuantity : ""]).Trim();

    /// <summary>Some languages need another word between number and energy, as in "10 d’énergie".</summary>
    private string GetEnergyName(string id, bool displayQuantity) =>
        displayQuantity ? Counted($"{id}_SINGULAR", $"{id}_PLURAL", displayQuantity) : Strings.GetString(id);

    /// <summary>
    /// The name must be localized already, since only the text around it is looked up here.
    /// </summary>
    private string WithQuantity(string name, bool displayQuantity = true) =>
        displayQuantity ? Strings.GetString("LOC_GENERIC_QUANTITY_AND_ITEM_NAME", [FormattedQuantity, name]) : name;

    private string GetCurrencyName(bool displayQuantity)
    {
        // The generic episode currency takes the name of the current episode's currency, just as
        // it takes its icon.
        if (GetCurrency(dereferenceGenericEpisodeCurrency: true) is { } currency)
            return Counted(currency.locIdNameSingular, currency.locIdNamePlural, displayQuantity);
        // An unloaded config looks the same as a bad id at this point, because the lookup then
        // gives null too; the message tells them apart.
        DebugUtils.LogError(
            $"Bad currency id '{refId}'!{(Config.IsConfigLoaded ? "" : " (Static config not loaded)")}");
        return "";
    }

    private string GetRewardName(bool displayQuantity)
    {
        // There is no waiting for a reward: if none is returned now, the name is empty.
        var reward = RewardManager.Instance.GetRewardSync(refId);
        if (reward is null)
        {
            DebugUtils.LogError(
                $"Could not get reward id={refId} sync, may not have been loaded, investigate why.");
            return "";
        }
        // A reward without a name of its own borrows that of its only content.
        var name = reward is { locIdName: "", contents: [var only] }
            ? only.GetItemName(displayQuantity) ?? ""
            : Strings.GetString(reward.locIdName);
        // The number added here is how many of the reward this item gives, apart from any quantity
        // inside the reward.
        return WithQuantity(name, displayQuantity);
    }

    private string GetHeartsName(bool displayQuantity)
    {
        if (Config.GetCharacterById(refId) is { } character)
        {
            var name = Strings.GetString(character.locIdName);
            // Name and number are both parameters of one text, so each translation can place them
            // where its grammar needs them.
            return displayQuantity
                ? Strings.GetString("LOC_CHARACTER_HEART_QUANTITY", [name, FormattedQuantity])
                : Strings.GetString("LOC_CHARACTER_HEARTS", [name]);
        }
        DebugUtils.LogError($"Bad character id '{refId}'!");
        return "";
    }

    private string GetCollectionRollName()
    {
        var name = Strings.GetString("CollectionRoll");
        // The placeholder is removed with the space after it, so that an unknown collection leaves
        // no gap: "{NAME} Roll" would become "Roll".
        return Config.GetCollectionById(refId) is { } collection
            ? name.Replace("{NAME}", Strings.GetString(collection.locIdName))
            : name.Replace("{NAME} ", "");
    }

    private string GetLevelContinueName(bool displayQuantity)
    {
        var kind = refId switch { 1 => "NonCooking", 2 => "Cooking", _ => "Generic" };
        // For example, refId 2 with quantity 3 leads to
        // Awardable:LevelContinue:Cooking:Name:Plural. Ids other than 1 and 2 use the Generic
        // texts.
        var locId = $"Awardable:LevelContinue:{kind}:Name:";
        return Counted(locId + "Singular", locId + "Plural", displayQuantity);
    }

    private string? GetUpgradeName(bool displayLevel)
    {
        if (upgradeItem is null)
        {
            DebugUtils.LogError(MissingUpgrade);
            return null;
        }
        // Cooking venues sell random upgrades.
        var isAnyOfCookingVenue = refId == 0 && upgradeItem.venue is 9 or 10;
        string name;
        switch (upgradeItem.upgradeCategory)
        {
            // The guarded cases must stand before the plain ones of the same category, which would
            // look up id 0. In the guard, 9 or 10 is a single pattern, so both venues also need
            // refId 0.
            case UpgradeCategory.Supply when isAnyOfCookingVenue:
                // The quantity is shown in any case, because displayQuantity does not reach this
                // method, and the level is left out even if displayLevel is true.
                return WithQuantity(Strings.GetString("Store:Bundle:UpgradeCookingSupply"));
            case UpgradeCategory.Station when isAnyOfCookingVenue:
                return WithQuantity(Strings.GetString("Store:Bundle:UpgradeCookingStation"));
            case UpgradeCategory.Supply:
                name = TextOf(Config.GetSupplyById(refId), supply => supply.locIdName);
                break;
            case UpgradeCategory.Station:
                name = TextOf(Config.GetStationById(refId), station => station.locIdName);
                break;
            case UpgradeCategory.CharacterLoyalty:
                name = TextOf(Config.GetCharacterById(refId), character => character.locIdName);
                break;
            default:
                name = "";
                break;
        }
        // An upgrade with a definite target can show its level, but not the item's quantity.
        return displayLevel
            ? Strings.GetString(
                "Store:Bundle:UpgradeLevelDescription", [StringUtils.FormatNumber(upgradeItem.level), name])
            : name;
    }
}
