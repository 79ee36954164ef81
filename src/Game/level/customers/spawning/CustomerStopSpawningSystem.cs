/*
 * Passes the closing or the end of a level on to CustomerUtils.StopSpawningCustomers.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Stops new parties when the level is closed or ends.</summary>
public sealed class CustomerStopSpawningSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.LevelClosed.Added(), GameMatcher.LevelEndDelay.Added());

    /// <summary>
    /// Either event is reason enough, whichever entity carries it; a batch with both leads to one
    /// call.
    /// </summary>
    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        CustomerUtils.StopSpawningCustomers(m_Context);
    }
}
