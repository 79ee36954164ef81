using Marrowick.Engine;

namespace Marrowick.Desktop;

/// <summary>Provides the game's time to a server, so that both use the same even when tests advance it.</summary>
public sealed class EngineTime(ITimeSource time) : TimeProvider
{
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => (long)(time.Seconds * TimeSpan.TicksPerSecond);

    public override DateTimeOffset GetUtcNow() => time.UtcDate;
}
