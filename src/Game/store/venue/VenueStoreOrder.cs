namespace Marrowick.Game;

/// <summary>Contents and order of the list of all upgrades.</summary>
internal static class VenueStoreOrder
{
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

    /// <summary>Returns whether the list contains an upgrade that is available now.</summary>
    /// <param name="canBeTooDear">Whether upgrades count for which the player lacks the money.</param>
    public static bool HasUpgradeToBuy(Venue venue, Chapter chapter, bool canBeTooDear)
    {
        var isAllOpen = LevelSelectionController.Instance.SelectedLevelType == Level.LevelType.infinite;
        return GetSpeedUpgrades(venue, chapter).Any(CanBuyStation)
            || GetCoinUpgrades(venue, chapter)
                .Any(upgrade => upgrade.IsSupply ? CanBuySupply(upgrade.Supply) : CanBuyStation(upgrade.Station!))
            || GetCharacters(venue).Any(CanBuyLoyalty);

        bool CanBuyStation(Station station) =>
            PlayerDataController.Instance.GetNextStationLevelByStationId(station.id) is { } next
            && !StationUtils.IsStationLocked(station) && (isAllOpen || !StationUtils.IsStationLevelLocked(next))
            && CanPay(next.cost);

        bool CanBuySupply(Supply supply) =>
            supply.GetLevel(PlayerDataController.Instance.GetSupplyLevel(supply.id) + 1) is { } next
            && !SupplyUtils.IsSupplyLocked(supply) && (isAllOpen || !SupplyUtils.IsSupplyLevelLocked(supply, next))
            && CanPay(next.cost);

        bool CanBuyLoyalty(Character character) =>
            VenueStoreUtils.GetLoyalty(character.id).Next is { } next
            && CharacterDataUtils.IsCharacterLoyaltyUnlockedForVenue(character, venue)
            && (isAllOpen || LevelSelectionController.IsFiniteLevelUnlocked(next.UnlockPath))
            && CanPay(next.cost);

        bool CanPay(ItemQuantity[] cost) => canBeTooDear || PlayerDataUtils.CanAffordCost(cost);
    }
}
