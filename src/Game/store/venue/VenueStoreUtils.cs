namespace Marrowick.Game;

/// <summary>Read-only queries about a restaurant's store.</summary>
public static partial class VenueStoreUtils
{
    private static PlayerDataController Player => PlayerDataController.Instance;

    /// <summary>Whether the store is open for an endless run, which has all upgrades.</summary>
    internal static bool InEndlessRun =>
        LevelSelectionController.Instance.SelectedLevelType == Level.LevelType.infinite;

    /// <summary>Returns the bundle's atlas of store pictures, or an empty string.</summary>
    public static string GetStoreItemsAtlasName(string bundleName)
    {
        var atlas = AssetInBundle.kVenueStoreSpriteAtlases.Values
            .Concat(AssetInBundle.kNIPEventVenueStoreSpriteAtlases.Values.SelectMany(static paths => paths))
            .Concat(AssetInBundle.kEpisodeLevelVenueStoreSpriteAtlases.Values.SelectMany(static paths => paths))
            .FirstOrDefault(path => path.bundle == bundleName);
        return atlas.IsValid ? AssetInBundle.QualitySpecificAtlas(atlas.name!) : "";
    }

    public static bool IsRecommendationAlreadyOwned(VenueStoreRecommendedItem item)
    {
        switch (item.Type)
        {
            case VenueStoreRecommendedItem.ItemType.supply:
                return Player.GetSupplyLevel(item.Id) >= item.Level;
            case VenueStoreRecommendedItem.ItemType.station:
                return Player.GetStationLevel(item.Id) >= item.Level;
            case VenueStoreRecommendedItem.ItemType.characterHearts:
                var (current, _) = GetLoyalty(item.Id);
                return current is null ? item.Level < 2 : current.level >= item.Level;
            default:
                DebugUtils.LogError(
                    "IsRecommendationPurchased(VenueStoreRecommendedItem item) was called on an unsupported item type: "
                    + item.Type,
                    maxRepetitions: 1);
                return false;
        }
    }

    public static bool IsAvailableForPurchase(VenueStoreRecommendedItem item)
    {
        var config = StaticConfigController.Instance;
        switch (item.Type)
        {
            case VenueStoreRecommendedItem.ItemType.supply:
                return config.GetSupplyById(item.Id) is { } supply && FindNextToBuy(supply) is not null;
            case VenueStoreRecommendedItem.ItemType.station:
                return config.GetStationById(item.Id) is { } station && FindNextToBuy(station) is not null;
            case VenueStoreRecommendedItem.ItemType.characterHearts:
                var (current, next) = GetLoyalty(item.Id);
                return next is not null
                    && LevelSelectionController.IsFiniteLevelUnlocked(next.UnlockPath)
                    && (current is { level: > 1 }
                        || !CharacterDataUtils.IsCharacterCurrentlyLocked(Player.GetCharacterData(item.Id)));
            default:
                return true;
        }
    }

    /// <summary>Returns the next level of a dish if it is available now, whatever it costs.</summary>
    /// <param name="isAllOpen">Whether upgrades are available regardless of the levels that unlock them.</param>
    public static SupplyLevel? FindNextToBuy(Supply supply, bool isAllOpen = false) =>
        !SupplyUtils.IsSupplyLocked(supply)
        && GetNextLevel(supply) is { } next
        && (isAllOpen || !SupplyUtils.IsSupplyLevelLocked(supply, next))
            ? next
            : null;

    /// <inheritdoc cref="FindNextToBuy(Supply, bool)"/>
    public static StationLevel? FindNextToBuy(Station station, bool isAllOpen = false) =>
        !StationUtils.IsStationLocked(station)
        && GetNextLevel(station) is { } next
        && (isAllOpen || !StationUtils.IsStationLevelLocked(next))
            ? next
            : null;

    /// <summary>Returns the goal of the shift that the player shops for.</summary>
    internal static Level.WinConditionType? FindGoal() =>
        StaticConfigController.Instance.GetLevelById(VenueStoreManager.Instance.TargetLevelInfo)
            ?.winConditions.FirstOrDefault()?.type;

    internal static SupplyLevel? GetNextLevel(Supply supply) => supply.GetLevel(Player.GetSupplyLevel(supply.id) + 1);

    internal static StationLevel? GetNextLevel(Station station) => Player.GetNextStationLevelByStationId(station.id);

    internal static bool IsNextLocked(Supply supply, SupplyLevel? next) =>
        !InEndlessRun && SupplyUtils.IsSupplyLevelLocked(supply, next);

    internal static bool IsNextLocked(StationLevel? next) => !InEndlessRun && StationUtils.IsStationLevelLocked(next);

    /// <summary>
    /// Returns the level that brings the dish or, once it is there, its next upgrade. Null after the last upgrade.
    /// </summary>
    /// <param name="isItem">Whether that is the dish itself.</param>
    internal static LevelPath? GetOpening(Supply supply, out bool isItem)
    {
        isItem = SupplyUtils.IsSupplyLocked(supply);
        return PathOf(supply.venueId, isItem ? supply.GetFirstLevel() : GetNextLevel(supply));
    }

    /// <inheritdoc cref="GetOpening(Supply, out bool)"/>
    internal static LevelPath? GetOpening(Station station, out bool isItem)
    {
        if (FindRoomOpening(station) is { } opening && !LevelSelectionController.IsFiniteLevelUnlocked(opening))
        {
            isItem = true;
            return opening;
        }
        isItem = StationUtils.IsStationLocked(station);
        return PathOf(station.venueId, isItem ? station.GetFirstLevel() : GetNextLevel(station));
    }

    /// <summary>Returns the level that brings the dish, whether it is there yet or not.</summary>
    internal static LevelPath? GetFirstOpening(Supply supply) => PathOf(supply.venueId, supply.GetFirstLevel());

    /// <inheritdoc cref="GetFirstOpening(Supply)"/>
    internal static LevelPath? GetFirstOpening(Station station) =>
        FindRoomOpening(station) ?? PathOf(station.venueId, station.GetFirstLevel());

    /// <summary>Collects the stations that were upgraded in the chapter or can be.</summary>
    public static void GetStationUpgrades(Venue venue, Chapter chapter, ISet<Station> stations)
    {
        foreach (var id in chapter.stationIds.Where(static id => id != -1))
        {
            var swapped = LimitedTimeIdSwapUtils.GetActiveSwappedStationId(chapter, id);
            var station = StaticConfigController.Instance.GetStationById(swapped > 0 ? swapped : id);
            if (station is { levels.Count: > 1 } && station.GetLevel(2)?.unlockChapterId <= chapter.id)
                stations.Add(station);
        }
    }

    public static List<VenueStoreCoinUpgrade> GetCoinUpgrades(Venue venue, Chapter chapter)
    {
        var stations = new HashSet<Station>();
        GetStationUpgrades(venue, chapter, stations);
        return CombineCoinUpgrdes(SupplyUtils.GetValidSupplyUpgrades(venue, chapter), stations);
    }

    /// <summary>Combines the dishes with the stations that earn more coins.</summary>
    public static List<VenueStoreCoinUpgrade> CombineCoinUpgrdes(List<Supply> supplies, ISet<Station> stations) =>
    [
        .. supplies.Select(static supply => new VenueStoreCoinUpgrade(supply)),
        .. from station in stations
        let first = station.GetFirstLevel()
        let second = station.GetLevel(2)
        where first is not null && second is not null
            && (first.payout != second.payout || first.coinMultiplier != second.coinMultiplier)
        select new VenueStoreCoinUpgrade(station),
    ];

    /// <summary>Returns the current and next loyalty level of a guest in the selected venue.</summary>
    internal static (CharacterVenueUpgrade? Current, CharacterVenueUpgrade? Next) GetLoyalty(int characterId)
    {
        if (StaticConfigController.Instance.GetCharacterById(characterId) is not { } character)
            return default;
        CharacterDataUtils.GetCharacterLoyaltyUpgradeLevels(
            character, LevelSelectionController.Instance.SelectedVenue, Player.GetCurrentVenueProgress(),
            out var current, out var next);
        return (current, next);
    }

    /// <summary>
    /// Returns the first level in which the room is not closed. Null for stations that are no rooms.
    /// </summary>
    private static LevelPath? FindRoomOpening(Station station)
    {
        var config = StaticConfigController.Instance;
        var template = station.GetFirstLevel()?.prefab?.name ?? "";
        return config.GetVenueById(station.venueId)?.chapters.Values
            .Where(static chapter => chapter.type == ChapterType.Story)
            .SelectMany(static chapter => chapter.levels.Values)
            .Where(level => config.GetLayoutById(level.venueLayoutId)?.elements.Keys
                .Any(place => template.EndsWith($"_{place}_1", StringComparison.Ordinal)) == true)
            .Select(static level => (LevelPath?)level.Path)
            .Min();
    }

    private static LevelPath? PathOf(int venueId, AUpgradeLevel? level) =>
        level is null ? null : new(venueId, level.unlockChapterId, level.unlockLevelId);
}
