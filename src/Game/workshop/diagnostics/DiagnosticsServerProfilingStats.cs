/*
 * Holds the running counters and extremes of a measurement as plain mutable fields; a new instance
 * starts with its numbers at zero and m_FirstTimeDelta set.
 */
namespace Marrowick.Game;

/// <summary>Performance statistics of an observed period.</summary>
public sealed class DiagnosticsServerProfilingStats
{
    public static readonly float s_FPSSampleDuration = 0.5f;

    public float CollectionElapsedTime;
    public long MaxTotalAllocatedMemory;
    public long MaxManagedHeapSize;
    public float MinFPS;
    public float MaxFPS;
    public bool m_FirstTimeDelta = true;
    public int m_FrameCounter;
    public float m_TimeDeltaCounter;
    public int m_FPSSamplesTaken;
    public float m_FPSCounter;
}
