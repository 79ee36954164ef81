/*
 * Starts and ends performance samples at the steps that ask for it, and remembers under each
 * tutorial's name which samples are still open. A step's placements are processed one by one, each
 * opening or closing a sample, and TutorialEnded closes what is left, for example after a skip.
 */
namespace Marrowick.Game;

/// <summary>Measures named sections of tutorials for the performance log.</summary>
public sealed class TutorialPerformanceLogManager : ASingleton<TutorialPerformanceLogManager>
{
    private const int MaxCalls = 1;

    private readonly Dictionary<string, List<string>> m_RunningPerformanceSamples = [];

    private static VeskaPerformanceAnalyticsManager Samples => VeskaPerformanceAnalyticsManager.Instance;

    public void TutorialStarted(string tutorialName) => m_RunningPerformanceSamples[tutorialName] = [];

    public void ProcessStepPlacements(string tutorialName, List<TutorialStepPerformancePlacement> placements)
    {
        m_RunningPerformanceSamples.TryAdd(tutorialName, []);
        foreach (var placement in placements)
            ProcessStepPlacement(tutorialName, placement);
    }

    public void TutorialEnded(string tutorialName, bool skipped)
    {
        // Taking the entry out first makes a second call for the same run do nothing.
        if (!m_RunningPerformanceSamples.Remove(tutorialName, out var running))
            return;
        foreach (var sample in running)
            Samples.LogPerfSampleEnd(sample, MaxCalls);
    }

    private void ProcessStepPlacement(string tutorialName, TutorialStepPerformancePlacement placement)
    {
        var sample = $"{tutorialName}_{placement.GetName()}";
        var running = m_RunningPerformanceSamples[tutorialName];
        if (!placement.IsStarter())
        {
            // An end without a listed start is not logged.
            if (running.Remove(sample))
                Samples.LogPerfSampleEnd(sample, MaxCalls);
            return;
        }
        Samples.LogPerfSampleStart(sample, MaxCalls, PerfType.ALL, null);
        // A repeated start is logged again but listed once, so TutorialEnded ends it only once.
        if (!running.Contains(sample))
            running.Add(sample);
    }
}
