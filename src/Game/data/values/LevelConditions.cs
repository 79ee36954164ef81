/*
 * Holds replacement conditions in mutable fields and exposes them through ILevelConditions. As a
 * struct it is boxed when converted to the interface, so later changes to the fields do not reach
 * that boxed copy.
 */
namespace Marrowick.Game;

/// <summary>Conditions that replace those of a level for one play.</summary>
public struct LevelConditions : ILevelConditions
{
    public Level.LevelType type;
    public LevelSelection levelSelection;
    /// <summary>
    /// Null in a default instance.
    /// </summary>
    public Level.WinCondition[] winConditions;
    public Level.EndConditionType endConditionType;
    public int endConditionTarget;

    public readonly LevelSelection Selection => levelSelection;

    public readonly Level.WinCondition[] WinConditions => winConditions;

    public readonly Level.EndConditionType EndConType => endConditionType;

    public readonly int EndConTarget => endConditionTarget;

    public readonly Level.LevelType GetLevelType() => type;
}
