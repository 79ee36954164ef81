using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Upgrade levels of stations and dishes.</summary>
public sealed partial class PlayerDataController
{
    /// <summary>Default level that means the initial level of the station or supply in the chapter.</summary>
    public const int BaseLevelInChapter = int.MinValue;

    /// <param name="inVenue">0 for the selected venue.</param>
    public int GetStationLevel(int stationId, int defaultLevel = BaseLevelInChapter, int inVenue = 0)
    {
        if (defaultLevel == BaseLevelInChapter && Config.GetStationById(stationId) is { } station)
            defaultLevel = station.GetBaseLevel();
        return GetVenueProgressOrSelected(inVenue)?.stations.GetValueOrDefault(stationId)?.level ?? defaultLevel;
    }

    /// <param name="inVenue">0 for the selected venue.</param>
    public int GetSupplyLevel(int supplyId, int defaultLevel = BaseLevelInChapter, int inVenue = 0)
    {
        var supply = Config.GetSupplyById(supplyId);
        if (defaultLevel == BaseLevelInChapter && supply is not null)
            defaultLevel = supply.GetBaseLevel(LevelSelectionController.Instance.SelectedChapter?.Path ?? default);
        if (GetVenueProgressOrSelected(inVenue) is not { } venue)
            return defaultLevel;
        return supply is { composition.Length: > 0 }
            ? GetComposedLevel(supply, defaultLevel)
            : venue.supplies.GetValueOrDefault(supplyId)?.level ?? defaultLevel;
    }

    /// <param name="level">Negative for the current level.</param>
    /// <param name="allowAlternate">Return any other supply when this one does not exist.</param>
    /// <exception cref="ModelException">The supply does not exist and no alternative is allowed.</exception>
    public SupplyLevel? GetSupplyLevelByIdAndLevel(
        int supplyId, int level, bool allowAlternate = false, bool errorIfMissing = true)
    {
        if (level < 0)
            level = GetSupplyLevel(supplyId);
        var supplies = Config.GetSupplyMap();
        var supply = supplies?.GetValueOrDefault(supplyId)
            ?? (allowAlternate ? supplies?.Values.FirstOrDefault() : null);
        if (supply is null && errorIfMissing)
            throw new ModelException(
                $"Supply with id={supplyId} was requested, but does not exist.  "
                + $"m_Supplies.count={supplies?.Count ?? 0}");
        return supply?.GetLevel(level);
    }

    /// <summary>Price that guests pay for the supply at its current level.</summary>
    public int GetSupplyLevelPayout(int supplyId) =>
        GetSupplyLevelByIdAndLevel(supplyId, -1, allowAlternate: true)?.payout ?? 0;

    public SupplyLevel? GetNextSupplyLevelBySupplyId(int supplyId) =>
        GetSupplyLevelByIdAndLevel(supplyId, GetSupplyLevel(supplyId) + 1, allowAlternate: true);

    public StationLevel? GetCurrentStationLevelByStationId(int id) => GetStationLevelFromPresent(id, 0);

    public StationLevel? GetPreviousStationLevelByStationId(int id) => GetStationLevelFromPresent(id, -1);

    public StationLevel? GetNextStationLevelByStationId(int id) => GetStationLevelFromPresent(id, 1);

    /// <summary>Whether the station is locked by the server or only appears in a later cooking level.</summary>
    public bool IsStationUnavailableInSelectedCookingLevel(int stationId, int defaultLevel = Station.FIRST_LEVEL)
    {
        var selection = LevelSelectionController.Instance;
        if (selection.SelectedLevel is not { type: Level.LevelType.cooking } level)
            return false;
        if (LevelConfigController.Instance.CachedStartResponse is not { } start)
        {
            DebugUtils.LogError(
                "Expected the cached level start response was defined. "
                + "To make this obvious to a tester, the station will be locked.",
                unrepeatedDetails: $"Station ID: {stationId}");
            return true;
        }
        return start.IsStationLevelLocked(stationId)
            || (!StationUtils.IsStationAvailableInSelectedVenue(
                    Config.GetStationById(stationId), selection.SelectedChapter, level)
                && !Config.StationHasLevel(stationId, defaultLevel));
    }

    /// <summary>
    /// Returns null when the level has no picture. Cooking levels fall back to the picture of the first level.
    /// </summary>
    public Sprite? GetSupplySprite(int supplyId, int level)
    {
        var isCooking = CookingUtils.IsInCookingLevel();
        var icon = GetSupplyLevelByIdAndLevel(supplyId, level, errorIfMissing: !isCooking)?.icon;
        if (icon is null && isCooking && level > 1)
            icon = GetSupplyLevelByIdAndLevel(supplyId, Supply.FIRST_LEVEL)?.icon;
        return icon is null
            ? null
            : DLCController.Instance.AssetLoader.LoadImmediately<Sprite>(
                icon.Path, instantiateIfPrefab: false, failSilently: true);
    }

    private VenueProgress? GetVenueProgressOrSelected(int venueId) =>
        venueId > 0 ? GetVenueProgress(venueId) : GetCurrentVenueProgress();

    private StationLevel? GetStationLevelFromPresent(int id, int difference) =>
        Config.GetStationLevelByIdAndLevel(id, GetStationLevel(id, Station.FIRST_LEVEL) + difference);

    /// <summary>
    /// Returns the level of a supply made of several parts: each combination of their levels counts as one.
    /// </summary>
    private int GetComposedLevel(Supply supply, int defaultLevel)
    {
        var (level, weight) = (1, 1);
        foreach (var part in supply.composition)
        {
            level += (GetSupplyLevel(part, defaultLevel) - 1) * weight;
            weight *= Config.GetSupplyById(part)?.levels.Count ?? 1;
        }
        return supply.levels.ContainsKey(level) ? level : 1;
    }
}
