namespace Marrowick.Server;

/// <summary>
/// Holds a report against the parties that were sent. What is too much is cut, never refused: an honest player must not
/// lose a shift by a mistake of the game.
/// </summary>
internal sealed class ReportCheck(RuleBook rules, Play play, ShiftReport report)
{
    /// <summary>By so many seconds clocks may differ.</summary>
    private const double Grace = 2;

    private readonly List<string> m_Corrections = [];

    /// <param name="now">By the clock that the shift was started by; none when that no longer runs.</param>
    public Takings Run(long? now)
    {
        var appeared = play.Parties.Take((int)Math.Clamp(report.Appeared, 0, play.Parties.Length) + 1).ToArray();
        if (!LastedLongEnough(appeared.Length, now))
            return new Takings(0, 0, 0, [], [.. m_Corrections, "ended too early"]);

        var guests = PartiesAt(report.ServedPartyIndexes, "served parties")
            .SelectMany(party => party.Members)
            .ToArray();
        var hearts = report.Hearts.Sum(line => (long)line.Quantity);
        return new Takings(
            Cut("coins", report.Coins, appeared.Sum(MostCoinsOf)),
            Cut("hearts", hearts, guests.Sum(guest => guest.MaxHeartsDropped)),
            Cut("served", report.Served, guests.Length),
            ItemQuantity.Join(PartiesAt(report.Loot, "loot").SelectMany(party => party.Loot)),
            [.. m_Corrections]);
    }

    /// <summary>A timed shift ends with its time, or when everybody has come and gone.</summary>
    private bool LastedLongEnough(int appeared, long? now)
    {
        var played = report.PlayTime;
        if ((now - play.StartedAt) / 1000.0 + Grace is { } passed && played > passed)
        {
            m_Corrections.Add($"play time {played:F0} → {passed:F0}");
            played = passed;
        }
        return rules.FindLevel(play.Level) is not { IsTimed: true } level
            || played >= level.EndConditionTarget - Grace
            || appeared == play.Parties.Length;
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
        var seats = rules.Stations
            .Where(station => station.Recipes.Length == 0)
            .Max(station => station.Levels[0].Payout);
        var bill = seats + party.Orders.SelectMany(order => order.SupplyValues).Sum(supply => supply.Value);
        return (int)(bill * (1 + party.Members.Average(guest => guest.TipPercent) / 100) + 1);
    }
}
