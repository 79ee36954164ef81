namespace Marrowick.Game;

/// <summary>What wins and what ends a level; it can take the place of what the level itself says.</summary>
public interface ILevelConditions
{
    LevelSelection Selection { get; }
    Level.WinCondition[] WinConditions { get; }
    Level.EndConditionType EndConType { get; }
    int EndConTarget { get; }

    Level.LevelType GetLevelType();
}
