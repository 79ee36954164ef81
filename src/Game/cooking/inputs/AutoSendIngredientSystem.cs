/*
 * Runs when the input context gets a new DeltaTime and walks the ingredient stations until one
 * supply has been sent. The input station comes from the same ranking that InputStationUtils
 * applies elsewhere, and stock is taken only after the flight has started.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sends ingredients that need no tap, at most one per frame.</summary>
public sealed class AutoSendIngredientSystem(Contexts contexts) : ObservableReactiveSystem<InputEntity>(contexts.input)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.BaseIngredientStation);
    /// <summary>
    /// Reused between searches; GetStationsForSupplyId clears it before filling it.
    /// </summary>
    private readonly List<GameEntity> m_Inputs = [];

    protected override Collector<InputEntity> GetTrigger(Context<InputEntity> context) =>
        new(context, InputMatcher.DeltaTime.Added());

    protected override bool Filter(InputEntity entity) => m_Stations.Count > 0 && m_Context.isLevelStarted;

    protected override void Execute(List<InputEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in m_Stations.GetEntities())
        {
            // Sending stands last because it creates a supply: the cheaper refusals must have been
            // ruled out, and input must be set. If it fails, the loop tries the next station.
            if (!station.baseIngredientStation.autoSendsSupply || StationUtils.IsOutOfStock(station)
                || SupplyUtils.IsHelperOrder(station.baseIngredientStation.supplyId)
                || FindInput(station.baseIngredientStation.supplyId) is not { } input
                || !InputStationUtils.SendSupplyFromBaseIngredientToInputStation(m_Context, station, input))
                continue;
            UseBaseIngredientStationSystem.TakeOne(station);
            return;
        }
    }

    private GameEntity? FindInput(int supplyId)
    {
        InputStationUtils.GetStationsForSupplyId(m_Context, supplyId, m_Inputs);
        return InputStationUtils.GetAvailableStationForSupplyId(m_Context, supplyId, m_Inputs, null);
    }
}
