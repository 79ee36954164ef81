/*
 * Carries the eight figures of a sample as a value type, so whoever reads one gets a copy that
 * later frames don't change.
 */
namespace Marrowick.Game;

/// <summary>Result of a performance sample: frames per second, seconds and megabytes. -1 means unknown.</summary>
public record struct PerfMeasure
{
    public double lastFPS { get; set; }

    public double averageFPS { get; set; }

    public double minFPS { get; set; }

    public double maxFPS { get; set; }

    public double time { get; set; }

    public double startMem { get; set; }

    public double maxMem { get; set; }

    public double currentMem { get; set; }

    /// <summary>
    /// Needed for an unknown result, because a default struct holds zeros rather than -1.
    /// </summary>
    public void Reset() => Init(-1, -1, -1, -1, -1, -1, -1, -1);

    /// <summary>
    /// Overwrites all eight values. They are all doubles, so the compiler won't notice two swapped
    /// arguments.
    /// </summary>
    public void Init(
        double lastFPS,
        double averageFPS,
        double minFPS,
        double maxFPS,
        double time,
        double startMem,
        double maxMem,
        double currentMem)
    {
        this.lastFPS = lastFPS;
        this.averageFPS = averageFPS;
        this.minFPS = minFPS;
        this.maxFPS = maxFPS;
        this.time = time;
        this.startMem = startMem;
        this.maxMem = maxMem;
        this.currentMem = currentMem;
    }
}
