using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.LongTests;

/// <summary>
/// Independent accounts of a player, to detect losses and double payments. Earnings are counted in the diner and energy
/// by the clock, without relying on the server's answers.
/// </summary>
internal sealed class Ledger
{
    public const int EnergyOfShift = 5;

    private const double EnergyPerMinute = 1;

    /// <summary>Tolerance, because the game displays whole numbers.</summary>
    private const double EnergyLeeway = 1.2;

    private static readonly Purse s_PriceOfRefill = new(0, -10);

    private readonly OrderedDictionary<string, Deal> m_Deals = [];
    private Holdings m_Opening = Holdings.OfNewPlayer;
    private (HttpRequest Call, Deal Deal)? m_LastOrder;
    private Purse m_LastSeen;
    private string? m_PaidTwice;

    /// <summary>Set when stars were spent, on a quest or a look: a stray tap in town can do that.</summary>
    private bool m_HasSpentStars;

    /// <summary>
    /// Set when a call that is not accounted for was answered in this frame. Missing items then were its price.
    /// </summary>
    private bool m_MayHavePaid;

    public event Action<Deal>? Noted;

    /// <summary>Number of completed and confirmed shifts.</summary>
    public int Shifts { get; private set; }

    public int ShiftsLeft { get; private set; }

    /// <summary>Set when the clock was wrong, so that the regenerated energy is unknown.</summary>
    public bool WasDateWrong { get; set; }

    /// <summary>Earnings of shifts whose reports the server has not accepted yet. The next start sends them again.</summary>
    public Purse Unpaid => m_Deals.Values.Where(static deal => deal.Reached == Deal.Step.Reported)
        .Aggregate(default(Purse), static (sum, deal) => sum + deal.Worth);

    private static DateTimeOffset Now => Runtime.Clock.UtcDate;

    /// <summary>Starts new accounts with these balances.</summary>
    public void Open(Holdings opening)
    {
        m_Deals.Clear();
        m_Opening = opening;
        m_PaidTwice = null;
        m_HasSpentStars = false;
    }

    /// <summary>Call once after each start of the program.</summary>
    public void Watch(GameRun run)
    {
        LevelConfigController.OnLevelStartResponse += answer =>
            Note(new Deal(answer.LevelInstanceId, Deal.Step.Begun) { Before = m_LastSeen });
        LevelConfigController.OnLevelFinishResponse += Confirm;
        GameEventManager.AddObserver<HttpRequestCompleted>(ConfirmOrder);
        run.Stepped += NoteOrder;
        run.Stepped += Count;
    }

    public void Note(Deal deal)
    {
        m_Deals[deal.Id] = deal;
        Noted?.Invoke(deal);
    }

    /// <summary>Plays until one more shift is confirmed and the player is back in town.</summary>
    public void PlayShift(AutoPlayer player, Action? meanwhile = null)
    {
        var before = Shifts;
        player.PlayUntil(() => Shifts > before && player.IsInTown, meanwhile);
    }

    /// <summary>Returns an error in the player's record, or null. Additional gifts are allowed.</summary>
    /// <param name="owed">Deals that have reached this step must have been paid.</param>
    public string? Audit(Deal.Step owed)
    {
        var (has, least) = (Holdings.OfPlayer, m_Opening.Purse);
        foreach (var deal in m_Deals.Values.Where(deal => deal.Reached >= owed || deal.Energy > 0))
            least += deal.Worth;
        var energy = ReckonEnergy();
        return has.Purse.Coins < least.Coins || has.Purse.Gems < least.Gems ? $"he has {has.Purse} instead of {least}"
            : !m_HasSpentStars && has.StarsSpent != m_Opening.StarsSpent
                ? $"he has {has.Stars} stars, and {has.StarsSpent} are spent instead of {m_Opening.StarsSpent}"
            : has.Energy < energy - EnergyLeeway ? $"he has {has.Energy} energy instead of {energy:0.0}"
            : m_PaidTwice;
    }

    /// <summary>
    /// Checks the record after a restart. The server must have exactly what its answers have granted.
    /// </summary>
    /// <param name="granted">Balances that the game had then, as the sum of those answers.</param>
    /// <param name="unpaid">What was <see cref="Unpaid"/> then. It is accepted now, unless it is lost.</param>
    public string? AuditStart(Purse granted, Deal.Step owed, Purse unpaid = default) =>
        Purse.OfPlayer != granted && Purse.OfPlayer != granted + unpaid
        ? $"the server has {Purse.OfPlayer}, and its answers made {granted}"
        : Audit(owed);

    /// <summary>Minimum energy of the player. A start that was never confirmed may still have cost some.</summary>
    private double ReckonEnergy()
    {
        var (energy, date) = ((double)m_Opening.Energy, m_Opening.Date);
        foreach (var deal in m_Deals.Values.Where(static deal =>
            deal.Energy < 0 || deal is { Energy: > 0, Reached: Deal.Step.Confirmed }))
            (energy, date) = (At(deal.Date) + deal.Energy, deal.Date);
        return At(Now);

        double At(DateTimeOffset later) => Math.Min(
            energy + (WasDateWrong ? 0 : (later - date).TotalMinutes * EnergyPerMinute), Holdings.FullEnergy);
    }

    private static Purse PriceOf(ItemQuantity[] costs)
    {
        return new Purse(-Sum(1), -Sum(2));

        int Sum(int currency) => costs
            .Where(cost => cost.type == AwardableItemType.Currency && cost.refId == currency)
            .Sum(static cost => cost.quantity);
    }

    private void NoteOrder()
    {
        if (HttpUtils.GetMarrowickApiHttpClient().RequestInFlight is not { } call)
            return;
        if ((call == m_LastOrder?.Call ? m_LastOrder.Value.Deal : DealOf(call)) is not { } order)
            return;
        m_LastOrder = (call, order);
        Note(order with { Date = Now });
    }

    private void ConfirmOrder(GameEvent news)
    {
        m_HasSpentStars |=
            news is HttpRequestCompleted { IsSuccess: true, Request: MapUpdateRequest or QuestSpendRequest };
        m_MayHavePaid |= news is HttpRequestCompleted
        {
            IsSuccess: true,
            Request: not (LevelStartRequest or LevelFinishRequest or EnergyRefillRequest or LoginRequest),
        };
        if (news is HttpRequestCompleted { IsSuccess: true } end
            && m_LastOrder is var (call, deal) && end.Request == call)
            Note(deal with { Reached = Deal.Step.Confirmed, Date = Now });
    }

    private Deal? DealOf(HttpRequest call) => call switch
    {
        LevelStartRequest => new($"start {m_Deals.Count}", Deal.Step.Begun, Energy: -EnergyOfShift),
        // Between two starts the player pays for only one refill, however often the call is repeated.
        EnergyRefillRequest => new(
            $"refill {m_Deals.Values.Count(static deal => deal.Energy < 0)}",
            Deal.Step.Begun, s_PriceOfRefill, Holdings.FullEnergy),
        _ => null,
    };

    private void Count()
    {
        if (PlayerDataController.InstanceOrNull is not { } player)
            return;
        if (player.IsLoaded)
            FollowPurse(Purse.OfPlayer);
        var reports = player.StatsController;
        if (m_Deals.GetValueOrDefault(reports.Stats.InstanceId) is not { Reached: Deal.Step.Begun } deal)
            return;
        var worth = LevelStatsUtils.LevelStatsEntity?.levelStats is { } stats
            ? new Purse(stats.coinsCollected, stats.droppedLootPartyIndexes.Count)
            : deal.Worth;
        var reached = reports.Stats.Finished && reports.IsUnanswered(reports.Stats)
            ? Deal.Step.Reported
            : Deal.Step.Begun;
        if ((worth, reached) != (deal.Worth, deal.Reached))
            Note(deal with { Worth = worth, Reached = reached });
    }

    /// <summary>Records purchases of this frame.</summary>
    private void FollowPurse(Purse seen)
    {
        var price = new Purse(Math.Min(seen.Coins - m_LastSeen.Coins, 0), Math.Min(seen.Gems - m_LastSeen.Gems, 0));
        if (m_MayHavePaid && price != default)
            Note(new Deal($"goods {m_Deals.Count}", Deal.Step.Confirmed, price));
        (m_LastSeen, m_MayHavePaid) = (seen, false);
    }

    private void Confirm(LevelFinishResponse answer)
    {
        var report = ((LevelFinishRequest)answer.Request!).Stats;
        if (m_Deals.GetValueOrDefault(report.InstanceId) is not { Reached: < Deal.Step.Confirmed } deal)
            return;
        _ = report.Finished ? Shifts++ : ShiftsLeft++;
        // If the answer to an earlier report was lost, a login may already have added the coins.
        var later = m_Deals.Values.SkipWhile(other => other.Id != deal.Id).Skip(1)
            .Where(static other => other.Reached == Deal.Step.Confirmed).Sum(static other => other.Worth.Coins);
        if (deal.Worth.Coins > 0 && m_LastSeen.Coins >= (deal.Before + deal.Worth).Coins + later
            && Array.Exists(answer.rewards, static item => item is { type: AwardableItemType.Currency, refId: 1 }))
            m_PaidTwice ??= $"a shift worth {deal.Worth} was paid twice";
        Note(deal with
        {
            Reached = Deal.Step.Confirmed,
            // Boosts bought during the shift are charged now.
            Worth = (report.Finished ? deal.Worth : default) + PriceOf(answer.costs),
        });
    }
}
