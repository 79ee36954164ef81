/*
 * Covers guests who reach their destination, when Destination2D is removed. Filter and Execute
 * each look up the meter below the entity and leave the rest to
 * BoostHappinessOnMeterVisibleSystem.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Applies the effects of neighbouring guests to a new arrival.</summary>
public sealed class BoostHappinessOnNeighborArrivedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Destination2D.Removed());

    protected override bool Filter(GameEntity entity) =>
        BoostHappinessOnMeterVisibleSystem.CanChange(FindMeter(entity));

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            // If two arrivals lead to the same meter, the second finds the boosts up to date and
            // adds 0.
            if (FindMeter(entity) is { } meter)
                BoostHappinessOnMeterVisibleSystem.Change(meter, contexts.game);
        }
    }

    private GameEntity? FindMeter(GameEntity entity) => entity.isEnabled
        ? GameNodeUtils.FindFirst(entity, contexts.game, EntityHappinessUtils.IsHappinessMeter)
        : null;
}
