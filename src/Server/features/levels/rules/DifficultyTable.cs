namespace Marrowick.Server;

/// <param name="Help">What holds for a player who cannot win a level.</param>
internal sealed record DifficultyTable(DifficultyTable.Numbers Constants, DifficultyTable.Relief Help)
{
    internal sealed record Numbers(int FrenzyPointsThreshold);

    internal sealed record Relief(double LevelTimerMultiplier, int FrenzyPointsThreshold);
}
