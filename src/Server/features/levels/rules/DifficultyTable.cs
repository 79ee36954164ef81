namespace Marrowick.Server;

/// <param name="Help">Modifiers for players who repeatedly fail a level.</param>
internal sealed record DifficultyTable(DifficultyTable.Numbers Constants, DifficultyTable.Relief Help)
{
    internal sealed record Numbers(int FrenzyPointsThreshold);

    internal sealed record Relief(double LevelTimerMultiplier, int FrenzyPointsThreshold);
}
