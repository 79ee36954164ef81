using Marrowick.Entities;
using static Marrowick.Game.ModStationComponent;

namespace Marrowick.Game;

/// <summary>
/// Does the next step on a tap, or sends on a finished supply. A tap while the supply is still cooking takes it off as soon
/// as it is done.
/// </summary>
public sealed class UseModStationFromTapSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added(), GameMatcher.StationState.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasModStation && (entity.isTapped || entity.isEarlyTap);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            if (!StationUtils.IsInState(station, StationState.Processing))
                Use(station);
            else if (station.modStation is { startInvokeType: ModInvokeType.Immediate, endInvokeType: ModInvokeType.Tap })
                station.isEarlyTap = true;
        }
    }

    private void Use(GameEntity station)
    {
        station.isEarlyTap = false;
        if (ModStationUtils.GetIsModStationFullyModded(station) && ModStationUtils.GetIsModStationOccupied(station)
            && station.modStation.endInvokeType is ModInvokeType.Tap or ModInvokeType.Immediate)
            ModStationUtils.FinishModProcess(m_Context, station);
        else if (station.modStation.startInvokeType == ModInvokeType.Tap)
            ModStationUtils.StartModProcess(m_Context, station);
    }
}
