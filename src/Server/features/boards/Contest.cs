namespace Marrowick.Server;

/// <summary>
/// What players compete in during a run: levels, games, or whatever else earns scores. The feature that it belongs to
/// makes it anew for each turn; scores are kept by the id of the run.
/// </summary>
/// <param name="Pars">All that earns scores, such as "1-201-3", each with the score of an average player.</param>
/// <param name="Tiers">What its places win, from the first on. Null for the usual prizes.</param>
/// <param name="GrandPrizeId">A reward that the first place wins on top, 0 for none.</param>
internal sealed record Contest(
    Run Run, IReadOnlyDictionary<string, int> Pars, BoardTable.Tier[]? Tiers = null, int GrandPrizeId = 0)
{
    /// <summary>Whoever reaches this in all keeps his streak.</summary>
    public int LeastScore => Pars.Count == 0 ? 0 : Pars.Values.Min();
}
