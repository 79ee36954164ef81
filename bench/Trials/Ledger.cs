using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Trials;

/// <summary>
/// The player's own books. What a shift is worth he counts in the diner, and his energy by the clock, so that they do
/// not depend on what the server says it has paid.
/// </summary>
internal sealed class Ledger
{
    public const int EnergyOfShift = 5;

    private const double EnergyPerMinute = 0.5;

    /// <summary>He reads whole numbers.</summary>
    private const double EnergyLeeway = 1.2;

    private static readonly Purse s_PriceOfRefill = new(0, -10);

    private readonly OrderedDictionary<string, Deal> m_Deals = [];
    private Holdings m_Opening = Holdings.OfNewPlayer;
    private (HttpRequest Call, Deal Deal)? m_LastOrder;

    public event Action<Deal>? Noted;

    /// <summary>Those played to their end and confirmed.</summary>
    public int Shifts { get; private set; }

    public int ShiftsLeft { get; private set; }

    /// <summary>Then nobody can say how much energy has grown.</summary>
    public bool WasDateWrong { get; set; }

    private static DateTimeOffset Now => Runtime.Clock.UtcDate;

    /// <summary>What has happened so far no longer counts.</summary>
    public void Open(Holdings opening)
    {
        m_Deals.Clear();
        m_Opening = opening;
    }

    /// <summary>Once for each start of the program.</summary>
    public void Watch(GameRun run)
    {
        LevelConfigController.OnLevelStartResponse += answer => Note(new Deal(answer.LevelInstanceId, Deal.Step.Begun));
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

    /// <summary>Until one more shift is confirmed and he is back in town.</summary>
    public void PlayShift(AutoPlayer player, Action? meanwhile = null)
    {
        var before = Shifts;
        player.PlayUntil(() => Shifts > before && player.IsInTown, meanwhile);
    }

    /// <summary>What is wrong with the player's record, or null.</summary>
    /// <param name="owed">Deals that have got so far count once; the others once or not at all.</param>
    public string? Audit(Deal.Step owed)
    {
        var has = Holdings.OfPlayer;
        return AuditPurse(has.Purse, owed) ?? AuditStars(has.Stars) ?? AuditEnergy(has.Energy);
    }

    private string? AuditPurse(Purse has, Deal.Step owed)
    {
        HashSet<Purse> fair = [m_Opening.Purse];
        foreach (var deal in m_Deals.Values)
        {
            // A refill is free when a jump of the date has come before it.
            var isCertain = deal.Reached >= owed && !(WasDateWrong && deal.Energy > 0);
            fair = [.. fair.Select(purse => purse + deal.Worth), .. isCertain ? [] : fair];
        }
        return fair.Contains(has) ? null : $"he has {has} instead of {string.Join(" or ", fair.Take(4))}";
    }

    private string? AuditStars(int has)
    {
        var confirmed = m_Deals.Values.Select(static deal => deal.Stars).Append(m_Opening.Stars).Max();
        var ofLevels = PlayerDataController.Instance.GetStarEarnedCount(1);
        return has >= confirmed && has == ofLevels
            ? null
            : $"he has {has} stars, his levels {ofLevels}, and {confirmed} were confirmed";
    }

    private string? AuditEnergy(int has)
    {
        var least = ReckonEnergy(
            static deal => deal.Energy < 0, static deal => deal.Latest, WasDateWrong ? 0 : EnergyPerMinute);
        var most = WasDateWrong
            ? Holdings.FullEnergy
            : ReckonEnergy(static deal => deal.Energy > 0, static deal => deal.Earliest, EnergyPerMinute);
        return has > least - EnergyLeeway && has < most + EnergyLeeway
            ? null
            : $"he has {has} energy instead of {least:0.0} to {most:0.0}";
    }

    /// <param name="countsInDoubt">Asked about deals that were never confirmed.</param>
    private double ReckonEnergy(Func<Deal, bool> countsInDoubt, Func<Deal, DateTimeOffset> dateOf, double perMinute)
    {
        var (energy, date) = ((double)m_Opening.Energy, m_Opening.Date);
        foreach (var deal in m_Deals.Values.Where(static deal => deal.Energy != 0))
        {
            if (deal.Reached == Deal.Step.Confirmed || countsInDoubt(deal))
                (energy, date) = (At(dateOf(deal)) + deal.Energy, dateOf(deal));
        }
        return At(Now);

        double At(DateTimeOffset later) =>
            Math.Min(energy + (later - date).TotalMinutes * perMinute, Holdings.FullEnergy);
    }

    private void NoteOrder()
    {
        if (HttpUtils.GetMarrowickApiHttpClient().RequestInFlight is not { } call)
            return;
        if ((call == m_LastOrder?.Call ? m_LastOrder.Value.Deal : DealOf(call)) is not { } order)
            return;
        m_LastOrder = (call, order);
        Note(order with { Latest = Now });
    }

    private void ConfirmOrder(GameEvent news)
    {
        if (news is HttpRequestCompleted { IsSuccess: true } end
            && m_LastOrder is var (call, deal) && end.Request == call)
            Note(deal with { Reached = Deal.Step.Confirmed, Latest = Now });
    }

    private Deal? DealOf(HttpRequest call) => call switch
    {
        LevelStartRequest => new($"start {m_Deals.Count}", Deal.Step.Begun, Energy: -EnergyOfShift) { Earliest = Now },
        // Between two starts he pays for one, however often he has to ask for it.
        EnergyRefillRequest => new(
            $"refill {m_Deals.Values.Count(static deal => deal.Energy < 0)}",
            Deal.Step.Begun, s_PriceOfRefill, Holdings.FullEnergy) { Earliest = Now },
        _ => null,
    };

    private void Count()
    {
        if (PlayerDataController.InstanceOrNull?.StatsController is not { } reports
            || m_Deals.GetValueOrDefault(reports.Stats.InstanceId) is not { Reached: Deal.Step.Begun } deal)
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

    private void Confirm(LevelFinishResponse answer)
    {
        var report = ((LevelFinishRequest)answer.Request!).Stats;
        if (m_Deals.GetValueOrDefault(report.InstanceId) is not { Reached: < Deal.Step.Confirmed } deal)
            return;
        _ = report.Finished ? Shifts++ : ShiftsLeft++;
        Note(deal with
        {
            Reached = Deal.Step.Confirmed,
            Worth = report.Finished ? deal.Worth : default,
            Stars = answer.venueTotalStarsEarned,
        });
    }
}
