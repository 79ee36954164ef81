/*
 * Keeps running samples by name and feeds each frame's length and the current memory to those that
 * aren't paused. Begin adds a sample, Act pauses, resumes or drops it, and End removes it and
 * returns its figures. One frame clock, m_LastFrame, serves all samples, and Latest holds the
 * measure written last.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Measures frame rate, duration and memory for each sample.</summary>
internal sealed class PerformanceSampler : Component
{
    private const double Megabyte = 1024 * 1024;

    private readonly Dictionary<string, Sample> m_Samples = [];
    private double m_LastFrame;

    /// <summary>Result of the sample started last; null before the first one.</summary>
    public PerfMeasure? Latest { get; private set; }

    /// <summary>
    /// Counts managed memory only, and false means that no collection is forced or awaited.
    /// </summary>
    private static double Memory => GC.GetTotalMemory(false) / Megabyte;

    /// <summary>Restarts an existing sample of the same name.</summary>
    public void Begin(string placement)
    {
        // Removing first matters when this is the only sample: the count drops to 0 and the clock
        // below restarts.
        m_Samples.Remove(placement);
        // Frame leaves the clock alone while there are no samples, so without this the first frame
        // would include the idle time before.
        if (m_Samples.Count == 0)
            m_LastFrame = Runtime.Clock.RealTime;
        var sample = new Sample(Memory);
        m_Samples[placement] = sample;
        Latest = sample.Measure;
    }

    /// <returns>Null when the sample does not exist.</returns>
    public PerfMeasure? End(string placement)
    {
        if (!m_Samples.Remove(placement, out var sample))
            return null;
        Latest = sample.Measure;
        return sample.Measure;
    }

    /// <returns>Whether the sample exists.</returns>
    public bool Act(string placement, PerfAction action)
    {
        if (!m_Samples.TryGetValue(placement, out var sample))
            return false;
        // Dropping leaves Latest as it was. Any action other than DROP and PAUSE resumes.
        if (action == PerfAction.DROP)
            m_Samples.Remove(placement);
        else
            sample.IsPaused = action == PerfAction.PAUSE;
        return true;
    }

    protected override void Frame()
    {
        if (m_Samples.Count == 0)
            return;
        var now = Runtime.Clock.RealTime;
        var length = now - m_LastFrame;
        // Moves on even when samples are paused, so paused time isn't added after resuming.
        m_LastFrame = now;
        // A length of zero has no frame rate, as Take divides by it.
        if (length <= 0)
            return;
        var memory = Memory;
        foreach (var sample in m_Samples.Values)
        {
            if (sample.IsPaused)
                continue;
            sample.Take(length, memory);
            // With several active samples, the last one visited in this loop decides Latest.
            Latest = sample.Measure;
        }
    }

    private sealed class Sample
    {
        private int m_Frames;
        private PerfMeasure m_Measure;

        /// <summary>
        /// Time starts at 0, not -1, because Take adds to it. The rates stay unknown until the
        /// first frame.
        /// </summary>
        public Sample(double memory) => m_Measure.Init(-1, -1, -1, -1, 0, memory, memory, memory);

        public bool IsPaused { get; set; }

        public PerfMeasure Measure => m_Measure;

        /// <summary>
        /// Frames of 0.02 s and 0.05 s have rates of 50 and 20. The average is 2 / 0.07, about
        /// 28.6, which weights by time, whereas the mean of the rates would be 35. The minimum
        /// needs its own case for the first frame, since Math.Min would keep the initial -1;
        /// Math.Max replaces it by itself.
        /// </summary>
        public void Take(double length, double memory)
        {
            var rate = 1 / length;
            var time = m_Measure.time + length;
            m_Frames++;
            m_Measure.Init(
                rate,
                m_Frames / time,
                m_Frames == 1 ? rate : Math.Min(m_Measure.minFPS, rate),
                Math.Max(m_Measure.maxFPS, rate),
                time,
                m_Measure.startMem,
                Math.Max(m_Measure.maxMem, memory),
                memory);
        }
    }
}
