namespace Marrowick.Engine.Tests;

/// <summary>A machine's clock that a test turns by hand: frames are as long as measured.</summary>
public sealed class HandTime : ITimeSource
{
    public double Seconds { get; set; }

    public DateTimeOffset UtcDate => DateTimeOffset.UnixEpoch.AddSeconds(Seconds);

    public bool IsDriven => false;
}
