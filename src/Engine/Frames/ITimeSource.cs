namespace Marrowick.Engine;

/// <summary>Where time comes from: the machine, or a test that moves it frame by frame.</summary>
public interface ITimeSource
{
    /// <summary>Monotonic.</summary>
    double Seconds { get; }

    DateTimeOffset UtcDate { get; }

    /// <summary>The same moment where the player is.</summary>
    DateTimeOffset LocalDate => UtcDate.ToLocalTime();

    /// <summary>Every frame is then exactly as long as the next, and worker results come in a fixed order.</summary>
    bool IsDriven { get; }
}
