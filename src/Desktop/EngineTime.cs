using Marrowick.Engine;

namespace Marrowick.Desktop;

/// <summary>Gives a server the game's own time, so that both live in the same one however fast it is driven.</summary>
public sealed class EngineTime(ITimeSource time) : TimeProvider
{
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => (long)(time.Seconds * TimeSpan.TicksPerSecond);

    public override DateTimeOffset GetUtcNow() => time.UtcDate;
}
