/*
 * Hands the ruin timer asset of each station that has gained a ruin component to the pooler, which
 * works asynchronously. The asset is looked up per station.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Preloads the timer display for burning before it is first needed.</summary>
public sealed class RuinStationAddedSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.RuinStation.Added());

    /// <summary>
    /// The component may be gone again by the time the collected entities are filtered.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity.hasRuinStation;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
            EntityAssetPoolerUtils.TryPoolAsync(CountDownTimerUtils.GetStationRuinTimerAsset(station), 1);
    }
}
