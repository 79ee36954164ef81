namespace Marrowick.Engine.Tests;

/// <summary>Time source that a test controls. Frames last as long as measured.</summary>
public sealed class HandTime : ITimeSource
{
    public double Seconds { get; set; }

    public DateTimeOffset UtcDate => DateTimeOffset.UnixEpoch.AddSeconds(Seconds);

    public bool IsDriven => false;
}
