using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starts the burning timer of a finished supply, which runs until it is picked up.</summary>
public sealed class StartRuinTimerSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Ended = contexts.game.GetGroup(GameMatcher.LevelTimerEnded);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>Excludes food whose cooking was stopped by the end of the level.</summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasRuinStation: true, hasCountdown: false, hasRuinTimer: false }
        && !(entity.hasModStation && m_Ended.Count > 0);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            if (!IsSaved(station)
                && (StationUtils.FindSupplyProcessingSlot(station, m_Context) is not { } slot
                    || GameNodeUtils.HasMinChildren(slot, 1, m_Context)))
                Start(station);
        }
    }

    /// <summary>
    /// Returns whether the heroine is already on her way. A tap while the dish was cooking saves it as well as one while
    /// it burns.
    /// </summary>
    private static bool IsSaved(GameEntity station) =>
        GameEntityTagUtils.HasTag(station, GameEntityTag.TapToCancelRuinTimer) && DestinationUtils.HasCheckedCount(station);

    private void Start(GameEntity station)
    {
        if (StationUtils.GetStationLevel(station) is not { destructionTimeInMilliseconds: >= 1 } level)
            return;
        var seconds = StationUtils.GetTutorialProcessingTimeForStationEntity(
            station, level.destructionTimeInMilliseconds / 1000f);
        station.ReplaceCountdown(seconds);
        if (seconds <= 0)
            return;
        station.AddRuinTimer(false);
        station.ReplaceStationState(StationState.Ruining);
        var clock = AssetInBundleUtils.DoAssetPathOverrides(
            station, CountDownTimerUtils.GetStationRuinTimerAsset(station));
        CountDownTimerUtils.CreateStationTimer(station, m_Context, clock.bundle, clock.name!)?.AddRuinTimer(false);
    }
}
