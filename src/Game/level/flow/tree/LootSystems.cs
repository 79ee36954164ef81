using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What guests leave behind, from the drop to the statistics.</summary>
public sealed class LootSystems : Feature
{
    public LootSystems(Contexts contexts)
    {
        Reserve("ReplaceLootSpawnOnVisitedSystem");
        Reserve("SpawnInterceptedLootOnLevelEndSystem");
        Reserve("RoomCountdownSystem");
        Reserve("SpawnInterceptedLootOnVacantSystem");
        Reserve("SpawnLootSystem");
        Reserve("LevelEndCollectsLootSystem");
        Reserve("LevelEndDismissesRoomCountdownSystem");
        Reserve("TapLootRootsOnStationTappedSystem");
        Reserve("CollectLootSystem");
        Reserve("IncreaseLevelStatsOnLootCollectedSystem");
    }
}
