/*
 * Stands still until Advance moves the date and the timestamp together; setting Date changes only
 * the date.
 */
namespace Marrowick.Server.Tests;

/// <summary>Time source that a test controls.</summary>
internal sealed class ManualClock : TimeProvider
{
    private TimeSpan m_Passed;

    public DateTimeOffset Date { get; set; } = new(2026, 6, 1, 9, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Makes one timestamp unit equal one tick, as GetTimestamp returns ticks.
    /// </summary>
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public void Advance(double seconds)
    {
        m_Passed += TimeSpan.FromSeconds(seconds);
        Date += TimeSpan.FromSeconds(seconds);
    }

    public override long GetTimestamp() => m_Passed.Ticks;

    public override DateTimeOffset GetUtcNow() => Date;
}
