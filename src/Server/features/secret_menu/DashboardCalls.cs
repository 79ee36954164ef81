/*
 * Serves the reward meter of the running episode: showing it, claiming a reward, buying missing
 * currency and collecting what an ended episode left over. Claims go through SecretMenu, which
 * checks the balance and the passes and counts the claim in the episode before granting. The calls
 * share EpisodeState, where Running may be null and Ended keeps episodes until they are collected.
 * Show and Claim finish with Answer, which has to run after the grants because it reports
 * turn.Granted.
 */
namespace Marrowick.Server;

internal static class DashboardCalls
{
    /// <summary>Empty before episodes are unlocked.</summary>
    [Call("game/dashboard")]
    public static DashboardAnswer Show(Turn turn) => Answer(turn);

    /// <summary>Repeated calls return the current state without a reward.</summary>
    [Call("game/dashboard/meter/claim")]
    public static DashboardAnswer Claim(Turn turn, ClaimRequest request)
    {
        if (turn.State<EpisodeState>().Running is not { } episode)
            return Answer(turn);
        var menu = turn.Rules.Get<SecretMenuTable>().SecretMenu;
        // SmPlus wins over Paid: with both set, the premium row is searched.
        var row = request.SmPlus ? menu.Premium : request.Paid ? menu.Pass : menu.Free;
        var node = Array.Find(row, IsMeant)
            ?? throw new RefusedException($"the secret menu has no reward at {request.Threshold}");
        // With threshold 100, interval 50 and two claims, the next reward is due at 250. A request
        // for 150 or 200 is therefore a repetition and gives nothing. A request for 300 goes on,
        // but Claim gives the one due at 250.
        if (node.Interval > 0 && request.Threshold < node.ThresholdAfter(episode.Claims.GetValueOrDefault(node.Id)))
            return Answer(turn);
        // Does nothing if a single reward was already claimed; throws if the balance is too low or
        // the pass is missing.
        SecretMenu.Claim(turn, episode, node, Episodes.CountCurrency(turn));
        if (node.Threshold > 0)
            return Answer(turn);
        // First reward of the pass: raises the energy limit until the end of the episode.
        Energy.RaiseCap(turn, menu.EnergyCap - episode.EnergyBonus);
        // Makes a repeated claim raise the limit by 0: with a cap of 10, the first adds 10 - 0,
        // the next 10 - 10.
        episode.EnergyBonus = menu.EnergyCap;
        return Answer(turn) with
        {
            UpdatedStandardEnergy = Energy.Read(turn), UpdatedNipEnergy = Energy.Read(turn, EnergyKind.Event),
        };

        // Repeating rewards are identified by their next threshold.
        bool IsMeant(SecretMenuTable.Node node) => node.Interval == 0
            ? node.Threshold == request.Threshold
            : request.Threshold > node.Threshold && (request.Threshold - node.Threshold) % node.Interval == 0;
    }

    /// <summary>Sells the currency that is missing for the next reward of the pass.</summary>
    [Call("game/dashboard/meter/mtx")]
    public static MissingCurrencyAnswer BuyMissing(Turn turn)
    {
        var menu = turn.Rules.Get<SecretMenuTable>().SecretMenu;
        var balance = Episodes.CountCurrency(turn);
        // Picks the lowest single reward above the balance from the two pass rows; free and
        // repeating rewards do not count.
        var next = menu.Pass.Concat(menu.Premium)
            .Where(node => node.Interval == 0 && node.Threshold > balance)
            .MinBy(node => node.Threshold);
        if (next is null || Episodes.FindCurrency(turn) is not { } currency)
            throw new RefusedException("there is nothing left to buy it for");
        var missing = next.Threshold - balance;
        // Rounds up to whole gems: 25 missing at 10 per gem cost (25 + 9) / 10 = 3, and still only
        // 25 are granted.
        var cost = ItemQuantity.Gems((missing + menu.CurrencyPerGem - 1) / menu.CurrencyPerGem);
        turn.Pay(cost);
        turn.Grant(new ItemQuantity("currency", currency, missing));
        return new MissingCurrencyAnswer([cost], turn.Describe(AnswerPart.Player));
    }

    /// <summary>
    /// Sets the flag that Answer sends negated; without a running episode nothing changes.
    /// </summary>
    [Call("game/dashboard/meter/modal/complete")]
    public static void NotePreview(Turn turn)
    {
        if (turn.State<EpisodeState>().Running is { } episode)
            episode.HasSeenPreview = true;
    }

    /// <summary>Gives all unclaimed rewards of an ended episode.</summary>
    [Call("game/dashboard/meter/expired/collect")]
    public static LeftOverAnswer CollectLeftOver(Turn turn, LeftOverRequest request)
    {
        var ended = turn.State<EpisodeState>().Ended;
        // An id that is unknown or already collected gets an empty answer, so a repeated call
        // grants nothing.
        if (ended.Find(episode => episode.Id == request.EpisodeId) is not { } episode)
            return new LeftOverAnswer([], [], null, []);
        ended.Remove(episode);
        var menu = turn.Rules.Get<SecretMenuTable>().SecretMenu;
        turn.Grant(Rewards.ById(menu.ParticipationRewardId));
        // Taken before the milestones are granted, so that the answer can list the two apart.
        var forTakingPart = turn.Granted;
        // The balance comes from the record of the ended episode, not from Episodes.CountCurrency
        // as for the running one.
        var earned = menu.AllNodes.Where(node => SecretMenu.IsReady(turn, episode, node, episode.Balance)).ToArray();
        // Has to precede the claims, which change the counts and substitutions that Describe
        // reads.
        var nodes = SecretMenu.Describe(turn, episode, earned);
        foreach (var node in earned)
        {
            // A single reward passes once. A repeating one with threshold 100 and interval 50 is
            // claimed three times at a balance of 260, for 150, 200 and 250.
            while (SecretMenu.IsReady(turn, episode, node, episode.Balance))
                SecretMenu.Claim(turn, episode, node, episode.Balance);
        }
        return new LeftOverAnswer(
            ItemQuantity.Without(turn.Granted, forTakingPart),
            nodes,
            Rewards.Describe(turn, menu.ParticipationRewardId),
            forTakingPart);
    }

    /// <summary>
    /// Without a running episode the rows are empty and the flags false, but the packages and the
    /// first ended episode are still reported.
    /// </summary>
    private static DashboardAnswer Answer(Turn turn)
    {
        var state = turn.State<EpisodeState>();
        var menu = turn.Rules.Get<SecretMenuTable>().SecretMenu;
        var (episode, rewards) = (state.Running, turn.Granted);
        MeterNode[] DescribeRow(SecretMenuTable.Node[] row) => episode is null ? [] : SecretMenu.Describe(turn, episode, row);
        return new DashboardAnswer(
            rewards,
            Episodes.CountCurrency(turn),
            DescribeRow(menu.Free),
            DescribeRow(menu.Pass),
            DescribeRow(menu.Premium),
            episode is { HasPass: true },
            episode is { HasPremiumPass: true },
            FindPackage(turn, menu.PassId),
            FindPackage(turn, menu.PremiumPassId),
            episode is { HasSeenPreview: false },
            state.Ended.Count > 0 ? state.Ended[0].Id : null,
            episode is { LastClaimAt: > 0 and var claimedAt } ? claimedAt : null,
            BoughtVenues.DescribePackages(turn));
    }

    /// <summary>
    /// Returns null while the package is not on offer. The id has to exist in the table.
    /// </summary>
    private static PackageAnswer? FindPackage(Turn turn, int id)
    {
        var package = turn.Rules.Get<PackageTable>().Find(id)!;
        return Packages.IsOffered(turn, package, turn.Now) ? Packages.Describe(turn, package) : null;
    }

    internal sealed record ClaimRequest(int Threshold, bool Paid, bool SmPlus);

    internal sealed record LeftOverRequest(int EpisodeId);

    internal sealed record MissingCurrencyAnswer(ItemQuantity[] Costs, object Player)
    {
        public ItemQuantity[] Rewards => [];
    }

    /// <param name="Rewards">Contents of the milestones.</param>
    internal sealed record LeftOverAnswer(
        ItemQuantity[] Rewards,
        MeterNode[] Milestones,
        RewardAnswer? ParticipationReward,
        ItemQuantity[] ParticipationRewards);
}
