/*
 * Posts LevelStatsUpdated with the current statistics whenever the LevelStats component is added
 * or replaced. Changes made in place, as by the Add methods of LevelStatsUtils, are not announced
 * until then.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class LevelStatsChangedNotifySystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.LevelStats.Added());

    protected override bool Filter(GameEntity entity) => entity.hasLevelStats;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            LevelStatsUpdated.Post(entity.levelStats);
    }
}
