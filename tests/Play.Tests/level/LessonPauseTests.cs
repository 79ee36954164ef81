/*
 * Plays a lesson to its end while trying to pause in every round of the loop, by Escape or by
 * leaving the window. A Pupil obeys the lesson, and a Waiter serves guests when the lesson asks
 * for nothing and allows all taps. WatchBubble hangs on the driver's step event and counts how
 * long each text is visible, which is compared at the end with the bubbles that the lesson
 * contains. Afterwards pausing must work again.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests tutorials in a shift with a player who tries to pause all the time, although that is impossible.</summary>
public sealed class LessonPauseTests : PlayTest
{
    /// <summary>Frames after which a bubble counts as seen.</summary>
    private const int FramesToSee = Clock.FrameRate / 2;

    /// <summary>
    /// Keyed by the text, so two bubbles with the same words would count as one.
    /// </summary>
    private readonly Dictionary<string, int> m_FramesOfBubbles = [];

    private static TutorialManager Tutorials => TutorialManager.Instance;

    private static GameContext Level => Contexts.sharedInstance.game;

    [Theory]
    [InlineData("1-1-5", "kHearts", false)]
    [InlineData("1-1-8", "kBrisko", false)]
    [InlineData("1-1-8", "kBrisko", true)]
    [InlineData("1-2-1", "kCook", false)]
    public void Trying_to_pause_costs_neither_a_bubble_nor_a_guest(string level, string lesson, bool leavesWindow)
    {
        Options = Options with { HasTutorials = true, Player = level };
        Run.StartInTown();
        EnterNextLevel();
        Run.Until(() => Pupil.Lesson == lesson, 60);
        var bubbles = Tutorials.ActiveTutorial!.Data.tutorialStepConfigs!.Count(static step =>
            step.stepParams?.ContainsKey(TutorialStepSystem.SpeechBubbleTextParam) == true);

        // Hooked to the step and not called in the loop, so that frames which pass inside waits
        // and the pupil's moves count too.
        Run.Stepped += WatchBubble;
        var (pupil, waiter) = (new Pupil(Run) { SecondsOfThought = 1 }, new Waiter(Run, Pace.Quick));
        var (end, hasDawdled) = (Run.Host.Clock.GameTime + 600, false);
        while (Pupil.Lesson == lesson)
        {
            Assert.True(Run.Host.Clock.GameTime < end, $"{Tutorials.ActiveTutorial} does not end.");
            TryToPause();
            // Once per lesson the player idles in the middle of an open task with guests present.
            // Nobody may get angry meanwhile.
            if (!hasDawdled && Tutorials.CurrentStepConfig is { stepType: TutorialStepType.Action } && Level.isLevelStarted
                && Tutorials.AllowsAllTaps && Level.GetGroup(GameMatcher.CustomerParty).Count > 0)
            {
                hasDawdled = true;
                Run.Wait(60);
                Assert.Equal(0, Level.GetGroup(GameMatcher.Angry).Count);
            }
            // The order matters: the first of these that does something ends the round, and the
            // waiter comes last.
            if (!pupil.TryObey() && !Run.TryTap("NewItemModal/Close") && !Run.TryTap("Begin") && Level.isLevelStarted
                // An early tap on what the lesson asks for next would end its words at once.
                && Tutorials.AllowsAllTaps)
                waiter.Act(Run.Host.Scenes.Active!);
            Run.Step();
        }
        Run.Stepped -= WatchBubble;
        // A bubble that a pause attempt cut short stays below FramesToSee and is missing from this
        // count.
        Assert.Equal(bubbles, m_FramesOfBubbles.Values.Count(static frames => frames >= FramesToSee));

        Run.Tap("icon-pause");
        Run.AwaitScene("LevelPauseMenu");
        Run.Settle();
        Run.Press(Key.Escape);
        Run.Until(static () => !Level.isPaused);
        waiter.Work(10);

        void TryToPause()
        {
            Assert.False(Run.Sees("icon-pause"), "the pause button does nothing");
            if (!leavesWindow)
            {
                Run.Press(Key.Escape);
                return;
            }
            // Time passes while the window has no focus, and the lesson must bear that as well.
            Run.LoseFocus();
            Run.Skip(2);
            Run.RegainFocus();
            Run.Wait(0.5);
        }
    }

    private void WatchBubble()
    {
        if (Tutorials.TutorialCanvas is var canvas && canvas != null && canvas.SpeechBubble is { IsVisible: true } bubble)
        {
            var text = bubble.m_SpeechBubbleText.Text;
            m_FramesOfBubbles[text] = m_FramesOfBubbles.GetValueOrDefault(text) + 1;
        }
    }
}
