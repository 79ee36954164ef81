/*
 * Brackets each outro phase of a sampled level with a start and an end call to the performance
 * analytics, and keeps the names of open samples so that LevelOutroController can close leftovers
 * through OutroCompleted before the next screen.
 */
namespace Marrowick.Game;

/// <summary>Measures the duration of the outro's phases for selected levels.</summary>
public sealed class LevelOutroPerformanceLog : ASingleton<LevelOutroPerformanceLog>
{
    private readonly List<LevelPerformanceConfig> m_LevelsToDoPerformanceSamples = [new(levelId: 1, chapterId: 1, venueId: 1)];
    /// <summary>
    /// Names with a logged start and no logged end yet; a name occurs at most once.
    /// </summary>
    private readonly List<string> m_RunningPhaseSamples = [];

    private static Level? SelectedLevel => LevelSelectionController.Instance.SelectedLevel;

    /// <summary>
    /// Phase 2 of the level listed above gives "LevelOutro_phase_2_chapter_1_venue_1_level_1".
    /// </summary>
    public static string GetSampleNameForPhase(int phaseIndex, Level level) =>
        $"LevelOutro_phase_{phaseIndex}_chapter_{level.chapterId}_venue_{level.venueId}_level_{level.id}";

    /// <summary>
    /// Looks up a newly built config, so a match relies on LevelPerformanceConfig comparing by
    /// value.
    /// </summary>
    public bool ShouldBeSampled(Level level) =>
        m_LevelsToDoPerformanceSamples.Contains(new LevelPerformanceConfig(level.id, level.chapterId, level.venueId));

    public void OutroPhaseStarted(int phaseIndex)
    {
        if (SelectedLevel is not { } level || !ShouldBeSampled(level))
            return;
        var name = GetSampleNameForPhase(phaseIndex, level);
        if (m_RunningPhaseSamples.Contains(name))
        {
            DebugUtils.LogError(
                $"Outro Performance Sample Error, there is already a sample running with the name {name}");
            return;
        }
        m_RunningPhaseSamples.Add(name);
        VeskaPerformanceAnalyticsManager.Instance.LogPerfSampleStart(name, -1, PerfType.ALL);
    }

    public void OutroPhaseFinished(int phaseIndex)
    {
        if (SelectedLevel is not { } level || !ShouldBeSampled(level))
            return;
        // Rebuilt from the current selection, so it matches the started sample only while the same
        // level is selected.
        var name = GetSampleNameForPhase(phaseIndex, level);
        if (m_RunningPhaseSamples.Remove(name))
            VeskaPerformanceAnalyticsManager.Instance.LogPerfSampleEnd(name, -1);
        else
            DebugUtils.LogError($"Outro Performance Sample Error, there is no sample running with the name {name}");
    }

    /// <summary>Ends all measurements, including those of cancelled phases.</summary>
    public void OutroCompleted()
    {
        // Works from the stored names, so a changed or missing selection does not leave samples
        // open.
        foreach (var name in m_RunningPhaseSamples)
            VeskaPerformanceAnalyticsManager.Instance.LogPerfSampleEnd(name, -1);
        m_RunningPhaseSamples.Clear();
    }
}
