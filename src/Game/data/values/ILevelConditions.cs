namespace Marrowick.Game;

/// <summary>Win and end conditions of a level.</summary>
public interface ILevelConditions
{
    Level.LevelType GetLevelType();

    LevelSelection Selection { get; }

    Level.WinCondition[] WinConditions { get; }

    Level.EndConditionType EndConType { get; }

    /// <summary>Seconds or number of customers.</summary>
    int EndConTarget { get; }
}
