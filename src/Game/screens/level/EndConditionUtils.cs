/*
 * Reads a level's end condition for callers that may have no level: null yields seconds and target
 * 0.
 */
namespace Marrowick.Game;

/// <summary>Checks of a level's end condition.</summary>
public static class EndConditionUtils
{
    public static Level.EndConditionType GetEndConditionTypeForLevel(Level? level) =>
        level?.endConditionType ?? Level.EndConditionType.seconds;

    public static int GetEndConditionTargetForLevel(Level? level) => level?.endConditionTarget ?? 0;
}
