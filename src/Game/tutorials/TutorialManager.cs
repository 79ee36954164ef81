namespace Marrowick.Game;

/// <summary>The tutorials. There are none yet.</summary>
[Unbuilt("tutorials")]
public sealed partial class TutorialManager : ASingleton<TutorialManager>, IVenuePauseOverrider
{
    public readonly TutorialOverrideLevelFinishStatsSession m_LevelFinishStatsSession;

    public bool InTutorialMode => false;

    /// <summary>What the running tutorial waits for or shows.</summary>
    public TutorialStepConfig? CurrentStepConfig => null;

    /// <summary>A trigger waits that will begin one.</summary>
    public bool InPendingTutorialMode => false;

    /// <summary>The answer that names the player's tutorials is still to come.</summary>
    public bool IsLoadingConfigs { get; private set; } = true;

    public TutorialVenueStoreRecSession VenueStoreRecSession => default;

    public TutorialOverrideLevelFinishStatsSession LevelFinishStatsSession => m_LevelFinishStatsSession;

    public TutorialOverrideGlobalStoreTilesSession GlobalStoreTilesSession => default;

    /// <summary>Those who come in place of the level's own parties; null for none.</summary>
    public PartyInstance[]? Parties { get; set; }

    /// <summary>Those who come before the level's own parties; null for none.</summary>
    public PartyInstance[]? AdditiveParties { get; set; }

    public bool AllowAndroidBackButton => true;

    /// <summary>Nothing may start a tutorial: an answer that brings new ones is on its way.</summary>
    public bool IsLocked { get; private set; }

    public void Lock() => SetLocked(true);

    public void Unlock() => SetLocked(false);

    /// <summary>The player's tutorials, in place of those before.</summary>
    public void InitializeTutorialConfigs(TutorialConfig[]? tutorialConfigs) => AddTutorialConfigs(tutorialConfigs);

    /// <summary>Unlocks when their steps are there, so at once when there are none. Null changes nothing.</summary>
    public void AddTutorialConfigs(TutorialConfig[]? tutorialConfigs)
    {
        if (tutorialConfigs is null)
            return;
        Unlock();
        IsLoadingConfigs = false;
        OnTutorialConfigsLoaded.Post();
    }

    public void RefreshTutorials() { }

    /// <summary>Something has happened that may begin a tutorial.</summary>
    public void Trigger(TutorialTrigger trigger) =>
        OnTutorialTriggerEvent.Post(trigger.triggerType, trigger.triggerValue);

    public void TriggerPayToContinueVIPTutorial(int vipLevelId) =>
        Trigger(new TutorialTrigger(TutorialTriggerType.EnterPayToContinue, $"vip,{vipLevelId}"));

    /// <param name="tutorialWillControlFlow">The caller leaves it to the tutorial to load the venue.</param>
    public void TriggerVenueLevelTutorial(int venueId, int chapterId, int levelId, out bool tutorialWillControlFlow)
    {
        Trigger(new TutorialTrigger(TutorialTriggerType.EnterVenueChapterLevel, $"{venueId},{chapterId},{levelId}"));
        tutorialWillControlFlow = false;
    }

    /// <summary>Whether a screen had better wait, because a tutorial may be about to begin.</summary>
    public bool GetIsThereAnyPossibleActivity(TutorialTrigger trigger) =>
        IsLoadingConfigs || InTutorialMode || InPendingTutorialMode;

    public bool IsTutorialLinkedToVenueLoadFlow(string tutorialName) => false;

    /// <summary>The running tutorial starts that quest, or waits for its start or its end.</summary>
    public bool IsActiveTutorialAboutQuest(int questId) => false;

    /// <summary>One waits that such a trigger has called.</summary>
    public bool IsTutorialPending(TutorialTriggerType triggerType) => false;

    /// <summary>A step may leave something for screens to go by; empty when none did.</summary>
    public string GetStateVariable(string name) => "";

    /// <returns>Whether that tutorial had failed to begin.</returns>
    public bool AllowTutorialToRetry(string tutorialName) => false;

    /// <summary>The venue shows no pause window when the player comes back.</summary>
    public bool IsOverridingVenuePause() => InTutorialMode;

    public bool IsGameEntityPaused(string name) => false;

    /// <param name="timeRemaining">Seconds of its countdown.</param>
    public bool IsGameEntityPaused(string name, float timeRemaining) => IsGameEntityPaused(name);

    public void CleanupVenueTutorialState() => Parties = AdditiveParties = null;

    /// <summary>The player, or the game, has done what a step may wait for.</summary>
    public void PerformTutorialAction(TutorialActionType actionType, params string[] actionParams) { }

    private void SetLocked(bool isLocked)
    {
        IsLocked = isLocked;
        OnTutorialLockStatusChangedEvent.Post(isLocked);
    }
}
