/*
 * Adds to the uses counted per station in the level's stats entity; a station without an entry
 * starts from 0.
 */
namespace Marrowick.Game;

public static partial class LevelStatsUtils
{
    public static void AddToStationsUsed(int stationId, int quantity)
    {
        if (Contexts.sharedInstance.game.GetGroup(GameMatcher.LevelStats).First is { levelStats.stationsUsed: var used })
            used[stationId] = used.GetValueOrDefault(stationId) + quantity;
        else
            DebugUtils.LogError("Level Stats Entity not found.");
    }
}
