/*
 * Supplies real time from the system's clocks, keeping no state.
 */
using System.Diagnostics;

namespace Marrowick.Engine;

public sealed class SystemTime : ITimeSource
{
    /// <summary>
    /// The cast keeps fractions; the zero point is arbitrary.
    /// </summary>
    public double Seconds => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    public DateTimeOffset UtcDate => DateTimeOffset.UtcNow;

    public bool IsDriven => false;
}
