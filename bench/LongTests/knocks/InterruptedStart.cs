/*
 * Plays a new player's first levels, strikes one interruption at a numbered moment and then
 * demands further shifts. The seed fixes both the moment and the interruption. Look runs after
 * steps of the game, counts moments and only raises m_IsDue; the loop in Try sees the flag,
 * interrupts and goes on playing. This keeps a restart out of the step event itself. Try returns
 * null or a description of the errors, and Story tells whether the moment was reached.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.LongTests;

/// <summary>
/// A new player's first three levels with all lessons and films are interrupted at one moment, and two more shifts must
/// be possible. A moment is each step of a lesson, each screen, and every few seconds of a film.
/// </summary>
internal sealed class InterruptedStart : IKnock
{
    private const int LastLevel = 3, ShiftsAfterwards = 2;
    private const double SecondsOfFilm = 4;

    /// <summary>Slightly more than there are.</summary>
    private const int Moments = 160;

    /// <summary>Has no common factor with the number of combinations, so successive seeds reach all of them.</summary>
    private const int Stride = 97;

    private static readonly (string Name, Action<GameRun> Do)[] s_Interruptions =
    [
        ("closed", static run =>
        {
            run.Restart(secondsLater: 20);
            run.Open();
        }),
        ("killed", static run =>
        {
            run.Crash();
            run.Open();
        }),
        ("lesson skipped", static _ => TutorialManager.Instance.SkipActiveTutorial()),
        ("Escape twice", static run =>
        {
            run.Press(Key.Escape);
            run.Wait(0.5);
            run.Press(Key.Escape);
        }),
    ];

    private readonly ErrorList m_Errors = new();
    private readonly GameRun m_Run;
    private readonly int m_Number;
    private readonly (string Name, Action<GameRun> Do) m_Interruption;
    private string m_Moment = "";
    private double m_FilmSince;
    private int m_Count;
    /// <summary>
    /// Raised by Look and lowered by Try, which sets m_IsDone in the same statement, so the
    /// interruption happens once.
    /// </summary>
    private bool m_IsDue;
    private bool m_IsDone;

    public InterruptedStart(int seed)
    {
        // There are 160 * 4 = 640 combinations. Seed 1 gives 97, which is moment 24 and
        // interruption 1, "killed"; seed 7 gives 679 % 640 = 39, moment 9 and "Escape twice".
        var combination = seed * Stride % (Moments * s_Interruptions.Length);
        m_Number = combination / s_Interruptions.Length;
        m_Interruption = s_Interruptions[combination % s_Interruptions.Length];
        m_Run = new GameRun(new RunOptions { HasTutorials = true, HasStory = true, HasNews = true });
        m_Run.Stepped += Look;
    }

    public string Story => m_IsDone
        ? $"{m_Interruption.Name} at moment {m_Number}, {m_Moment}"
        : $"over before moment {m_Number}, after {m_Count}";

    private static bool IsPlaying => TutorialManager.Instance is { InTutorialMode: false, InPendingTutorialMode: false }
        && Contexts.sharedInstance.game is { isLevelStarted: true, hasLevelEndDelay: false };

    public string? Try()
    {
        try
        {
            m_Run.Open();
            var player = new StoryPlayer(m_Run);
            // Counts only shifts ended after the interruption. If the moment has not come by the
            // shift of the last level, the run ends there with whatever errors were logged.
            for (var shiftsSince = 0; shiftsSince < ShiftsAfterwards;)
            {
                player.PlayUntil(() => m_IsDue || IsInShift());
                if (m_IsDue)
                {
                    (m_IsDue, m_IsDone) = (false, true);
                    m_Interruption.Do(m_Run);
                    player = new StoryPlayer(m_Run);
                    continue;
                }
                if (m_IsDone)
                    shiftsSince++;
                else if (LevelSelectionController.Instance.SelectedLevel!.id >= LastLevel)
                    return m_Errors.Take();
                m_Run.EndShift(stars: 3);
            }
            return m_Errors.Take();
        }
        catch (StuckException fault)
        {
            return $"{fault.Message}\n{m_Errors.Take()}";
        }
    }

    public void Dispose() => m_Run.Dispose();

    private bool IsInShift() =>
        AutoPlayer.IsVenue(m_Run.TopScene) && !SceneManager.Instance.IsTransitioning && IsPlaying
        && m_Run.Sees("icon-pause") && TutorialManager.Instance.AllowsTap("table_1");

    private void Look()
    {
        // Stopping here also keeps m_Moment as it was when the interruption fell due, for Story.
        if (m_IsDone || m_IsDue)
            return;
        var (now, scenes) = (m_Run.Host.Clock.GameTime, SceneManager.Instance);
        // Follows the clock until a film begins, then stands still, so the difference is the
        // film's running time: 9 seconds in gives part 2.
        if (!scenes.StoryInProgress)
            m_FilmSince = now;
        var moment = $"{m_Run.TopScene}{(scenes.IsTransitioning ? " (changing)" : "")}, "
            + $"{TutorialManager.Instance.ActiveTutorial?.ToString() ?? "no lesson"}"
            + (scenes.StoryInProgress ? $", part {(int)((now - m_FilmSince) / SecondsOfFilm)} of a film" : "");
        // Compares with the previous moment only, so coming back to an earlier screen counts
        // again.
        if (moment == m_Moment)
            return;
        m_Moment = moment;
        // Compares before incrementing, so moments are numbered from 0.
        m_IsDue = m_Count++ == m_Number;
    }
}
