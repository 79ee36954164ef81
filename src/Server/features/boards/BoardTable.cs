namespace Marrowick.Server;

internal sealed record BoardTable(BoardTable.Numbers Boards)
{
    /// <param name="InsteadId">The reward for a grand prize that the player has already.</param>
    /// <param name="StreakBonuses">As shares of the points, for one run in a row, for two …</param>
    /// <param name="Strengths">One for each rival, as shares of an average player's score.</param>
    internal sealed record Numbers(
        Tier[] Tiers, int InsteadId, double[] StreakBonuses, double[] Strengths, Rival[] Rivals);

    /// <summary>Places that win the same.</summary>
    internal sealed record Tier(int Min, int Max, int RewardId);

    /// <summary>Somebody of the town who takes part in everything.</summary>
    internal sealed record Rival(string Name, int MementoId);
}
