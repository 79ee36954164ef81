/*
 * Marks a station's intercepted loot for spawning once its state is set to Vacant. It creates no
 * pile itself: it replaces Lootable with isSpawning true, which is what the filter of
 * SpawnLootSystem requires, and that system builds the pile.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Releases the loot of a room when it is clean again.</summary>
public sealed class SpawnInterceptedLootOnVacantSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.StationState.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasStationState: true, stationState.value: StationState.Vacant }
        && CustomerLootUtils.FoundAnyInterceptedLoot(entity, contexts.game);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            entity.ReplaceLootable(newIsSpawning: true);
    }
}
