namespace Marrowick.Game;

/// <summary>How a level is won and what ends it.</summary>
public interface ILevelConditions
{
    Level.LevelType GetLevelType();

    LevelSelection Selection { get; }

    Level.WinCondition[] WinConditions { get; }

    Level.EndConditionType EndConType { get; }

    /// <summary>Seconds or customers.</summary>
    int EndConTarget { get; }
}
