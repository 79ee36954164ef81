/*
 * Finds the upgrade level of a station and compares levels with each other. The lookups resolve a
 * station configuration from an entity or scene object and ask PlayerData for the player's level.
 * The variants that consider availability return level 0 instead for a station that cannot be used
 * yet. The search by prefix builds on the same lookups, so its result depends on the player's
 * progress.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Upgrade levels of the player's stations.</summary>
public static partial class StationUtils
{
    /// <summary>Level of a station that is visible in the venue but not unlocked.</summary>
    private const int LockedLevel = 0;

    /// <summary>
    /// Returns the player's level as PlayerData reports it, without the availability check of
    /// GetCurrentStationLevel. Null if the entity has no station.
    /// </summary>
    public static StationLevel? GetStationLevel(GameEntity? stationEntity) =>
        GetStation(stationEntity) is { } station ? PlayerData.GetCurrentStationLevelByStationId(station.id) : null;

    public static StationLevel? FindParentLevel(GameEntity? entity, GameContext context) =>
        GetStationLevel(FindParentConfig(entity, context));

    public static StationLevel? FindParentLevel(SceneObject? gameObject, GameContext context) =>
        GetStationLevel(FindParentConfig(gameObject, context));

    public static StationLevel? FindLevelInChildren(SceneObject? gameObject, GameContext context) =>
        GetStationLevel(FindConfigInChildren(gameObject, context));

    /// <summary>
    /// The parents take precedence. The children are searched if no level comes from above, even
    /// when a parent configuration exists but has no level.
    /// </summary>
    public static StationLevel? FindLevelInParentOrChildren(SceneObject? gameObject, GameContext context) =>
        FindParentLevel(gameObject, context) ?? FindLevelInChildren(gameObject, context);

    /// <summary>
    /// Level 0 replaces the player's level while the station is unavailable in the selected cooking
    /// level. Null means that there is no station or that PlayerData has no level for it.
    /// </summary>
    public static StationLevel? GetCurrentStationLevel(Station? station)
    {
        if (station is null || PlayerData.GetCurrentStationLevelByStationId(station.id) is not { } level)
            return null;
        return PlayerData.IsStationUnavailableInSelectedCookingLevel(station.id, level.level)
            ? station.GetLevel(LockedLevel)
            : level;
    }

    /// <summary>
    /// Null if the chapter does not include the station, and level 0 if it does but the station is
    /// not available there. An available station still passes through GetCurrentStationLevel, so
    /// the selected cooking level can also reduce it to level 0.
    /// </summary>
    public static StationLevel? GetCurrentStationLevelInChapterAndLevel(Station station, Chapter? chapter, Level? level)
    {
        if (!ChapterIncludesStationId(chapter, station.id))
            return null;
        return IsStationAvailable(station, chapter, level)
            ? GetCurrentStationLevel(station)
            : station.GetLevel(LockedLevel);
    }

    public static int GetStationLevelCount(int stationId) => GetStationLevelCount(Config.GetStationById(stationId));

    /// <summary>
    /// Leaves out the locked level: a station with levels 0, 1, 2 and 3 counts 3. A null station
    /// counts 0.
    /// </summary>
    public static int GetStationLevelCount(Station? station) =>
        station?.levels.Keys.Count(level => level != LockedLevel) ?? 0;

    public static AssetInfo? GetPrefab(Station station, int level) => station.GetLevel(level)?.prefab;

    /// <summary>Returns whether the station has no place in the venue, because the helper makes its supplies.</summary>
    public static bool IsHelperStation(Station station) => !AssetInfo.IsValid(GetPrefab(station, Station.FIRST_LEVEL));

    /// <summary>
    /// Both prefixes of the identifier must fit the same station, and the first fit is returned.
    /// The prefab name comes from the player's current level, so an upgrade to a differently named
    /// prefab can change the result.
    /// </summary>
    public static Station? GetStationByPrefix(
        StationLocationIdentifier identifier, Chapter? filterChapter, Level? filterLevel) =>
        GetStationByPrefabPrefix(
            identifier.stationAcceptedPrefabName, identifier.locIdNamePrefix, filterChapter, filterLevel);

    /// <param name="filterChapter">Null for any chapter.</param>
    public static Station? GetStationByPrefabPrefix(
        string? prefabPrefix, string? locIdNamePrefix, Chapter? filterChapter, Level? filterLevel) =>
        AllStations().FirstOrDefault(station => station.id != 0
            && StringUtils.StartsWith(station.locIdName, locIdNamePrefix ?? "")
            && PlayerData.GetCurrentStationLevelByStationId(station.id)?.prefab is { } prefab
            && StringUtils.StartsWith(prefab.name, prefabPrefix ?? "")
            && (filterChapter is null
                || GetCurrentStationLevelInChapterAndLevel(station, filterChapter, filterLevel) is not null));

    /// <summary>
    /// Replaces the level in the name, for stations whose look depends on the level of their product.
    /// </summary>
    public static string ReplaceLevelSuffixWithRecipeOutputLevel(Station station, string prefabName) =>
        GetSupplyForStationOutput(station) is { } output
            ? $"{StringUtils.TrimEndDigits(prefabName)}{PlayerData.GetSupplyLevel(output.id)}"
            : prefabName;

    /// <summary>
    /// One improved value is enough, even if another drops. The kinds of upgrade do not exclude
    /// each other: a higher payout with a shorter processing time is both a coin and an efficiency
    /// upgrade.
    /// </summary>
    public static bool IsCoinTypeUpgrade(StationLevel initial, StationLevel next) =>
        next.payout > initial.payout || next.coinMultiplier > initial.coinMultiplier
        || next.instantCoins > initial.instantCoins;

    public static bool IsHeartTypeUpgrade(StationLevel initial, StationLevel next) =>
        next.heartMultiplier > initial.heartMultiplier || next.instantHearts > initial.instantHearts;

    /// <summary>
    /// Less is better here, so going from 4000 to 3000 milliseconds counts and an equal time does
    /// not.
    /// </summary>
    public static bool IsEfficiencyTypeUpgrade(StationLevel initial, StationLevel next) =>
        next.processingTimeInMilliseconds < initial.processingTimeInMilliseconds;

    /// <summary>Multiplies the hearts. Any multiplier above 1 adds at least one.</summary>
    public static int MultiplyHearts(StationLevel? stationLevel, int numHearts) =>
        stationLevel is { heartMultiplier: > 1 }
            ? Math.Max(MathUtils.RoundFloat(stationLevel.heartMultiplier * numHearts), numHearts + 1)
            : numHearts;

    /// <summary>
    /// Empty if there is no station map, so that a search finds nothing instead of failing.
    /// </summary>
    private static IEnumerable<Station> AllStations() => Config.GetStationMap()?.Values ?? [];
}
