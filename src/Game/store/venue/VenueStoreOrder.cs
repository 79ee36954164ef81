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

    /// <summary>Returns whether a later level unlocks another upgrade of the list.</summary>
    public static bool HasUpgradeToCome(Venue venue, Chapter chapter)
    {
        return GetSpeedUpgrades(venue, chapter).Any(IsToCome) || GetCoinUpgrades(venue, chapter).Any(static upgrade =>
            upgrade.IsSupply
                ? VenueStoreUtils.IsNextLocked(upgrade.Supply, VenueStoreUtils.GetNextLevel(upgrade.Supply))
                : IsToCome(upgrade.Station!));

        static bool IsToCome(Station station) => VenueStoreUtils.IsNextLocked(VenueStoreUtils.GetNextLevel(station));
    }

    /// <summary>Returns whether the list contains an upgrade that is available now.</summary>
    /// <param name="canBeTooDear">Whether upgrades count for which the player lacks the money.</param>
    public static bool HasUpgradeToBuy(Venue venue, Chapter chapter, bool canBeTooDear)
    {
        var isAllOpen = VenueStoreUtils.InEndlessRun;
        return GetSpeedUpgrades(venue, chapter).Select(GetStationCost)
            .Concat(GetCoinUpgrades(venue, chapter).Select(upgrade => upgrade.IsSupply
                ? VenueStoreUtils.FindNextToBuy(upgrade.Supply, isAllOpen)?.cost
                : GetStationCost(upgrade.Station!)))
            .Concat(GetCharacters(venue).Select(GetLoyaltyCost))
            .Any(cost => cost is not null && (canBeTooDear || PlayerDataUtils.CanAffordCost(cost)));

        ItemQuantity[]? GetStationCost(Station station) => VenueStoreUtils.FindNextToBuy(station, isAllOpen)?.cost;

        ItemQuantity[]? GetLoyaltyCost(Character character) =>
            VenueStoreUtils.GetLoyalty(character.id).Next is { } next
            && CharacterDataUtils.IsCharacterLoyaltyUnlockedForVenue(character, venue)
            && (isAllOpen || LevelSelectionController.IsFiniteLevelUnlocked(next.UnlockPath))
                ? next.cost
                : null;
    }
}
