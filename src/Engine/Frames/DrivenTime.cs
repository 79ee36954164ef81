namespace Marrowick.Engine;

/// <summary>Time that stands still until somebody moves it. Each step of the engine moves it by one frame.</summary>
public sealed class DrivenTime(DateTimeOffset start) : ITimeSource
{
    public DrivenTime() : this(new DateTimeOffset(2026, 6, 1, 9, 0, 0, TimeSpan.Zero)) { }

    public double Seconds { get; private set; }

    public DateTimeOffset UtcDate { get; private set; } = start;

    /// <summary>In UTC unless a test lives elsewhere, so that none depends on its machine.</summary>
    public DateTimeOffset LocalDate => UtcDate.ToOffset(ZoneOffset);

    /// <summary>How far the player's clocks are ahead of UTC.</summary>
    public TimeSpan ZoneOffset { get; init; }

    public bool IsDriven => true;

    public void Advance(double seconds)
    {
        Seconds += seconds;
        UtcDate += TimeSpan.FromSeconds(seconds);
    }

    /// <summary>Changes the date alone, as a player who sets his clock does.</summary>
    public void SetDate(DateTimeOffset date) => UtcDate = date;
}
