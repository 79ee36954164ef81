namespace Marrowick.Game;

/// <summary>Cutscene before or after a quest.</summary>
/// <param name="onComplete">Called with whether it played to its end, and the reason if not.</param>
public sealed class MapQContent_QuestCutscene(int questId, AssetPath cutscenePath, Action<bool, string?>? onComplete)
    : AMapQContentModal(ContentType.QuestCutscene, ScenePaths.kMap)
{
    public int QuestId { get; } = questId;

    public AssetPath CutscenePath { get; } = cutscenePath;

    /// <summary>The town waits for it.</summary>
    public override bool IsNews => false;

    private protected override IReadOnlyList<string> RequiredBundles { get; } =
        ["bundle_progress", "bundle_progress_scenes", "bundle_conversation_ui", "bundle_conversation_scenes"];

    private static QuestIntroOutroController Story => QuestIntroOutroController.Instance;

    public override bool CanConsume() =>
        AssetBundleUtils.AreAllOpened(RequiredBundles)
        // The tutorial may have begun after the scene was queued, and wait for it.
        && (!TutorialManager.Instance.InTutorialMode || TutorialManager.Instance.IsActiveTutorialAboutQuest(QuestId))
        && !WouldInterruptEvent()
        && !MapContentQueueDefaultChecks.AreActivitiesBlockingNewContent()
        && (MapContentQueueDefaultChecks.IsSceneStackStateSuitableForShowingNewContent()
            || SceneManager.Instance.IsTopLoadedScene(ScenePaths.kProgressModal));

    public override bool Consume()
    {
        m_IsActive = true;
        Story.TriggerCutscene(
            QuestId, CutscenePath,
            (isPlayed, error) =>
            {
                OnDone();
                onComplete?.Invoke(isPlayed, error);
            },
            loadIfRequired: true);
        return true;
    }

    public override bool IsActive() =>
        m_IsActive && Story.CurrentQuest is { IsValid: true } quest && quest.id == QuestId
        && Story.CurrentCutscenePath == CutscenePath;

    /// <summary>
    /// Returns whether the cutscene would close an event in which the player tries a level again, or whose quest it is not.
    /// </summary>
    private static bool WouldInterruptEvent() =>
        (LevelOutroController.Instance.WillRetryLevel || !Story.CurrentQuest.IsLTEventQuest)
        && LTEventUtils.IsHomeScreenOpenOrDue();

    public override void Skip() =>
        InvokeUtils.ProtectedInvoke(onComplete, false, "Queued cutscene content was cancelled!");
}
