/*
 * Fills or empties a station's spawn location whenever its state is set. Furnish looks for a link
 * that spawns a prefab in the new state: if there is one, Spawn puts the prefab of the linked
 * station's current level under the location, otherwise Clear removes the spawned objects. A state
 * without a link is therefore what takes an object away again.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Creates objects that a station needs in its new state, such as the cleaning cart of a room.</summary>
public sealed class StationSpawnerSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.StationState.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasStationState && StationUtils.FindStationSpawner(entity) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            if (StationUtils.FindStationSpawner(station) is { } spawner)
                Furnish(spawner, station.stationState.value);
        }
    }

    private void Furnish(StationSpawnerComponent spawner, StationState state)
    {
        if (GameEntityLink.LinkEntity(spawner.stationSpawnLocation) is not { } place)
            return;
        // Links that do not spawn are passed over, even if their state matches. A link with a
        // negative id has the same effect as none and clears the place.
        var link = Array.Find(spawner.linkedStations, link => link.spawnsPrefab && link.stationState == state);
        if (link is { stationConfigId: >= 0 })
            Spawn(link.stationConfigId, place);
        else
            Clear(place);
    }

    private void Spawn(int stationId, GameEntity place)
    {
        // Without a level or prefab the place is left as it is, not cleared.
        if (PlayerDataController.Instance.GetCurrentStationLevelByStationId(stationId)?.prefab is not { } prefab)
            return;
        var entity = m_Context.CreateEntity();
        EntityAssetPoolerUtils.View(entity, new AssetPath(prefab.bundle, prefab.name), notInPool: true);
        EntityGameObjectUtils.AddChild(place, entity, m_Context, isResetPosition: true);
    }

    private void Clear(GameEntity place)
    {
        // Copied first, because removing views can change the children during the loop.
        foreach (var child in GameEntityLink.GetLinkedGameObject(place)!.Children.ToArray())
        {
            // Children without a linked entity stay in place.
            if (GameEntityLink.GetLinkedEntity(child) is not { } spawned)
                continue;
            // Taken out of the entity tree first, while the entity still exists with its view.
            GameNodeUtils.Remove(spawned, m_Context);
            EntityAssetPoolerUtils.Remove(spawned);
        }
    }
}
