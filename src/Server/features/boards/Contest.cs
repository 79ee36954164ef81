namespace Marrowick.Server;

/// <summary>
/// Contest during a run. The feature that it belongs to creates it for each turn; scores are stored by run id.
/// </summary>
/// <param name="Pars">Average score of each scored level or game, by a key such as "1-201-3".</param>
/// <param name="Tiers">Rewards by rank. Null for the standard rewards.</param>
/// <param name="GrandPrizeId">Additional reward for first place; 0 for none.</param>
/// <param name="Judge">Person of the town who judges the contest and so does not take part.</param>
/// <param name="FirstPace">Share of their final score that the rivals have from the start.</param>
internal sealed record Contest(
    Run Run, IReadOnlyDictionary<string, int> Pars, BoardTable.Tier[]? Tiers = null, int GrandPrizeId = 0,
    string? Judge = null, double FirstPace = 0.5)
{
    /// <summary>Total score that a player needs to keep their streak.</summary>
    public int LeastScore => Pars.Count == 0 ? 0 : Pars.Values.Min();
}
