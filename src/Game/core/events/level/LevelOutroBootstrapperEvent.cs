/*
 * Carries what observers need to open a level outro directly: the stars, the flow, the level
 * statistics and whether a retry is forced.
 */
namespace Marrowick.Game;

/// <summary>Jumps straight to the outro of a level.</summary>
public sealed class LevelOutroBootstrapperEvent(
    int starsEarned, bool isDirectFlow, GameEntity? levelStatsEntity, bool forceLevelRetry)
    : GameEvent<LevelOutroBootstrapperEvent>
{
    public readonly int StarsEarned = starsEarned;
    public readonly bool IsDirectFlow = isDirectFlow;
    /// <summary>
    /// May be null, so observers must handle an outro without a statistics entity.
    /// </summary>
    public readonly GameEntity? LevelStatsEntity = levelStatsEntity;
    public readonly bool ForceLevelRetry = forceLevelRetry;

    public static void Post(int starsEarned, bool isDirectFlow, GameEntity? levelStatsEntity, bool forceLevelRetry) =>
        new LevelOutroBootstrapperEvent(starsEarned, isDirectFlow, levelStatsEntity, forceLevelRetry)
            .PostInternal(EVENT_ID);
}
