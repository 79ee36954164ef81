namespace Marrowick.Game;

/// <summary>Questions about what ends a level.</summary>
public static class EndConditionUtils
{
    public static Level.EndConditionType GetEndConditionTypeForLevel(Level? level) =>
        level?.endConditionType ?? Level.EndConditionType.seconds;

    public static int GetEndConditionTargetForLevel(Level? level) => level?.endConditionTarget ?? 0;
}
