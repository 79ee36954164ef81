/*
 * Holds the queue's turn from the start of a quest cutscene until the controller reports its end,
 * then hands the outcome to the caller.
 */
namespace Marrowick.Game;

/// <summary>The scene before or after a quest.</summary>
/// <param name="onCutsceneEnded">With what was wrong, if anything.</param>
[Unbuilt("quests")]
public sealed class MapQContent_QuestCutscene(int questId, AssetPath cutscenePath, Action<bool, string?>? onCutsceneEnded)
    : IContent
{
    private bool m_IsPlaying;

    public ContentType Type => ContentType.QuestCutscene;

    public bool CanConsume => MapContentQueueDefaultChecks.IsMapFree();

    public bool IsActive => m_IsPlaying;

    public void Tick(bool isUpcomingContent) { }

    /// <summary>
    /// Answers the caller with a failure, because the controller has not been asked to play a
    /// cutscene that is still waiting.
    /// </summary>
    public void Skip() =>
        InvokeUtils.ProtectedInvoke(onCutsceneEnded, false, "Queued cutscene content was cancelled!");

    public bool Consume()
    {
        // Set before the trigger, so that a callback that runs at once can still clear it.
        m_IsPlaying = true;
        QuestIntroOutroController.Instance.TriggerCutscene(
            questId, cutscenePath,
            (success, error) =>
            {
                m_IsPlaying = false;
                InvokeUtils.ProtectedInvoke(onCutsceneEnded, success, error);
            },
            loadIfRequired: true);
        return true;
    }
}
