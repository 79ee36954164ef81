using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>
/// Notices a game that accepts no taps. Without it a shift in which nothing can be done would look like a lost one.
/// </summary>
public sealed class FrozenGameCheck(GameRun run)
{
    private const double Longest = 15, LongestFilm = 120;

    /// <summary>Maximum seconds that count between two calls.</summary>
    private const double LongestGap = 1;

    private double m_LastCall;
    private double m_Frozen;

    private static TutorialManager Tutorials => TutorialManager.Instance;

    /// <summary>Call it after every few frames.</summary>
    /// <exception cref="StuckException">No tap has been accepted for too long.</exception>
    public void Look()
    {
        var now = run.Host.Clock.GameTime;
        m_Frozen = IsFrozen() ? m_Frozen + Math.Clamp(now - m_LastCall, 0, LongestGap) : 0;
        m_LastCall = now;
        var (isFilm, canvas) = (SceneManager.Instance.StoryInProgress, Tutorials.TutorialCanvas);
        if (m_Frozen > (isFilm ? LongestFilm : Longest) || canvas != null && canvas.IsAbortOffered)
        {
            throw new StuckException(
                $"Nothing can be tapped in {run.TopScene}. Tutorial: {Tutorials.ActiveTutorial}. It waits for the server: "
                + $"{Tutorials.IsLocked}. The level has started: {Contexts.sharedInstance.game.isLevelStarted}. "
                + $"A film is playing: {isFilm}.");
        }
    }

    private bool IsFrozen()
    {
        var canvas = Tutorials.TutorialCanvas;
        if (SceneManager.Instance.IsTransitioning || run.TopScene is null or GameScenes.First
            || HttpUtils.IsErrorDisplayed
            || canvas != null && canvas.IsSkipButtonVisible
            || Tutorials.CurrentStepConfig?.stepType is TutorialStepType.WaitForAnyTap or TutorialStepType.WaitForTaps)
            return false;
        return !Tutorials.AllowsTap("anything")
            || AutoPlayer.IsVenue(run.TopScene) && !Contexts.sharedInstance.game.isLevelStarted && !run.Sees("Begin");
    }
}
