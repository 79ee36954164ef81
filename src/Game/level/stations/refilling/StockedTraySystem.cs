using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Lets trays begin the level with dishes if their initial capacity says so.</summary>
public sealed class StockedTraySystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    /// <summary>Only the slots of its current capacity are filled, so these have to be known.</summary>
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.StationCapacityActivator.Added());

    protected override bool Filter(GameEntity entity) => StationUtils.FindParentConfig(entity, m_Context) is
    {
        hasFullRefillStation: true, hasQuantity: false, hasFullRefillStationTapHoldFill: false,
        stationConfig.level.initialCapacity: > 0,
    };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            StationUtils.RefillSupplySlots(
                StationUtils.FindParentConfig(entity, m_Context)!, m_Context, StationUtils.IsSupplySlot);
    }
}
