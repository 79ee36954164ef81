/*
 * Works out how long a station takes, in seconds, and puts the countdown and its clock on the
 * station entity. ProcessStationTimer looks up the time and hands it to StartStationTimer, which
 * restarts from the beginning, while StartOrResumeStationTimer keeps a countdown that is already
 * there. The time comes from the tutorial overrides first, then from the level of the station
 * linked to the current state, then from the entity's own station configuration. It is 0 if none
 * of them gives a level.
 */
namespace Marrowick.Game;

/// <summary>Processing times of stations, in seconds.</summary>
public static partial class StationUtils
{
    /// <summary>
    /// Upper limit in seconds for tutorials in cooking levels. An override for the station's timer
    /// takes precedence and is not limited.
    /// </summary>
    private const float MaxCookingTutorialTime = 2;

    public static void ProcessStationTimer(GameEntity? station, GameContext context)
    {
        if (station is not null)
            StartStationTimer(station, context, GetProcessingTimeForStation(station));
    }

    /// <summary>Restarts the timer and displays it, unless the time is 0.</summary>
    public static void StartStationTimer(GameEntity? station, GameContext context, float processingTime)
    {
        if (station is null)
            return;
        // Set before the check for 0, so a station without processing time still gets a countdown,
        // only no clock.
        station.ReplaceCountdown(processingTime);
        if (station.hasTimeRemaining)
            station.RemoveTimeRemaining();
        if (station.hasRuinTimer)
            station.RemoveRuinTimer();
        if (processingTime <= 0)
            return;
        var clock = AssetInBundleUtils.DoAssetPathOverrides(station, AssetInBundle.kStationTimer);
        CountDownTimerUtils.CreateStationTimer(station, context, clock.bundle!, clock.name!);
    }

    /// <summary>Starts the timer. If it was running backwards, it continues from its current value.</summary>
    public static void StartOrResumeStationTimer(GameEntity station, GameContext context)
    {
        if (!station.hasCountdown)
            ProcessStationTimer(station, context);
        else if (station.hasDecayTime)
            station.RemoveDecayTime();
    }

    public static float GetProcessingTimeForStation(GameEntity stationEntity)
    {
        if (TryGetTutorialTime(stationEntity, out var time))
            return time;
        var level = GetLinkedLevel(stationEntity)
            ?? GetCurrentStationLevel(GetStation(FindConfig(stationEntity, Game)));
        return level is null ? 0 : GetProcessingTime(level);
    }

    /// <summary>
    /// The default replaces a missing level only; a level whose own time is 0 does not fall back to
    /// it.
    /// </summary>
    public static float GetHelperProcessingTimeForSupplyId(int supplyId, float defaultTime) =>
        GetCurrentStationLevel(GetHelperStationForSupplyOutputId(supplyId)) is { } level
            ? GetProcessingTime(level)
            : defaultTime;

    public static float GetTutorialProcessingTimeForStationEntity(GameEntity stationEntity, float processingTime)
    {
        if (TryGetTutorialTime(stationEntity, out var time))
            return time;
        return TutorialManager.Instance.InTutorialMode && CookingUtils.IsInCookingLevel()
            ? Math.Min(processingTime, MaxCookingTutorialTime)
            : processingTime;
    }

    public static bool GetHasTutorialProcessingTimeForStationEntity(GameEntity stationEntity) =>
        TryGetTutorialTime(stationEntity, out _);

    /// <summary>
    /// Dividing by 1000f keeps fractions: 1500 ms become 1.5 s before the multiplier is applied.
    /// </summary>
    private static float GetProcessingTime(StationLevel level) =>
        BriskoModeUtils.ApplyMultiplier(level.processingTimeInMilliseconds / 1000f, false);

    /// <summary>Returns the level of the linked station for the current state.</summary>
    private static StationLevel? GetLinkedLevel(GameEntity stationEntity)
    {
        // The first link for the current state decides. If its id is negative the result is null,
        // and the caller falls back to the station's own configuration.
        var link = FindStationSpawner(stationEntity)?.linkedStations
            ?.FirstOrDefault(link => IsInState(stationEntity, link.stationState));
        return link is { stationConfigId: >= 0 }
            ? PlayerData.GetCurrentStationLevelByStationId(link.stationConfigId)
            : null;
    }

    private static bool TryGetTutorialTime(GameEntity stationEntity, out float time)
    {
        // Needed because the chain below can stop before TryGetValue assigns the value; a failure
        // at any step leaves 0.
        time = 0;
        return TutorialManager.Instance.InTutorialMode
            && CountDownTimerUtils.GetStationTimerName(stationEntity) is { } name
            && TutorialState.GetStateVariableValue<Dictionary<string, float>>(
                TutorialState.StationTimerOverrides) is { } times
            && times.TryGetValue(name, out time);
    }
}
