/*
 * Reacts to the level start by comparing the amount in each refillable supply with the initial
 * capacity of its home station's level. The difference is written as a delta component, so the
 * quantity itself is not changed here.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Fills certain pots at the beginning of a level according to their station's upgrade level.</summary>
public sealed class RefillableSupplyStationAutoStartSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    private readonly Group<GameEntity> m_Supplies = contexts.game.GetGroup(
        GameMatcher.AllOf(GameMatcher.RefillableSupply, GameMatcher.Quantity, GameMatcher.LocationEntity));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.LevelStarted.Added());

    protected override bool Filter(GameEntity entity) => m_Supplies.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var supply in m_Supplies.GetEntities())
        {
            var station = RefillableSupplyUtils.GetHome(supply, m_Context);
            // With an initial capacity of 4, an amount of 1 gives a delta of 3 and an amount of 6
            // gives -2. Equal amounts are skipped, so no delta of zero is written.
            if (StationUtils.GetStation(station) is { isAutoStart: true }
                && StationUtils.GetStationLevel(station) is { } level
                && level.initialCapacity != supply.quantity.amount)
                supply.ReplaceRefillableSupplyDelta(level.initialCapacity - supply.quantity.amount);
        }
    }
}
