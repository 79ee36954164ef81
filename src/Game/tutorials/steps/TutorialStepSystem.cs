/*
 * Reacts to tutorial entities that gain a step component and runs their steps one by one. Execute
 * calls DoTutorialStep, whose override in TutorialStepSystem{TStep} applies the shared parameters
 * through HandleGenericStepParams and then does the step's own work. The shared parameters act on
 * the tutorial that TutorialManager has active, on its canvas and on the audio. A step that throws
 * is logged and reported to its tutorial, and the remaining entities still run.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Base of systems that run one type of step when the tutorial reaches it.</summary>
public abstract class TutorialStepSystem(Contexts contexts) : ObservableReactiveSystem<TutorialEntity>(contexts.tutorial)
{
    // Parameter that every step may have.
    public const string TutorialCompleteParam = "tutorialComplete";
    public const string VOParam = "vo";
    public const string IsSkipButtonVisibleParam = "isSkipButtonVisible";
    public const string DisableTutorialAbortParam = "disableTutorialAbort";
    public const string SpeechBubbleTextParam = "sbText";
    public const string SpeechBubbleTextInsertParam = "sbTextInserts";
    public const string SpeechBubbleEntityParam = "sbEntity";
    public const string SpeechBubblePositionParam = "sbPosition";
    public const string SpeechBubbleAnchorParam = "sbAnchor";
    public const string SpeechBubbleAnimationParam = "sbAnimation";
    public const string SpeechBubbleShowNextButtonParam = "sbNextButton";

    protected readonly TutorialContext m_Context = contexts.tutorial;

    /// <summary>
    /// Has to be extended by hand when a shared parameter is added above.
    /// </summary>
    public static string[] GetStepParams { get; } =
    [
        TutorialCompleteParam, VOParam, IsSkipButtonVisibleParam, DisableTutorialAbortParam, SpeechBubbleTextParam,
        SpeechBubbleTextInsertParam, SpeechBubbleEntityParam, SpeechBubblePositionParam, SpeechBubbleAnchorParam,
        SpeechBubbleAnimationParam, SpeechBubbleShowNextButtonParam,
    ];

    /// <summary>A scene may change between the creation of a step and its turn.</summary>
    protected override bool CollectsWhileInactive => true;

    /// <summary>
    /// Applies the shared parameters before the step's own work, and does nothing without an active
    /// tutorial. The skip buttons come ahead of the null check because they are also set for steps
    /// without parameters.
    /// </summary>
    public static void HandleGenericStepParams(Dictionary<string, string>? stepParams)
    {
        var manager = TutorialManager.Instance;
        if (manager.ActiveTutorial is not { } tutorial)
            return;
        ShowSkipButtons(manager.TutorialCanvas, tutorial, stepParams);
        if (stepParams is null)
            return;
        if (TutorialSpeechBubble.TryCreateSpeechBubble(stepParams, null))
            tutorial.OnWordsShown();
        // A step without this flag leaves the setting as it is, so a "true" holds for the
        // following steps until one says "false".
        if (StepParams.Flag(stepParams, DisableTutorialAbortParam) is { } isWithoutAbort)
            tutorial.PreventTutorialAbort = isWithoutAbort;
        // Nothing here ends the step, so its own work still follows after the tutorial has been
        // marked as finished.
        if (StepParams.Flag(stepParams, TutorialCompleteParam) == true)
        {
            tutorial.Finished = true;
            manager.IssueFinishedRequestForActiveTutorial();
        }
        if (StepParams.Text(stepParams, VOParam) is { Length: > 0 } voice)
            AudioManager.Instance.PlayVO(voice);
    }

    /// <summary>
    /// Lets all collected entities through. Those that have since been disabled or lost their
    /// component are sorted out in DoTutorialStep.
    /// </summary>
    protected override bool Filter(TutorialEntity entity) => true;

    protected override void Execute(List<TutorialEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            // Read before the step runs, since the step may end or change the active tutorial, and
            // a failure belongs to the one it started in.
            var tutorial = TutorialManager.Instance.ActiveTutorial;
            // Catching inside the loop keeps one broken step from stopping the entities after it.
            try
            {
                DoTutorialStep(entity);
            }
            catch (Exception exception)
            {
                DebugUtils.LogError($"{tutorial} cannot go on.", forwardedException: exception);
                tutorial?.OnPreventTutorialStepFinished();
            }
        }
    }

    protected abstract void DoTutorialStep(TutorialEntity entity);

    private static void ShowSkipButtons(
        TutorialCanvas? canvas, Tutorial tutorial, Dictionary<string, string>? stepParams)
    {
        if (canvas == null)
            return;
        canvas.SetAbortSkipButtonVisible(false);
        // A step's own setting counts only in a skippable tutorial, and it sticks. If step 1 says
        // "false" and step 2 says nothing, step 2 enters neither branch and the button stays
        // hidden. Until a step has set it, the button follows IsSkippable.
        if (tutorial.IsSkippable && StepParams.Flag(stepParams, IsSkipButtonVisibleParam) is { } isVisible)
        {
            tutorial.HasManualSkipButtonVisibleSetting = true;
            canvas.SetSkipButtonVisible(isVisible);
        }
        else if (!tutorial.HasManualSkipButtonVisibleSetting)
        {
            canvas.SetSkipButtonVisible(tutorial.IsSkippable);
        }
        canvas.SetDebugSkipButtonVisible(true);
    }
}
