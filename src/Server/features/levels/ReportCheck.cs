namespace Marrowick.Server;

/// <summary>
/// Checks a report against the parties that were sent. Excess values are reduced, and never refused: an honest player
/// must not lose a shift through a bug in the game.
/// </summary>
internal sealed class ReportCheck
{
    /// <summary>Tolerance for differences between clocks, in seconds.</summary>
    private const double Grace = 2;

    /// <summary>Maximum speed-up of arrivals; brisko mode makes guests come faster.</summary>
    private const double FastestPace = 2;

    /// <summary>Minimum duration of brisko mode in seconds.</summary>
    private const double ShortestBriskoMode = 8;

    private readonly LevelPlay m_Play;
    private readonly ShiftReport m_Report;
    private readonly LevelRules? m_Level;
    private readonly PartyLimits m_Limits;

    /// <summary>Number of parties that came after the end of the list. They repeat earlier ones.</summary>
    private readonly int m_Extra;

    /// <summary>Number of parties added by a tutorial. They count as repetitions too.</summary>
    private readonly int m_Guided;

    private readonly List<string> m_Corrections = [];

    public ReportCheck(Rules rules, LevelPlay play, ShiftReport report)
    {
        m_Play = play;
        m_Report = report;
        m_Level = rules.Get<LevelTable>().FindLevel(play.Level);
        m_Limits = new PartyLimits(rules, play);
        m_Guided = rules.Get<TutorialTable>().CountPartiesAdded(play.Level);
        m_Extra = m_Guided + (m_Level is { IsTimed: false }
            ? play.Continues * rules.Get<ContinueTable>().Constants.ContinueAwardCustomersAdded
            : 0);
    }

    /// <param name="now">Time on the clock that timed the start; null if the server was restarted since.</param>
    /// <param name="mode">Counts the points if the level belongs to an event.</param>
    public LevelResult Run(long? now, LevelMode? mode = null)
    {
        var passed = (now - m_Play.StartedAt) / 1000.0 + Grace ?? m_Report.PlayTime;
        var played = CutPlayTime(passed);
        // Additional parties repeat the list from its beginning.
        var appeared = m_Extra > m_Guided
            ? m_Play.Parties.Length
            : (int)Cut("parties", Math.Min(m_Report.Appeared, int.MaxValue) + 1L, CountArrivals(passed));
        var came = m_Play.Parties.Take(appeared).ToArray();
        var served = PartiesAt(m_Report.ServedPartyIndexes, "served parties", m_Extra);
        var result = new LevelResult(
            (int)Cut("coins", m_Report.Coins, Most(came, m_Limits.CoinsOf)),
            (int)Cut("hearts", m_Report.Hearts.Sum(line => (long)line.Quantity), Most(came, m_Limits.HeartsOf)),
            (int)Cut("served", m_Report.Served, Most(served, party => party.Members.Length)),
            ItemQuantity.Join(PartiesAt(m_Report.Loot, "loot", repeats: 0).SelectMany(party => party.Loot)),
            [])
        {
            Deeds = CountDeeds(came, played) with
            {
                GuestsServed = CountGuests(served),
                HeartsOfGuests = CountHearts(came),
                Delighted = (int)Cut(
                    "delighted", m_Report.CustomersServedAtMaxHappiness, Most(served, party => party.Members.Length)),
            },
            // Must come last: the members above add corrections.
            Corrections = [.. m_Corrections],
        };
        // A timed shift ends when its time is over, all guests have left, or the player has all stars and wants no more.
        // Without stars to win, as in the van, it may end at any time.
        return m_Level is { IsTimed: true } && played < m_Level.EndConditionTarget - Grace
            && appeared < m_Play.Parties.Length && !HasAllStars(mode?.Rate(result) ?? result)
                ? new LevelResult(0, 0, 0, [], [.. m_Corrections, "ended too early"])
                : result;
    }

    private bool HasAllStars(LevelResult result) => m_Level is not null
        && Array.TrueForAll(m_Level.WinConditions, goal => result.PointsFor(goal.Type) >= goal.Target);

    private ShiftDeeds CountDeeds(Party[] came, double played)
    {
        var parties = Most(came, _ => 1);
        var actions = Most(came, party => 1 + 2 * party.Orders.Length);
        return new ShiftDeeds
        {
            ColorMatches = (int)Cut("colour matches", m_Report.ColorMatchedCustomersServed, 2 * parties),
            QuickServices = (int)Cut("quick services", m_Report.FastServiceBonusEarned, actions),
            ChainedActions = (int)Cut("chains", m_Report.Chains.Sum(length => (long)length), actions),
            Chains = TakeChains(actions),
            GuestsMatched = CountGuests(PartiesAt(
                m_Report.ColorMatchedPartyIndexes, "matched parties", m_Report.ColorMatchedPartyIndexes.Length)),
            GuestsDelighted = CountGuests(PartiesAt(
                m_Report.MaxHappinessServedPartyIndexes, "delighted parties", m_Extra)),
            BriskoModes = (int)Cut(
                "brisko modes", m_Report.BriskoModeTriggered, (long)Math.Min(played / ShortestBriskoMode, int.MaxValue) + 1),
            SuppliesServed = CutCounts(
                "supplies", m_Report.SuppliesServed, m_Limits.SupplyIds, Most(came, m_Limits.SuppliesOf)),
            StationsUsed = CutCounts("stations", m_Report.StationsUsed, m_Limits.StationIds, int.MaxValue),
            Continues = m_Play.Continues,
        };
    }

    /// <summary>Number of guests by character id.</summary>
    private static Dictionary<int, int> CountGuests(Party[] parties) =>
        parties.SelectMany(party => party.Members).CountBy(guest => guest.CharacterId).ToDictionary();

    /// <summary>Limits hearts to guests who came, and to the total that all of them can leave.</summary>
    private Dictionary<int, int> CountHearts(Party[] came)
    {
        var hearts = new Dictionary<int, int>();
        var rest = Most(came, m_Limits.HeartsOf);
        foreach (var line in m_Report.Hearts.Where(line => line.Quantity > 0).DistinctBy(line => line.Id))
        {
            var most = Array.Exists(m_Extra > 0 ? m_Play.Parties : came, party => party.Has(line.Id)) ? rest : 0;
            var count = (int)Cut($"hearts of {line.Id}", line.Quantity, most);
            rest -= count;
            if (count > 0)
                hearts.Add(line.Id, count);
        }
        return hearts;
    }

    /// <summary>Limits the chains to the number of possible actions.</summary>
    private int[] TakeChains(long actions)
    {
        var chains = new List<int>();
        foreach (var length in m_Report.Chains.Where(length => length > 0))
        {
            actions -= length;
            if (actions < 0)
                break;
            chains.Add(length);
        }
        return [.. chains];
    }

    /// <summary>Maximum for these parties and the additional ones.</summary>
    private long Most(Party[] parties, Func<Party, int> count) =>
        parties.Sum(party => (long)count(party)) + m_Extra * (long)m_Play.Parties.Select(count).DefaultIfEmpty().Max();

    private double CutPlayTime(double passed)
    {
        var possible = Math.Clamp(m_Report.PlayTime, 0, Math.Max(passed, 0));
        if (possible != m_Report.PlayTime)
            m_Corrections.Add($"play time {m_Report.PlayTime:F0} → {possible:F0}");
        return possible;
    }

    /// <summary>Maximum number of parties that can arrive in this time.</summary>
    private int CountArrivals(double seconds)
    {
        var count = 0;
        for (var time = 0.0; count < m_Play.Parties.Length && time <= seconds; count++)
            time += DelayAfter(count) / 1000.0 / FastestPace;
        return count;
    }

    private int DelayAfter(int index)
    {
        var delay = m_Play.Parties[index].QueueDelayInMilliseconds;
        return m_Level is not null && index < m_Level.ForceMinQueueDelayForNumberOfParties
            ? Math.Min(delay, m_Level.MinQueueDelayInMilliseconds)
            : delay;
    }

    /// <summary>Parties at valid indexes, without duplicates.</summary>
    /// <param name="repeats">Number of duplicate indexes that are allowed.</param>
    private Party[] PartiesAt(int[] indexes, string what, int repeats)
    {
        var known = indexes.Where(index => index >= 0 && index < m_Play.Parties.Length).ToArray();
        var parties = known.Distinct().Select(index => m_Play.Parties[index]).ToArray();
        var possible = Math.Min(known.Length, parties.Length + repeats);
        if (possible < indexes.Length)
            m_Corrections.Add($"{what} {indexes.Length} → {possible}");
        return parties;
    }

    private long Cut(string what, long reported, long most)
    {
        var possible = Math.Clamp(reported, 0, Math.Min(most, int.MaxValue));
        if (possible != reported)
            m_Corrections.Add($"{what} {reported} → {possible}");
        return possible;
    }

    /// <summary>Removes ids that the chapter does not have, and limits the total.</summary>
    private Dictionary<int, int> CutCounts(string what, Dictionary<int, long> counts, int[] ids, long most)
    {
        var possible = new Dictionary<int, int>();
        foreach (var (id, count) in counts)
        {
            var cut = ids.Contains(id) ? (int)Math.Clamp(count, 0, Math.Min(most, int.MaxValue)) : 0;
            most -= cut;
            if (cut != count)
                m_Corrections.Add($"{what} {id}: {count} → {cut}");
            if (cut > 0)
                possible.Add(id, cut);
        }
        return possible;
    }
}
