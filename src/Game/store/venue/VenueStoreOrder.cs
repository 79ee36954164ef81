namespace Marrowick.Game;

/// <summary>What the list of all upgrades has, and in which order: the earliest first, those that are done last.</summary>
internal static class VenueStoreOrder
{
    private const int Done = 10101;

    private static PlayerDataController Player => PlayerDataController.Instance;

    /// <summary>Stations that only become faster, or hold more.</summary>
    public static IEnumerable<Station> GetSpeedUpgrades(Venue venue, Chapter chapter)
    {
        var stations = new HashSet<Station>();
        VenueStoreUtils.GetStationUpgrades(venue, chapter, stations);
        return stations
            .Where(static station => station.GetFirstLevel() is { } first && station.GetLevel(2) is { } second
                && second.payout <= first.payout && second.coinMultiplier <= first.coinMultiplier)
            .OrderBy(GetKey);
    }

    public static IEnumerable<VenueStoreCoinUpgrade> GetCoinUpgrades(Venue venue, Chapter chapter) =>
        VenueStoreUtils.GetCoinUpgrades(venue, chapter)
            .OrderBy(static upgrade => upgrade.IsSupply ? GetKey(upgrade.Supply) : GetKey(upgrade.Station!));

    /// <summary>Those whom the server has named, as far as the venue has levels of loyalty for them.</summary>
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
        return characters.OrderBy(GetKey);
    }

    private static int GetKey(Station station) => GetKey(Player.GetNextStationLevelByStationId(station.id));

    private static int GetKey(Supply supply) => GetKey(supply.GetLevel(Player.GetSupplyLevel(supply.id) + 1));

    private static int GetKey(AUpgradeLevel? next) =>
        next is null ? Done : next.unlockChapterId * 100 + next.unlockLevelId;

    private static int GetKey(Character character)
    {
        var (_, target) = VenueStoreUtils.GetLoyalty(character.id);
        var isLocked = CharacterDataUtils.IsCharacterCurrentlyLocked(CharacterDataUtils.GetCharacterData(character.id))
            || target is { UnlockChapterId: not 0 } && !LevelSelectionController.IsFiniteLevelUnlocked(target.UnlockPath);
        return (isLocked ? 1 : 0) + (target is null ? 10000 : 0);
    }
}
