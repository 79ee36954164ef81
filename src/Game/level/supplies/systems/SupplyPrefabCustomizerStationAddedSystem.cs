/*
 * Requests pooled copies of the asset named by a station's customizer as soon as that component is
 * added, using the capacity given there.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Fills the pool for a station's supply template in advance.</summary>
public sealed class SupplyPrefabCustomizerStationAddedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.SupplyPrefabCustomizer.Added());

    /// <summary>
    /// A capacity of 0 or less requests nothing. The length patterns also reject null names, so
    /// Execute builds its path from two non-empty strings.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity is
    {
        hasSupplyPrefabCustomizer: true,
        supplyPrefabCustomizer: { poolCapacity: >= 1, bundleName.Length: > 0, assetName.Length: > 0 },
    };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Nothing awaits this call, so the loop goes on to the next station without waiting for
        // the pool.
        foreach (var own in entities.Select(station => station.supplyPrefabCustomizer))
            EntityAssetPoolerUtils.TryPoolAsync(new AssetPath(own.bundleName, own.assetName), own.poolCapacity);
    }
}
