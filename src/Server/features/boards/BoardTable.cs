namespace Marrowick.Server;

internal sealed record BoardTable(BoardTable.Numbers Boards)
{
    /// <param name="InsteadId">Reward for players who already own the grand prize.</param>
    /// <param name="StreakBonuses">Bonus as a fraction of the points, by number of consecutive runs.</param>
    /// <param name="Strengths">Strength of each rival as a fraction of an average player's score.</param>
    internal sealed record Numbers(
        Tier[] Tiers, int InsteadId, double[] StreakBonuses, double[] Strengths, Rival[] Rivals);

    /// <summary>Range of ranks with the same reward.</summary>
    internal sealed record Tier(int Min, int Max, int RewardId);

    /// <summary>Computer opponent who takes part in every contest.</summary>
    internal sealed record Rival(string Name, int MementoId);
}
