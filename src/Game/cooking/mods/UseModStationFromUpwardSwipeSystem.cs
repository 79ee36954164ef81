/*
 * Turns a finished swipe into the next step of the mod station that its range belongs to. Filter
 * lets through only swipes that have a range and a station which is not processing; Execute relies
 * on that and finishes a station that is ready, or else starts it.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Does the next step on an upward swipe, or sends on a finished supply.</summary>
public sealed class UseModStationFromUpwardSwipeSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Swiped.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasSwiped: true, hasSwipeable: true, swipeable.range: { ModStationEntity: { } station } range }
        && range.IsSwipeFinished(entity) && !StationUtils.IsInState(station, StationState.Processing)
        && (station.modStation.readyToFinish
            || station.modStation.startInvokeType == ModStationComponent.ModInvokeType.UpwardSwipe);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var swiped in entities)
        {
            var station = swiped.swipeable.range!.ModStationEntity!;
            // Uses up the swipe: without Swiped the entity fails the filter until it is swiped
            // again.
            swiped.RemoveSwiped();
            // Finishing comes first, so a ready station is finished whatever its start type.
            if (station.modStation.readyToFinish)
                ModStationUtils.FinishModProcess(m_Context, station);
            else
                ModStationUtils.StartModProcess(m_Context, station);
        }
    }
}
