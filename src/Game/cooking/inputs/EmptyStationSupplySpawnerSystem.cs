/*
 * Keeps spawner stations filled. Any change to a node, or a new spawner, triggers a check of all
 * spawner stations, since the changed entity need not be the station itself. NeedsSupply decides,
 * and the supply is then created directly in the station's slot, without a flight.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Puts a new base ingredient (such as a bun) on an empty station.</summary>
public sealed class EmptyStationSupplySpawnerSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Spawners = contexts.game.GetGroup(GameMatcher.EmptyStationSupplySpawner);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Node.AddedOrRemoved(), GameMatcher.EmptyStationSupplySpawner.Added());

    protected override bool Filter(GameEntity entity) => m_Spawners.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in m_Spawners.GetEntities())
        {
            if (!NeedsSupply(station))
                continue;
            var spawner = station.emptyStationSupplySpawner;
            // Looked up once and then kept on the component for later spawns.
            spawner.processingSlotEntity ??= InputStationUtils.GetSlotOrStation(m_Context, station);
            InputStationUtils.SpawnSupply(m_Context, spawner.processingSlotEntity, spawner.supplyIdToSpawn);
        }
    }

    private bool NeedsSupply(GameEntity station)
    {
        var wanted = station.emptyStationSupplySpawner.supplyIdToSpawn;
        var there = GameNodeUtils.FindAlloc(station, m_Context, InputStationUtils.IsStationarySupply);
        // Supplies in flight are not counted. A station that holds something else still gets its
        // base if it is an input station, lacks the wanted supply and would accept it now.
        return there.Count == 0
            || station.hasSupplyInputStation
            && !there.Exists(supply => EntitySupplyUtils.GetSupplyId(supply) == wanted)
            && InputStationUtils.GetCanAcceptSupply(m_Context, station, wanted).Succeeded;
    }
}
