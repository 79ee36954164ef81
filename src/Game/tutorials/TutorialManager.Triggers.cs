namespace Marrowick.Game;

/// <remarks>Triggers: events in the game that may start a tutorial.</remarks>
public sealed partial class TutorialManager
{
    /// <summary>Unique triggers in order of arrival.</summary>
    private readonly List<TutorialTrigger> m_TriggersToProcess = [];

    /// <summary>True when a tutorial is about to start, which blocks all taps.</summary>
    private bool m_PreventTapsForTriggerProcessing;

    /// <summary>Blocks the start of tutorials while a response that may bring new ones is pending.</summary>
    public bool IsLocked { get; private set; }

    /// <summary>True when a queued trigger will start a tutorial.</summary>
    public bool InPendingTutorialMode => m_TriggersToProcess.Exists(IsPending);

    public bool IsInfiniteModeTutorialAvailable =>
        GetTutorialsOfType(TutorialTriggerType.EnterMap)
            .Any(static data => data.tutorialConfig.tutorialName == TutorialUtils.TutorialName_InfiniteMode);

    public void Lock() => SetLocked(true);

    public void Unlock() => SetLocked(false);

    /// <returns>Whether the trigger was queued.</returns>
    public bool Trigger(TutorialTrigger trigger)
    {
        var isQueued = !InTutorialMode && !m_TriggersToProcess.Contains(trigger)
            && !CheatsController.Instance.GetTutorialsOff();
        if (isQueued)
        {
            m_TriggersToProcess.Add(trigger);
            m_PreventTapsForTriggerProcessing = InPendingTutorialMode;
            if (m_PreventTapsForTriggerProcessing)
                TutorialState.SetStateVariableValue(TutorialState.MapCameraLocked, true);
        }
        OnTutorialTriggerEvent.Post(trigger.triggerType, trigger.triggerValue);
        return isQueued;
    }

    /// <summary>Keeps the tutorial of a screen for another visit when the player has come for something else.</summary>
    internal void Withdraw(TutorialTrigger trigger)
    {
        if (m_TriggersToProcess.Remove(trigger) && m_PreventTapsForTriggerProcessing && !InPendingTutorialMode)
        {
            m_PreventTapsForTriggerProcessing = false;
            TutorialState.SetStateVariableValue(TutorialState.MapCameraLocked, false);
        }
    }

    /// <param name="tutorialWillControlFlow">True when the tutorial will load the venue, so that the caller must
    /// not.</param>
    public void TriggerVenueLevelTutorial(int venueId, int chapterId, int levelId, out bool tutorialWillControlFlow)
    {
        // Otherwise one that the player has left waiting in town would keep the level's own from starting.
        if (m_ActiveTutorial is { CurrentStepConfig.stepType: TutorialStepType.Action, PointsAtTown: true })
        {
            OnDetour();
            PostponeActiveTutorial();
        }
        TriggerWithFlow(
            new(TutorialTriggerType.EnterVenueChapterLevel, $"{venueId},{chapterId},{levelId}"),
            out tutorialWillControlFlow);
    }

    public void TriggerPayToContinueVIPTutorial(int vipLevelId, out bool tutorialWillControlFlow) =>
        TriggerWithFlow(
            new(TutorialTriggerType.EnterPayToContinue, $"vip,{vipLevelId}"), out tutorialWillControlFlow);

    /// <summary>Triggers tutorials after a level. One for this exact level comes before one for any level.</summary>
    /// <param name="tutorialWillControlFlow">True when the tutorial will report the level, so that the caller must
    /// not.</param>
    public void TriggerLevelPostscreenTutorial(LevelPath level, out bool tutorialWillControlFlow)
    {
        var wasPending = InPendingTutorialMode;
        TriggerWithFlow(
            new(TutorialTriggerType.EnterLevelPostscreen, $"{level.venueId},{level.chapterId},{level.levelId}"),
            out tutorialWillControlFlow);
        if (wasPending || !InPendingTutorialMode)
            TriggerWithFlow(new(TutorialTriggerType.EnterLevelPostscreen, ""), out tutorialWillControlFlow);
    }

    /// <summary>Lists queued triggers with the tutorials they would start.</summary>
    public void GetPendingTutorials(List<PendingTutorial> pendingOut) => pendingOut.AddRange(
        from trigger in m_TriggersToProcess
        let data = GetNextAvailableTutorialFromTrigger(trigger)
        where data is not null
        select new PendingTutorial(trigger, data));

    public TutorialData? GetPendingTutorialDataForTrigger(TutorialTrigger trigger) =>
        m_TriggersToProcess.Contains(trigger) ? GetNextAvailableTutorialFromTrigger(trigger) : null;

    /// <summary>
    /// Returns the first tutorial of the trigger that has not failed before or been passed over, is within its dates and
    /// is not replaced by another.
    /// </summary>
    public TutorialData? GetNextAvailableTutorialFromTrigger(TutorialTrigger trigger)
    {
        foreach (var data in m_TutorialTriggerMap.GetValueOrDefault(trigger) ?? [])
        {
            var id = data.tutorialConfig.id;
            if (!m_AbortedTutorialIds.Contains(id) && !IsPassedOver(id) && IsAllowed(data))
                return data;
        }
        return null;
    }

    /// <summary>
    /// Returns the trigger of a tutorial that began when a quest was completed, and was cut short; empty for none.
    /// </summary>
    public TutorialTrigger GetTriggerOfCompletedQuest()
    {
        var quests = QuestManager.Instance;
        return m_TutorialTriggerMap.Keys.FirstOrDefault(
            trigger => trigger.triggerType == TutorialTriggerType.Quest && IsPending(trigger)
                && trigger.triggerValue.Split(',') is [nameof(QuestState.Complete), var id]
                && quests.IsQuestWithIdCompleted(int.Parse(id)),
            TutorialTrigger.Empty);
    }

    public void GetNextAvailableTutorialsFromTriggerType(TutorialTriggerType type, List<TutorialData>? tutorialsOut) =>
        tutorialsOut?.AddRange(GetTutorialsOfType(type));

    /// <summary>Returns whether a screen should wait because a tutorial may be about to start.</summary>
    public bool GetIsThereAnyPossibleActivity(TutorialTrigger trigger) =>
        IsLoadingConfigs || InTutorialMode || InPendingTutorialMode
        || trigger != TutorialTrigger.Empty && GetNextAvailableTutorialFromTrigger(trigger) is not null;

    public bool GetIsTherePendingTutorialForTriggerType(TutorialTriggerType type) =>
        m_TriggersToProcess.Exists(trigger => trigger.triggerType == type && IsPending(trigger));

    public bool IsTutorialPendingOrAborted(string tutorialName) =>
        m_TutorialNameToIdLookUp.TryGetValue(tutorialName, out var id)
        && (m_AbortedTutorialIds.Contains(id)
            || m_TriggersToProcess.Exists(trigger => (m_TutorialTriggerMap.GetValueOrDefault(trigger) ?? [])
                .Exists(data => data.tutorialConfig.id == id && IsAllowed(data))));

    public bool IsTutorialLinkedToVenueLoadFlow(string tutorialName) =>
        m_ControlledVenueFlowTutorials.Contains(tutorialName);

    public TutorialTrigger GetTutorialTrigger(string tutorialName) =>
        m_TutorialNameToIdLookUp.TryGetValue(tutorialName, out var id)
        && m_TutorialIdToTriggersLookUp.GetValueOrDefault(id) is [var first, ..]
            ? first
            : TutorialTrigger.Empty;

    public bool GetIsAvailableTutorialOverridden(TutorialData data) =>
        (m_TutorialOverrides.GetValueOrDefault(data.tutorialConfig.tutorialName) ?? []).Exists(name =>
            m_TutorialNameToIdLookUp.TryGetValue(name, out var id)
            && m_TutorialConfigs.GetValueOrDefault(id)?.GetDoesActivelyOverride() == true);

    /// <returns>Whether that tutorial had failed to start.</returns>
    public bool AllowTutorialToRetry(string tutorialName)
    {
        if (!m_TutorialNameToIdLookUp.TryGetValue(tutorialName, out var id) || !m_AbortedTutorialIds.Remove(id))
            return false;
        var scenes = SceneManager.Instance;
        foreach (var trigger in m_TutorialIdToTriggersLookUp[id])
        {
            if (trigger.triggerType == TutorialTriggerType.EnterMap && !scenes.IsTransitioning
                && scenes.IsOnlyLoadedScene(ScenePaths.kMap))
                MapEnteredEvent.Post();
        }
        return true;
    }

    private IEnumerable<TutorialData> GetTutorialsOfType(TutorialTriggerType type) => m_TutorialTriggerMap
        .Where(entry => entry.Key.triggerType == type)
        .SelectMany(static entry => entry.Value);

    private bool IsPending(TutorialTrigger trigger) => GetNextAvailableTutorialFromTrigger(trigger) is not null;

    private bool IsAllowed(TutorialData data) =>
        !GetIsAvailableTutorialOverridden(data) && (!data.GetHasTag || data.GetIsAvailable());

    private void TriggerWithFlow(TutorialTrigger trigger, out bool tutorialWillControlFlow)
    {
        var wasPending = InPendingTutorialMode;
        Trigger(trigger);
        tutorialWillControlFlow = !wasPending
            && GetPendingTutorialDataForTrigger(trigger) is { } data
            && IsTutorialLinkedToVenueLoadFlow(data.tutorialConfig.tutorialName);
    }

    /// <summary>Starts the tutorial of the first trigger that has one. All other triggers are dropped.</summary>
    private void TryToStartNextAvailableTutorial()
    {
        if (IsLocked || IsLoadingConfigs)
            return;
        // The tutorial may have to wait for an open window to close.
        m_PreventTapsForTriggerProcessing = false;
        if (m_TriggersToProcess.Count == 0 || SceneManager.Instance.IsQuestionOnTop)
            return;
        var next = m_TriggersToProcess.Select(GetNextAvailableTutorialFromTrigger).FirstOrDefault(Exists);
        m_TriggersToProcess.Clear();
        if (next?.tutorialStepConfigs is not null)
            StartTutorial(next);
        else if (next is not null)
            TutorialState.SetStateVariableValue(TutorialState.MapCameraLocked, false);

        static bool Exists(TutorialData? data) => data is not null;
    }

    private void SetLocked(bool isLocked)
    {
        IsLocked = isLocked;
        OnTutorialLockStatusChangedEvent.Post(isLocked);
    }

    private void OnTutorialWillBeShownFromEnterMap(bool willBeShown)
    {
        if (willBeShown)
            m_PreventTapsForTriggerProcessing = true;
    }

    public readonly record struct PendingTutorial(TutorialTrigger trigger, TutorialData data);
}
