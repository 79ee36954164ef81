namespace Marrowick.Server;

/// <summary>
/// Holds a report against the parties that were sent. What is too much is cut, never refused: an honest player must not
/// lose a shift by a mistake of the game.
/// </summary>
internal sealed class ReportCheck(Rules rules, LevelPlay play, ShiftReport report)
{
    /// <summary>By so many seconds clocks may differ.</summary>
    private const double Grace = 2;

    /// <summary>So many times faster than planned guests come at most. Brisko mode makes them hurry.</summary>
    private const double FastestPace = 2;

    private readonly LevelRules? m_Level = rules.Get<LevelTable>().FindLevel(play.Level);
    private readonly List<string> m_Corrections = [];

    /// <param name="now">By the clock that the shift was started by; none when that no longer runs.</param>
    public LevelResult Run(long? now)
    {
        var passed = (now - play.StartedAt) / 1000.0 + Grace ?? report.PlayTime;
        var played = CutPlayTime(passed);
        var appeared = Cut("parties", Math.Min(report.Appeared, int.MaxValue) + 1L, CountArrivals(passed));
        // A timed shift ends with its time, or when everybody has come and gone.
        if (m_Level is { IsTimed: true } && played < m_Level.EndConditionTarget - Grace
            && appeared < play.Parties.Length)
            return new LevelResult(0, 0, 0, [], [.. m_Corrections, "ended too early"]);

        var guests = PartiesAt(report.ServedPartyIndexes, "served parties")
            .SelectMany(party => party.Members)
            .ToArray();
        var hearts = report.Hearts.Sum(line => (long)line.Quantity);
        return new LevelResult(
            Cut("coins", report.Coins, play.Parties.Take(appeared).Sum(MostCoinsOf)),
            Cut("hearts", hearts, guests.Sum(guest => guest.MaxHeartsDropped)),
            Cut("served", report.Served, guests.Length),
            ItemQuantity.Join(PartiesAt(report.Loot, "loot").SelectMany(party => party.Loot)),
            [.. m_Corrections]);
    }

    private double CutPlayTime(double passed)
    {
        if (report.PlayTime <= passed)
            return report.PlayTime;
        m_Corrections.Add($"play time {report.PlayTime:F0} → {passed:F0}");
        return passed;
    }

    /// <summary>How many parties can have come in this time.</summary>
    private int CountArrivals(double seconds)
    {
        var count = 0;
        for (var time = 0.0; count < play.Parties.Length && time <= seconds; count++)
            time += DelayAfter(count) / 1000.0 / FastestPace;
        return count;
    }

    private int DelayAfter(int index)
    {
        var delay = play.Parties[index].QueueDelayInMilliseconds;
        return m_Level is not null && index < m_Level.ForceMinQueueDelayForNumberOfParties
            ? Math.Min(delay, m_Level.MinQueueDelayInMilliseconds)
            : delay;
    }

    private Party[] PartiesAt(int[] indexes, string what)
    {
        var possible = indexes.Distinct().Where(index => index >= 0 && index < play.Parties.Length).ToArray();
        if (possible.Length < indexes.Length)
            m_Corrections.Add($"{what} {indexes.Length} → {possible.Length}");
        return Array.ConvertAll(possible, index => play.Parties[index]);
    }

    private int Cut(string what, long reported, int most)
    {
        var possible = (int)Math.Clamp(reported, 0, most);
        if (possible != reported)
            m_Corrections.Add($"{what} {reported} → {possible}");
        return possible;
    }

    /// <summary>From a party that is delighted: all orders, the seats, a full tip, and what rounding may add.</summary>
    private int MostCoinsOf(Party party)
    {
        var seats = rules.Get<PartyTable>().Stations
            .Where(station => station.Recipes.Length == 0)
            .Max(station => station.Levels[0].Payout);
        var bill = Math.Max(seats, play.SeatPayout) + party.Orders.SelectMany(order => order.SupplyValues).Sum(supply => supply.Value);
        return (int)(bill * (1 + party.Members.Average(guest => guest.TipPercent) / 100) + 1);
    }
}
