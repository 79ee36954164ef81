namespace Marrowick.Engine;

/// <summary>Source of the time: the machine's clock, or a test that advances it frame by frame.</summary>
public interface ITimeSource
{
    /// <summary>Monotonic time.</summary>
    double Seconds { get; }

    DateTimeOffset UtcDate { get; }

    /// <summary>The same time in the player's time zone.</summary>
    DateTimeOffset LocalDate => UtcDate.ToLocalTime();

    /// <summary>
    /// True when every frame has the same length and results of worker threads arrive in a fixed order.
    /// </summary>
    bool IsDriven { get; }
}
