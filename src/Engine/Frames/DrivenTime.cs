namespace Marrowick.Engine;

/// <summary>
/// Time for tests: it stands still between frames, and each step of the engine advances it by one frame.
/// </summary>
public sealed class DrivenTime(DateTimeOffset start) : ITimeSource
{
    public DrivenTime() : this(new DateTimeOffset(2026, 6, 1, 9, 0, 0, TimeSpan.Zero)) { }

    public double Seconds { get; private set; }

    public DateTimeOffset UtcDate { get; private set; } = start;

    /// <summary>In UTC by default, so that tests do not depend on the machine.</summary>
    public DateTimeOffset LocalDate => UtcDate.ToOffset(ZoneOffset);

    /// <summary>Offset of the player's time zone from UTC.</summary>
    public TimeSpan ZoneOffset { get; init; }

    public bool IsDriven => true;

    public void Advance(double seconds)
    {
        Seconds += seconds;
        UtcDate += TimeSpan.FromSeconds(seconds);
    }

    /// <summary>Changes only the date, like a player who sets the system clock.</summary>
    public void SetDate(DateTimeOffset date) => UtcDate = date;
}
