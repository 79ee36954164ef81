namespace Marrowick.LongTests;

/// <summary>
/// Sets the system clock forward or back by between a minute and years, and later in the other direction.
/// </summary>
internal sealed class WrongClock(int seed) : Knock(seed)
{
    /// <summary>A new season may have begun, which restarts the game.</summary>
    protected override bool MayLogErrors => true;

    protected override void Strike()
    {
        Ledger.WasDateWrong = true;
        var way = Chance.Next(2) * 2 - 1;
        PlayInto(() => Turn(way));
        Player.PlayFor(Chance.Next(120));
        if (Chance.Next(2) == 0)
        {
            Tell("started anew");
            Launch();
            Player.PlayFor(Chance.Next(60));
        }
        Turn(-way);
    }

    private void Turn(int way)
    {
        var jump = TimeSpan.FromMinutes(way * Math.Round(Math.Pow(2_000_000, Chance.NextDouble())));
        Options.Time.SetDate(Options.Time.UtcDate + jump);
        Tell($"{jump.TotalMinutes:+0;-0} minutes");
    }
}
