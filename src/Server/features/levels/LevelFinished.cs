namespace Marrowick.Server;

/// <summary>
/// Sent to listeners when a shift was completed, won or lost. Items that they grant are added to its rewards.
/// </summary>
internal sealed record LevelFinished(LevelPath Level, LevelResult Result)
{
    /// <summary>Numbers of goals that were met for the first time.</summary>
    public int[] NewGoals { get; init; } = [];

    /// <summary>Run of the event that it belongs to; 0 for none.</summary>
    public int EventId { get; init; }

    /// <summary>Goals of the shift; null for the level's own.</summary>
    public WinCondition[]? Goals { get; init; }

    /// <summary>Returns whether the first goal was met. In a kitchen, which has none, any takings count.</summary>
    public bool IsWon(Rules rules) =>
        (Goals ?? rules.Get<LevelTable>().FindLevel(Level)?.WinConditions) switch
        {
            [var first, ..] => Result.PointsFor(first.Type) >= first.Target,
            [] => Result.ProjectPoints > 0,
            _ => false,
        };
}
