/*
 * Tells observers that the level statistics were updated, and hands them the component to read.
 */
namespace Marrowick.Game;

public sealed class LevelStatsUpdated(LevelStatsComponent levelStats) : GameEvent<LevelStatsUpdated>
{
    public readonly LevelStatsComponent LevelStats = levelStats;

    public static void Post(LevelStatsComponent levelStats) => new LevelStatsUpdated(levelStats).PostInternal(EVENT_ID);
}
