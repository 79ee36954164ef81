namespace Marrowick.Server;

/// <summary>Rewards by rank.</summary>
internal static class Prizes
{
    /// <summary>Tiers for the game; number 0 is the grand prize.</summary>
    public static TierAnswer[] Describe(Turn turn, Contest contest)
    {
        var tiers = TiersOf(turn, contest).Select((tier, i) => Describe(i + 1, tier));
        return contest.GrandPrizeId == 0
            ? [.. tiers]
            : [Describe(0, new BoardTable.Tier(1, 1, FindGrandPrize(turn, contest))), .. tiers];

        TierAnswer Describe(int id, BoardTable.Tier tier) =>
            new(id, tier.Min, tier.Max, Rewards.Describe(turn, tier.RewardId)!);
    }

    /// <summary>Rewards for a rank; empty for rank 0.</summary>
    public static ItemQuantity[] Find(Turn turn, Contest contest, int rank)
    {
        var prizes = TiersOf(turn, contest)
            .Where(tier => tier.Min <= rank && rank <= tier.Max)
            .Select(tier => Rewards.ById(tier.RewardId));
        return rank == 1 && contest.GrandPrizeId != 0
            ? [Rewards.ById(FindGrandPrize(turn, contest)), .. prizes]
            : [.. prizes];
    }

    /// <summary>
    /// Raises an event's points for players who own its grand prize. The bonus does not count for leaderboards.
    /// </summary>
    public static int RaisePoints(Turn turn, Contest contest, int points)
    {
        if (contest.GrandPrizeId == 0)
            return points;
        var looks = turn.Rules.Get<RewardTable>().ContentsOf(contest.GrandPrizeId)
            .Where(item => item.Type == Places.Type && !turn.CanOffer(item))
            .Select(item => item.RefId);
        var percent = turn.Rules.Get<MapTable>().MapPrestigeItems
            .Where(prize => looks.Contains(prize.MapState))
            .Sum(prize => prize.BonusPercent);
        return points + points * percent / 100;
    }

    private static BoardTable.Tier[] TiersOf(Turn turn, Contest contest) =>
        contest.Tiers ?? turn.Rules.Get<BoardTable>().Boards.Tiers;

    /// <summary>Players who already own the grand prize get pearls instead.</summary>
    private static int FindGrandPrize(Turn turn, Contest contest) => turn.CanOffer(Rewards.ById(contest.GrandPrizeId))
        ? contest.GrandPrizeId
        : turn.Rules.Get<BoardTable>().Boards.InsteadId;

    internal sealed record TierAnswer(int Id, int Min, int Max, RewardAnswer Reward);
}
