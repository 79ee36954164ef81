/*
 * Ties the tutorial manager to what happens elsewhere in the game. AddListeners attaches the
 * handlers and RemoveListeners detaches them. In between, a handler may finish a step that waits
 * for a quest or for the daily goals, fire a quest trigger, or give up a tutorial whose place the
 * player has left. ForgetPlayer drops what is remembered about the player and a running tutorial
 * with it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class TutorialManager
{
    /// <summary>Time a new scene needs to create its tappable objects.</summary>
    private static readonly TimeSpan s_TimeOfSceneStart = TimeSpan.FromMilliseconds(50);

    private void AddListeners()
    {
        GameEventManager.AddObserver<MapEnteredEvent>(OnMapEntered);
        GameEventManager.AddObserver<VenueLevelEnded>(OnVenueLevelEnded);
        QuestManager.Instance.OnQuestStarted += OnQuestStarted;
        QuestManager.Instance.OnQuestFinished += OnQuestFinished;
        QuestsUI.OnDailyGoalsRefreshedOrCached += OnDailyGoalsRefreshedOrCached;
        AssetRequirementSet.OnBundleError += OnRetryTutorialConfigAssetLoading;
        m_EnterMapTriggerHandler.AddListeners();
    }

    private void RemoveListeners()
    {
        GameEventManager.RemoveObserver<MapEnteredEvent>(OnMapEntered);
        GameEventManager.RemoveObserver<VenueLevelEnded>(OnVenueLevelEnded);
        // Teardown may run when no quest manager exists any more, and then there is nothing to
        // detach from. AddListeners, in contrast, needs the instance.
        if (QuestManager.InstanceOrNull is { } quests)
        {
            quests.OnQuestStarted -= OnQuestStarted;
            quests.OnQuestFinished -= OnQuestFinished;
        }
        QuestsUI.OnDailyGoalsRefreshedOrCached -= OnDailyGoalsRefreshedOrCached;
        AssetRequirementSet.OnBundleError -= OnRetryTutorialConfigAssetLoading;
        m_EnterMapTriggerHandler.RemoveListeners();
        Runtime.Scenes.SceneLoaded -= OnSceneLoaded;
    }

    private void OnSceneLoaded(Scene scene, SceneLoadMode mode) =>
        DelayedCallbackExecutor.Instance.Add(RefreshRegisteredObjects, s_TimeOfSceneStart);

    private void OnMapEntered(GameEvent gameEvent)
    {
        // On the way to a venue the map is only passed through, so the tutorial is kept.
        if (!SceneManager.Instance.IsTransitioningToVenue)
            LeaveTutorialBehind();
        // The check comes after ClearContext, so the local has to keep its values through that
        // call. Clearing first uses the context up, and the quest log opens for one map entry
        // only.
        var context = m_PostLevelContext;
        m_PostLevelContext.ClearContext();
        if (context is { HasContext: true, AutoDirectToQuestLog: true })
            DeepLinkHelper.NavigateFromMapToProgressModal(ProgressModal.Tab.Quests, null, null);
    }

    private void OnVenueLevelEnded(GameEvent gameEvent) => CleanupVenueTutorialState();

    /// <summary>Resets the state. The server resends the completed tutorials.</summary>
    public override void ForgetPlayer()
    {
        TutorialSingleTrigger.ResetSingleTriggerCache();
        m_HttpController.Reset();
        m_EnterMapTriggerHandler.ClearActiveTutorial();
        m_Detours.Clear();
        m_SeenCutscenes.Clear();
        // Cleans up directly instead of through OnTutorialFinished, so no finish or skip request
        // goes out and no finish event is posted for the player being forgotten.
        if (InTutorialMode)
            CleanupTutorialState();
    }

    private void OnQuestStarted(Quest quest) => TryToFinishWaitForQuestStatus(quest.id, QuestState.Started);

    /// <summary>
    /// A step that waits for this quest finishes before the trigger for new tutorials fires.
    /// Completing quest 12 gives the trigger value "Complete,12".
    /// </summary>
    private void OnQuestFinished(int questId, RewardForClient[] chapterRewards, ItemQuantity[] rewards)
    {
        TryToFinishWaitForQuestStatus(questId, QuestState.Complete);
        Trigger(new TutorialTrigger(TutorialTriggerType.Quest, $"{QuestState.Complete},{questId}"));
    }

    /// <summary>
    /// An invalid refresh is ignored, so a step waiting for the goals goes on waiting.
    /// </summary>
    private void OnDailyGoalsRefreshedOrCached(bool isValid)
    {
        if (isValid)
            PerformTutorialAction(TutorialActionType.DailyGoalsRefreshed);
    }

    /// <summary>
    /// Hands the known configs to the loader again, but only if it was their own bundle that failed
    /// and there are configs to load for.
    /// </summary>
    private void OnRetryTutorialConfigAssetLoading(string bundleName, string error)
    {
        if (bundleName == TutorialConfigLoader.BundleName && m_TutorialConfigs.Count > 0)
            m_TutorialConfigLoader.OnTutorialConfigsLoaded(m_TutorialConfigs);
    }
}
