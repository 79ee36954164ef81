namespace Marrowick.Server;

/// <summary>News: a shift was played to its end, won or lost. What is granted now is told with its rewards.</summary>
internal sealed record LevelFinished(LevelPath Level, LevelResult Result)
{
    /// <summary>The numbers of the goals that were never met before.</summary>
    public int[] NewGoals { get; init; } = [];

    /// <summary>What the shift was about; null for the level's own goals.</summary>
    public WinCondition[]? Goals { get; init; }

    /// <summary>Whether it has met its first goal.</summary>
    public bool IsWon(Rules rules) =>
        (Goals ?? rules.Get<LevelTable>().FindLevel(Level)?.WinConditions) is [var first, ..]
        && Result.PointsFor(first.Type) >= first.Target;
}
