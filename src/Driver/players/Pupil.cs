using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Follows the instructions of tutorials, and does nothing else.</summary>
public sealed class Pupil(GameRun run)
{
    /// <summary>Delay before each tap.</summary>
    public double SecondsOfThought { get; init; }

    private static TutorialManager Tutorials => TutorialManager.Instance;

    /// <summary>Name of the current tutorial; null for none.</summary>
    public static string? Lesson => Tutorials.ActiveTutorial?.Data.tutorialConfig.tutorialName;

    /// <summary>Follows a tutorial until it ends. Waits when the tutorial waits.</summary>
    /// <param name="otherwise">
    /// Called while nothing is pointed at, for example to close windows or wait for guests.
    /// </param>
    /// <exception cref="StuckException">The tutorial makes no progress.</exception>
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
                // A tap before that is meant for what lies behind the bubble.
                run.Wait(1.1);
                run.Tap(run.Host.Display.SafeArea.Size / 2);
                return true;
            case { stepType: TutorialStepType.WaitForTaps } step:
                run.Wait(SecondsOfThought);
                Follow(step.stepParams!["entities"].Split(',')[0]);
                return true;
            case { stepType: TutorialStepType.Action } when FindPointedAt() is { } target && IsInReach(target):
                Follow(target);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Name of the object that the last arrow points at; null for none.</summary>
    private static string? FindPointedAt()
    {
        var tutorial = Tutorials.ActiveTutorial!;
        return (tutorial.Data.tutorialStepConfigs ?? [])
            .Take(tutorial.CurrentStepIndex)
            .LastOrDefault(static step => step.stepType
                is TutorialStepType.PlaceArrowAtEntity or TutorialStepType.DestroyActiveArrow)
            ?.stepParams?.GetValueOrDefault(PlaceArrowAtEntityTutorialStepSystem.ArrowEntityParam);
    }

    /// <summary>
    /// Returns whether the object exists, and no window has opened over the town with it, as on the way to an event.
    /// </summary>
    private bool IsInReach(string name)
    {
        var (town, target) = (ScenePaths.kMap.name, Tutorials.GetRegisteredObjectByName(name));
        return target != null && (target.Scene?.Name != town || run.TopScene == town);
    }

    /// <summary>Taps the object. Places in town, and stations that are filled by hand, are held instead.</summary>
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
        else if (GameEntityLink.GetLinkedEntity(target) is { hasFullRefillStationTapHoldFill: true })
            run.Drag(place, place, seconds: 4);
        else
            run.Tap(place);
        run.Wait(0.3);
    }
}
