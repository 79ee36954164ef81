/*
 * Requests one more unit for the pot on a station whose countdown has ended, by adding a delta
 * that RefillableSupplyDeltaSystem turns into a real unit.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Adds one unit to a pot after each run of its station's timer.</summary>
public sealed class RefillableSupplyCountdownSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) =>
        entity is { isRefillableSupplyStation: true, hasCountdown: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            var supply = GameNodeUtils.FindFirst(station, m_Context, static entity => entity.hasRefillableSupply);
            // A pot that should not refill is left alone, and so is one with a delta still
            // pending, which stays until RefillableSupplyDeltaSystem.Cleanup removes it.
            if (supply is { refillableSupply.shouldRefill: true, hasRefillableSupplyDelta: false })
                supply.AddRefillableSupplyDelta(1);
        }
    }
}
