/*
 * Turns drops into collected loot and level statistics, and is built separately by the tap
 * features of both kinds of venue, so a change of order here affects both.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for loot, from the drop to the statistics.</summary>
public sealed class LootSystems : Feature
{
    public LootSystems(Contexts contexts)
    {
        Add(new ReplaceLootSpawnOnVisitedSystem(contexts));
        Add(new SpawnInterceptedLootOnLevelEndSystem(contexts));
        Add(new RoomCountdownSystem(contexts));
        Add(new SpawnInterceptedLootOnVacantSystem(contexts));
        Add(new SpawnLootSystem(contexts));
        Add(new LevelEndCollectsLootSystem(contexts));
        Add(new LevelEndDismissesRoomCountdownSystem(contexts));
        Add(new TapLootRootsOnStationTappedSystem(contexts));
        // Runs after the systems that spawn and tap loot, so a drop can appear, be collected and
        // be counted in one frame.
        Add(new CollectLootSystem(contexts));
        Add(new IncreaseLevelStatsOnLootCollectedSystem(contexts));
    }
}
