using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Running tutorial. Each step is an entity that the system of its type processes. Late responses are ignored once the
/// tutorial has moved on or ended.
/// </summary>
public sealed partial class Tutorial
{
    private const string StepPrefix = "step_";
    private const float DefaultAbortTime = 30;

    /// <summary>Seconds.</summary>
    private const float MissingTargetTimeout = 5, CheckInterval = 0.5f;

    /// <summary>
    /// Seconds that players need to notice the first words, and to stop a click that they have already aimed.
    /// </summary>
    private const float TimeToRead = 1;

    private readonly TutorialData m_Data;
    private readonly List<TutorialHighlight> m_ActiveHighlights = [];
    private readonly List<TutorialArrow> m_ActiveArrows = [];

    private int m_StepIndex;

    /// <summary>Index of the next step after a branch; negative for the following step.</summary>
    private int m_JumpIndex = -1;

    private TutorialEntity? m_CurrentStepEntity;
    private float m_CurrentStepTime;
    private float m_AbortTutorialTime;
    private float m_TimeWithoutTarget;
    private float m_NextLook;
    private bool m_PreventTutorialAbort;
    private bool m_HasPointed;
    private double m_UnreadEnd = double.PositiveInfinity;
    private bool m_IsOver;

    public Tutorial(TutorialData data) => m_Data = data.Clone();

    /// <summary>Arguments: whether it was skipped, and whether its end must be reported again.</summary>
    public event Action<bool, bool>? OnTutorialEnded;

    public event Action? OnTutorialFailedToStart;

    public TutorialData Data => m_Data;

    public int CurrentStepIndex => m_StepIndex;

    public TutorialStepConfig? CurrentStepConfig => m_Data.tutorialStepConfigs?.ElementAtOrDefault(m_StepIndex);

    public bool IsSkippable => m_Data.tutorialConfig.isSkippable;

    public int ActiveHighlightCount => m_ActiveHighlights.Count;

    public bool PreventTutorialAbort
    {
        set => m_PreventTutorialAbort = value;
    }

    /// <summary>True when a step has set the visibility of the skip button, which then stays.</summary>
    public bool HasManualSkipButtonVisibleSetting { get; set; }

    /// <summary>True when the server already knows that the tutorial is completed.</summary>
    public bool Finished { get; set; }

    /// <summary>True when an arrow has gone together with what it points at.</summary>
    public bool PointsAtNothing => m_ActiveArrows.Exists(static arrow => arrow == null || arrow.HasLostTarget);

    /// <summary>True when it has shown the player something, and now waits for them without pointing at anything.</summary>
    public bool WaitsUnseen =>
        m_HasPointed && m_ActiveArrows.Count == 0 && m_ActiveHighlights.Count == 0
        && CurrentStepConfig?.stepType is TutorialStepType.Action or TutorialStepType.WaitForGameEvent;

    /// <summary>True until the player can have read something since it has blocked taps.</summary>
    public bool IsUnread => Runtime.Clock.RealTime < m_UnreadEnd;

    /// <summary>True when it has given the player something, which it would not do again.</summary>
    public bool HasGiven { get; set; }

    public bool PointsAtTown => m_ActiveArrows.Exists(static arrow => arrow != null && arrow.PointsAtTown);

    private string Name => m_Data.tutorialConfig.tutorialName;

    public void Start()
    {
        if (m_IsOver)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/tutorials/tutorial_start");
        VeskaAnalyticsManager.Instance.LogPassthroughEvent("PROG", "TUTORIAL_STARTED", "", Name, "", "", null);
        TutorialPerformanceLogManager.Instance.TutorialStarted(Name);
        HasManualSkipButtonVisibleSetting = false;
        StartNextTutorialStep();
    }

    /// <summary>
    /// Offers a way out of a step that takes too long. Not needed where the player can skip, unless a step has hidden
    /// the button and nothing can be tapped. Loading and messages have their own ways out.
    /// </summary>
    public void SeeIfTutorialAbortIsNeeded()
    {
        var tutorials = TutorialManager.Instance;
        var canvas = tutorials.TutorialCanvas;
        if (m_PreventTutorialAbort || SceneManager.Instance.IsTransitioning || HttpUtils.IsErrorDisplayed
            || IsSkippable && (tutorials.AllowsAllTaps || canvas == null || canvas.IsSkipButtonVisible))
            return;
        m_CurrentStepTime += Runtime.Clock.FrameTime;
        if (m_AbortTutorialTime > 0 && m_CurrentStepTime >= m_AbortTutorialTime && canvas != null
            && CurrentStepConfig?.stepType != TutorialStepType.WaitForAssetSet)
            canvas.SetAbortSkipButtonVisible(true);
    }

    /// <summary>
    /// Ends the tutorial when none of the objects that may be tapped exists any more, since the player would be stuck.
    /// </summary>
    public void SeeIfTargetIsGone()
    {
        var now = Runtime.Clock.GameTime;
        if (now < m_NextLook)
            return;
        m_NextLook = (float)now + CheckInterval;
        var tutorials = TutorialManager.Instance;
        if (CurrentStepConfig is not { stepType: TutorialStepType.WaitForTaps, stepParams: { } stepParams }
            || SceneManager.Instance.IsTransitioning
            || (StepParams.Text(stepParams, WaitForTapTutorialStepSystem.EntitiesParamKey) ?? "").Split(',').Any(IsThere))
        {
            m_TimeWithoutTarget = 0;
            return;
        }
        // A screen may have recreated its buttons.
        tutorials.RefreshRegisteredObjects();
        m_TimeWithoutTarget += CheckInterval;
        if (m_TimeWithoutTarget >= MissingTargetTimeout)
            CleanupTutorial(skipped: false, fromFailedStart: true);

        bool IsThere(string name)
        {
            var target = tutorials.GetRegisteredObjectByName(name);
            return target != null && target.IsActiveInTree;
        }
    }

    public void Skip() => CleanupTutorial(skipped: true, fromFailedStart: false);

    /// <summary>Stops the tutorial without any callback.</summary>
    public void Stop()
    {
        m_IsOver = true;
        DestroyActiveHighlights();
        DestroyActiveArrows();
        if (m_CurrentStepEntity is { isEnabled: true } step)
            step.Destroy();
        m_CurrentStepEntity = null;
    }

    public void CleanupTutorial(bool skipped, bool fromFailedStart)
    {
        if (m_IsOver)
            return;
        Stop();
        if (fromFailedStart)
        {
            InvokeUtils.ProtectedInvoke(OnTutorialFailedToStart);
        }
        else
        {
            InvokeUtils.ProtectedInvoke(OnTutorialEnded, skipped, false);
            if (skipped)
                TutorialCompletedEvent.Post(Name);
        }
        TutorialPerformanceLogManager.Instance.TutorialEnded(Name, skipped);
    }

    public void OnPreventTutorialStepFinished() => CleanupTutorial(skipped: false, fromFailedStart: true);

    /// <summary>Sets the step that follows the current one. An unknown id is ignored.</summary>
    public void AdvanceImmediatelyBeforeTutorialStep(string stepId) =>
        m_JumpIndex = TutorialConfigComboStepGenerator.FindStep(m_Data.tutorialStepConfigs ?? [], stepId);

    public void AddActiveHighlight(TutorialHighlight highlight) => m_ActiveHighlights.Add(highlight);

    public void AddActiveArrow(TutorialArrow arrow) => m_ActiveArrows.Add(arrow);

    public void DestroyActiveHighlights() => DestroyAll(m_ActiveHighlights);

    public void DestroyActiveArrows() => DestroyAll(m_ActiveArrows);

    internal void OnWordsShown() => m_UnreadEnd = Math.Min(m_UnreadEnd, Runtime.Clock.RealTime + TimeToRead);

    /// <summary>Called when taps were free before.</summary>
    internal void OnTapsBlocked()
    {
        if (m_UnreadEnd < double.PositiveInfinity)
            m_UnreadEnd = Runtime.Clock.RealTime + TimeToRead;
    }

    public override string ToString() => $"{Name} {m_StepIndex + 1} {CurrentStepConfig?.stepType}";

    private static void DestroyAll<T>(List<T> views) where T : Component
    {
        foreach (var view in views)
        {
            if (view != null)
                view.SceneObject.Destroy();
        }
        views.Clear();
    }

    /// <summary>
    /// Returns whether a tutorial about the town would point at its first target while a window lies over the town, which
    /// may have a button of the same name.
    /// </summary>
    private bool IsAboutToPointElsewhere(TutorialStepType step)
    {
        if (m_HasPointed || step is not (TutorialStepType.PlaceArrowAtEntity or TutorialStepType.PlaceHighlightAtEntity
            or TutorialStepType.WaitForTaps))
            return false;
        m_HasPointed = true;
        return m_Data.tutorialConfig.triggerType == TutorialTriggerType.EnterMap
            && !SceneManager.Instance.IsTopLoadedScene(ScenePaths.kMap);
    }

    private void StartNextTutorialStep()
    {
        if (CurrentStepConfig is not { } step)
        {
            DebugUtils.LogError(
                $"Tutorial::StartNextTutorialStep() - {Name} has no valid tutorial data. This could be an intermittent "
                + "error with new tutorials being added on server, with no valid config asset (yet).");
            CleanupTutorial(skipped: false, fromFailedStart: true);
            return;
        }
        if (IsAboutToPointElsewhere(step.stepType))
        {
            TutorialManager.Instance.PostponeActiveTutorial();
            return;
        }
        TutorialPerformanceLogManager.Instance.ProcessStepPlacements(Name, step.performancePlacements);
        CreateStep(step);
    }

    private void CreateStep(TutorialStepConfig config)
    {
        var index = m_StepIndex;
        if (config.stepType is TutorialStepType.Blank or TutorialStepType.DoesControlVenueLoadFlow)
        {
            FinishStep(index);
            return;
        }
        m_CurrentStepEntity = Contexts.sharedInstance.tutorial.CreateEntity();
        m_CurrentStepTime = 0;
        m_AbortTutorialTime = StaticConfigController.Instance.Config?.constants?.tutorialAbortTime ?? DefaultAbortTime;
        if (config.stepType == TutorialStepType.WaitForTime)
            m_AbortTutorialTime += StepParams.Number(config.stepParams, "waitTime", 0);
        if (TutorialSteps.Make(config) is not { } component)
        {
            DebugUtils.LogError(
                $"Tutorial::CreateStep() - Failed to create component for step: {config.stepType}");
            // Nothing would ever finish this step.
            CleanupTutorial(skipped: false, fromFailedStart: true);
            return;
        }
        component.onFinished = () => FinishStep(index);
        if (component is PreventTutorialStepComponent prevent)
            prevent.onPreventStepFinished = OnPreventTutorialStepFinished;
        m_CurrentStepEntity.AddComponent(TutorialSteps.IndexOf(component.GetType()), component);
    }

    /// <summary>Finishes a step once, and only while it is the current one.</summary>
    private void FinishStep(int index)
    {
        if (m_IsOver || index != m_StepIndex || CurrentStepConfig is not { } step)
            return;
        if (step.stepType is TutorialStepType.WaitForAnyTap or TutorialStepType.WaitForTaps)
        {
            VeskaAnalyticsManager.Instance.LogPassthroughEvent(
                "PROG", "TUTORIAL_STEP_COMPLETED", "", Name, step.stepId.Replace(StepPrefix, ""), "", null);
        }
        if (step.stepType == TutorialStepType.WaitForTaps)
            TutorialManager.Instance.ClearWaitingForTaps();
        m_CurrentStepEntity = null;
        var next = m_JumpIndex >= 0 ? m_JumpIndex : m_StepIndex + 1;
        m_JumpIndex = -1;
        if (step.stepType == TutorialStepType.FinishTutorial || next >= m_Data.tutorialStepConfigs!.Length)
        {
            CleanupTutorial(skipped: false, fromFailedStart: false);
            return;
        }
        m_StepIndex = next;
        StartNextTutorialStep();
    }
}
