namespace Marrowick.Game;

/// <summary>Contents and order of the list of all upgrades.</summary>
internal static class VenueStoreOrder
{
    private const string Loyalty = "loyalty";

    /// <summary>Stations whose upgrades add only speed or capacity.</summary>
    public static IEnumerable<Station> GetSpeedUpgrades(Venue venue, Chapter chapter)
    {
        var stations = new HashSet<Station>();
        VenueStoreUtils.GetStationUpgrades(venue, chapter, stations);
        return stations
            .Where(static station => station.GetFirstLevel() is { } first && station.GetLevel(2) is { } second
                && second.payout <= first.payout && second.coinMultiplier <= first.coinMultiplier)
            .Order(new VenueStoreStationComparer());
    }

    public static IEnumerable<VenueStoreCoinUpgrade> GetCoinUpgrades(Venue venue, Chapter chapter) =>
        VenueStoreUtils.GetCoinUpgrades(venue, chapter).Order(new VenueStoreCoinUpgradeCompares());

    /// <summary>Guests listed by the server for which the venue has loyalty levels.</summary>
    public static IEnumerable<Character> GetCharacters(Venue venue)
    {
        var characters = new List<Character>();
        var named = VenueStoreManager.Instance.VenueStoreResponse?.CurrentCharacterUpgrades ?? [];
        foreach (var id in named.Keys)
        {
            if (StaticConfigController.Instance.GetCharacterById(id) is not { } character)
                DebugUtils.LogError($"Character not found for characterId: {id}");
            else if (CharacterDataUtils.GetCharacterLoyaltyUpgradeCount(character, venue) != 1)
                characters.Add(character);
        }
        return characters.Order(new VenueStoreCharacterComparer());
    }

    /// <summary>
    /// Returns what a later level unlocks next, or null: a new thing, without a price, or an upgrade of one that is there.
    /// </summary>
    public static (string LocIdName, LevelPath Opening, ItemQuantity[]? Cost)? FindNextToCome(
        Venue venue, Chapter chapter) =>
        GetSpeedUpgrades(venue, chapter).Select(FindLocked)
            .Concat(GetCoinUpgrades(venue, chapter).Select(static upgrade =>
                upgrade.IsSupply ? FindLocked(upgrade.Supply) : FindLocked(upgrade.Station!)))
            .Where(static next => next is not null)
            .MinBy(static next => next!.Value.Opening);

    /// <summary>
    /// Returns the chapter that has the next upgrade for speed or coins, if there is none left in this one. Null otherwise.
    /// </summary>
    public static int? FindOtherChapter(VenueStoreResponse store, Chapter chapter)
    {
        var config = StaticConfigController.Instance;
        (int Chapter, bool IsHere)[] upgrades =
        [
            .. store.StationUpgrades.Values.Select(next => Describe(
                config.GetStationById(next.id)?.GetLevel(next.level), chapter.stationIds.Contains(next.id))),
            .. store.SupplyUpgrades.Values.Select(next => Describe(
                config.GetSupplyById(next.id)?.GetLevel(next.level), chapter.supplyIds.Contains(next.id))),
        ];
        return upgrades.Length == 0 || Array.Exists(upgrades, static upgrade => upgrade.IsHere)
            ? null
            : upgrades.Min(static upgrade => upgrade.Chapter);

        (int Chapter, bool IsHere) Describe(AUpgradeLevel? next, bool isOnMenu) =>
            (next?.unlockChapterId ?? chapter.id, isOnMenu && next?.unlockChapterId <= chapter.id);
    }

    /// <summary>Names of the upgrades that the player can buy now, with their levels.</summary>
    public static IEnumerable<string> GetNamesOfUpgradesToBuy(Venue venue, Chapter chapter) =>
        FindOffers(venue, chapter).Where(static offer => PlayerDataUtils.CanAffordCost(offer.Cost))
            .Select(static offer => offer.Name);

    /// <summary>Omits stamps for guests.</summary>
    public static int CountUpgradesToBuy(Venue venue, Chapter chapter) => GetNamesOfUpgradesToBuy(venue, chapter)
        .Count(static name => !name.StartsWith(Loyalty, StringComparison.Ordinal));

    /// <summary>Whether a guest has the hearts to reach the level that their next stamp requires.</summary>
    public static bool CanRaiseGuest(Venue venue) => GetCharacters(venue).Any(character =>
        DoesStampNeedGuestLevel(venue, character)
        && CharacterDataUtils.GetCharacterData(character.id) is { } data
        && CharacterDataUtils.DoesCharacterHaveEnoughHeartsToLevelUp(data, character));

    /// <summary>Whether only the guest's own level keeps the player from buying the next stamp.</summary>
    public static bool DoesStampNeedGuestLevel(Venue venue, Character character) =>
        VenueStoreUtils.GetLoyalty(character.id).Next is { } next
        && IsStampOpen(venue, character, next, isAllOpen: false)
        && CharacterDataUtils.GetCharacterData(character.id)?.Level < next.characterLevelRequired;

    /// <summary>Whether the player lacks coins or pearls for an upgrade that is available now.</summary>
    public static bool IsAnythingTooExpensive(Venue venue, Chapter chapter) =>
        FindOffers(venue, chapter).Any(static offer => !PlayerDataUtils.CanAffordCost(offer.Cost));

    /// <summary>Whether everything that the player can buy and has not seen yet is for guests.</summary>
    public static bool HasNewsOnlyOfGuests(Venue venue, Chapter chapter)
    {
        var news = GetNamesOfUpgradesToBuy(venue, chapter)
            .Where(static name => !LocalSaveManager.Instance.IsStoreOfferSeen(name)).ToArray();
        return news.Length > 0
            && Array.TrueForAll(news, static name => name.StartsWith(Loyalty, StringComparison.Ordinal));
    }

    private static IEnumerable<(string Name, ItemQuantity[] Cost)> FindOffers(Venue venue, Chapter chapter)
    {
        var isAllOpen = VenueStoreUtils.InEndlessRun;
        return GetSpeedUpgrades(venue, chapter).Select(FindStationOffer)
            .Concat(GetCoinUpgrades(venue, chapter).Select(upgrade =>
                upgrade.IsSupply ? FindSupplyOffer(upgrade.Supply) : FindStationOffer(upgrade.Station!)))
            .Concat(GetCharacters(venue).Select(FindLoyaltyOffer))
            .Where(static offer => offer.Cost is not null)
            .Select(static offer => (offer.Name, offer.Cost!));

        (string Name, ItemQuantity[]? Cost) FindStationOffer(Station station)
        {
            var next = VenueStoreUtils.FindNextToBuy(station, isAllOpen);
            return ($"station {station.id} {next?.level}", next?.cost);
        }

        (string Name, ItemQuantity[]? Cost) FindSupplyOffer(Supply supply)
        {
            var next = VenueStoreUtils.FindNextToBuy(supply, isAllOpen);
            return ($"supply {supply.id} {next?.level}", next?.cost);
        }

        (string Name, ItemQuantity[]? Cost) FindLoyaltyOffer(Character character)
        {
            var next = VenueStoreUtils.GetLoyalty(character.id).Next;
            var isForSale = next is not null
                && IsStampOpen(venue, character, next, isAllOpen)
                && CharacterDataUtils.GetCharacterData(character.id)?.Level >= next.characterLevelRequired;
            return ($"{Loyalty} {venue.id} {character.id} {next?.level}", isForSale ? next!.cost : null);
        }
    }

    /// <summary>Whether only the guest's own level can still keep the player from buying the stamp.</summary>
    private static bool IsStampOpen(Venue venue, Character character, CharacterVenueUpgrade stamp, bool isAllOpen) =>
        CharacterDataUtils.IsCharacterLoyaltyUnlockedForVenue(character, venue)
        && (isAllOpen || LevelSelectionController.IsFiniteLevelUnlocked(stamp.UnlockPath));

    private static (string LocIdName, LevelPath Opening, ItemQuantity[]? Cost)? FindLocked(Station station)
    {
        var next = VenueStoreUtils.GetNextLevel(station);
        return VenueStoreUtils.GetOpening(station, out var isNew) is { } opening
            && (isNew || VenueStoreUtils.IsNextLocked(next))
                ? (station.locIdName, opening, isNew ? null : next?.cost)
                : null;
    }

    private static (string LocIdName, LevelPath Opening, ItemQuantity[]? Cost)? FindLocked(Supply supply)
    {
        var next = VenueStoreUtils.GetNextLevel(supply);
        return VenueStoreUtils.GetOpening(supply, out var isNew) is { } opening
            && (isNew || VenueStoreUtils.IsNextLocked(supply, next))
                ? (supply.locIdName, opening, isNew ? null : next?.cost)
                : null;
    }
}
