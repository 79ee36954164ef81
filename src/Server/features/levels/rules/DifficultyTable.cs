namespace Marrowick.Server;

internal sealed record DifficultyTable(DifficultyTable.Numbers Constants)
{
    internal sealed record Numbers(int FrenzyPointsThreshold);
}
