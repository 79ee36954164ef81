using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>A player who does what tutorials ask of him, and nothing else.</summary>
public sealed class Pupil(GameRun run)
{
    /// <summary>Before each tap.</summary>
    public double SecondsOfThought { get; init; }

    private static TutorialManager Tutorials => TutorialManager.Instance;

    /// <summary>Of the tutorial that runs; null for none.</summary>
    public static string? Lesson => Tutorials.ActiveTutorial?.Data.tutorialConfig.tutorialName;

    /// <summary>Until it is over. Where the tutorial waits for what comes by itself, so does he.</summary>
    /// <param name="otherwise">What he does when nothing is pointed at: close windows, wait for guests …</param>
    /// <exception cref="StuckException">It does not get on.</exception>
    public void Follow(string lesson, Action? otherwise = null, double seconds = 120)
    {
        run.Until(
            () =>
            {
                if (Lesson is null && run.IsAtRest)
                    otherwise?.Invoke();
                return Lesson == lesson;
            },
            seconds, $"the beginning of {lesson}");
        var end = run.Host.Clock.GameTime + seconds;
        while (Lesson == lesson)
        {
            if (run.Host.Clock.GameTime > end)
                throw new StuckException($"The pupil gets no further than {Tutorials.ActiveTutorial}, in {run.TopScene}.");
            if (!TryObey())
                otherwise?.Invoke();
            run.Step();
        }
    }

    /// <summary>Taps where the tutorial points.</summary>
    /// <returns>False when it asks for no tap at present.</returns>
    public bool TryObey()
    {
        switch (Tutorials.CurrentStepConfig)
        {
            case { stepType: TutorialStepType.WaitForAnyTap }:
                run.Wait(0.5);
                run.Tap(run.Host.Display.SafeArea.Size / 2);
                return true;
            case { stepType: TutorialStepType.WaitForTaps } step:
                run.Wait(SecondsOfThought);
                Follow(step.stepParams!["entities"].Split(',')[0]);
                return true;
            case { stepType: TutorialStepType.Action } when FindPointedAt() is { } target:
                Follow(target);
                return true;
            default:
                return false;
        }
    }

    /// <summary>At what the last arrow points; null for none.</summary>
    private static string? FindPointedAt()
    {
        var tutorial = Tutorials.ActiveTutorial!;
        return (tutorial.Data.tutorialStepConfigs ?? [])
            .Take(tutorial.CurrentStepIndex)
            .LastOrDefault(static step => step.stepType
                is TutorialStepType.PlaceArrowAtEntity or TutorialStepType.DestroyActiveArrow)
            ?.stepParams?.GetValueOrDefault(PlaceArrowAtEntityTutorialStepSystem.ArrowEntityParam);
    }

    /// <summary>Places in town want to be held.</summary>
    private void Follow(string name)
    {
        if (!run.IsAtRest)
            return;
        var target = Tutorials.GetRegisteredObjectByName(name);
        if (target == null)
            return;
        var place = run.PlaceOf(target);
        if (target.GetComponent<GroupSelector>() != null)
            run.Drag(place, place, seconds: 1.2);
        else
            run.Tap(place);
        run.Wait(0.3);
    }
}
