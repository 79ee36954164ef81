/*
 * Reacts when a flight finishes and starts the mod station that the supply flew to, if its start
 * type is Immediate. Stations with the start type Tap or UpwardSwipe are passed over here and
 * started by the systems for those gestures.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starts stations that begin as soon as something lands on them.</summary>
public sealed class UseModStationFromFlightSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.FlyFinished.Added());

    protected override bool Filter(GameEntity entity) =>
        ModStationUtils.GetModStationForFlyToEntity(m_Context, entity) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var flyer in entities)
        {
            // The filter passes on only the entity, so the station has to be found again.
            if (ModStationUtils.GetModStationForFlyToEntity(m_Context, flyer)
                is { modStation.startInvokeType: ModStationComponent.ModInvokeType.Immediate } station)
                ModStationUtils.StartModProcess(m_Context, station);
        }
    }
}
