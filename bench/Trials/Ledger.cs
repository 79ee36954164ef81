using Marrowick.Desktop;
using Marrowick.Game;

namespace Marrowick.Trials;

/// <summary>
/// The player's own books. What a shift is worth he counts in the diner, so that they do not depend on what the server
/// says it has paid.
/// </summary>
internal sealed class Ledger
{
    public const int EnergyOfShift = 5;

    private static readonly Purse s_PriceOfRefill = new(0, -10);

    private readonly Dictionary<string, Deal> m_Deals = [];
    private Purse m_Opening;
    private int m_OpeningStars;
    private int m_OpeningEnergy;
    private int m_Refills;

    public event Action<Deal>? Noted;

    /// <summary>Those played to their end and confirmed.</summary>
    public int Shifts { get; private set; }

    public int ShiftsLeft { get; private set; }

    private static PlayerDataController Player => PlayerDataController.Instance;

    private static int Stars => Player.GetCurrencyBalance(7);

    private static int Energy => Player.GetEnergyAmount(EnergyType.Standard, true);

    /// <summary>With what the player has now.</summary>
    public void Open()
    {
        m_Deals.Clear();
        (m_Opening, m_OpeningStars, m_OpeningEnergy) = (Purse.OfPlayer, Stars, Energy);
    }

    /// <summary>Once for each start of the program.</summary>
    public void Watch(GameRun run)
    {
        LevelConfigController.OnLevelStartResponse +=
            answer => Note(new Deal(answer.LevelInstanceId, Deal.Step.Begun, default, EnergyOfShift));
        LevelConfigController.OnLevelFinishResponse += Confirm;
        run.Stepped += Count;
    }

    public void Note(Deal deal)
    {
        m_Deals[deal.Id] = deal;
        Noted?.Invoke(deal);
    }

    public void OrderRefill() => Note(new Deal($"refill {m_Refills = m_Deals.Count}", Deal.Step.Begun, s_PriceOfRefill));

    public void ConfirmRefill() => Note(new Deal($"refill {m_Refills}", Deal.Step.Confirmed, s_PriceOfRefill));

    /// <summary>The saved game is again that of the opening.</summary>
    public void ForgetDeals() => m_Deals.Clear();

    /// <summary>What is wrong with the player's record, or null.</summary>
    /// <param name="owed">Deals that have got so far count once; the others once or not at all.</param>
    public string? Audit(Deal.Step owed)
    {
        HashSet<Purse> fair = [m_Opening];
        foreach (var deal in m_Deals.Values)
            fair = [.. fair.Select(purse => purse + deal.Worth), .. deal.Reached >= owed ? [] : fair];
        var stars = m_Deals.Values.Select(static deal => deal.Stars).Append(m_OpeningStars).Max();
        var energy = m_OpeningEnergy - m_Deals.Values.Sum(static deal => deal.Energy);
        if (!fair.Contains(Purse.OfPlayer))
            return $"he has {Purse.OfPlayer} instead of {string.Join(" or ", fair.Take(4))}";
        if (Stars < stars || Stars != Player.GetStarEarnedCount(1))
            return $"he has {Stars} stars, his levels {Player.GetStarEarnedCount(1)}, and {stars} were confirmed";
        return Energy < energy ? $"he has {Energy} energy instead of {energy} or more" : null;
    }

    private void Count()
    {
        if (PlayerDataController.InstanceOrNull?.StatsController is not { } reports
            || m_Deals.GetValueOrDefault(reports.Stats.InstanceId) is not { Reached: Deal.Step.Begun } deal)
            return;
        var worth = LevelStatsUtils.LevelStatsEntity?.levelStats is { } stats
            ? new Purse(stats.coinsCollected, stats.droppedLootPartyIndexes.Count)
            : deal.Worth;
        var reached = reports.Stats.Finished && reports.IsUnanswered(reports.Stats) ? Deal.Step.Reported : Deal.Step.Begun;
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
            Reached = Deal.Step.Confirmed, Worth = report.Finished ? deal.Worth : default, Stars = answer.venueTotalStarsEarned,
        });
    }
}
