/*
 * Brings a quest's intro or outro cutscene from the request to its result.
 * StartIntroOrOutroCutscene opens the asset bundle if necessary, takes the progress modal off the
 * screen and hands over to QueueCutscene, which triggers the scene at once or puts it in the map's
 * content queue. TriggerCutscene checks the request against m_CurrentQuest and
 * CurrentCutscenePath, loads the cutscene if allowed, and lets Play show it. The callback is
 * passed along from step to step and receives true with null, or false with a reason.
 * OnPostCutsceneCleanup resets the shared quest, path and preloaded cutscene, so that requests
 * still under way are refused.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Cutscenes before and after quests. Each reports success, or the reason for a failure.</remarks>
public sealed partial class QuestIntroOutroController
{
    private const string CutsceneBank = "SFX_Common_Cutscene";

    /// <summary>Plays the prepared cutscene. Refuses that of another quest.</summary>
    /// <param name="loadIfRequired">Otherwise the cutscene must already have loaded.</param>
    public void TriggerCutscene(
        int questId, AssetPath cutscenePath, Action<bool, string?>? onCutsceneDone, bool loadIfRequired)
    {
        // Loading, fading and queueing take time, in which the controller may have been reset or
        // moved on. Both id and path must match, because the intro and outro of a quest share its
        // id.
        if (!m_CurrentQuest.IsValid || !CurrentCutscenePath.IsValid || m_CurrentQuest.id != questId
            || CurrentCutscenePath != cutscenePath)
        {
            Fail($"Attempting to trigger cutscene '{cutscenePath}' for quest with id '{questId}' when the quest "
                + "intro/outro controller was NOT operating on this quest and cutscene. This request is invalid and "
                + "might possibly be out-of-date. The cutscene request will be disallowed and cancelled!");
        }
        else if (m_PreloadedCutscene != null)
        {
            DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
            {
                // Tested again, since a cleanup during the navigation sets the field to null.
                if (isOnMap && m_PreloadedCutscene != null)
                    Play(m_PreloadedCutscene, questId, onCutsceneDone);
                else
                    Fail($"Failed to navigate to the map and remove popups while playing cutscene '{cutscenePath}'!");
            });
        }
        else if (loadIfRequired)
        {
            DLCController.Instance.AssetLoader.LoadAsync<MapCutscene>(cutscenePath, (_, cutscene) =>
            {
                m_PreloadedCutscene = cutscene;
                // The second call repeats the check of quest and path. If the load brought null,
                // it ends in the last branch, because loadIfRequired is now false: the failure is
                // reported instead of loading again without end.
                TriggerCutscene(questId, cutscenePath, onCutsceneDone, loadIfRequired: false);
            });
        }
        else
        {
            Fail($"Failed to load cutscene '{cutscenePath}'! Does the cutscene exist, or is the path correct?");
        }

        void Fail(string message)
        {
            DebugUtils.LogError(message);
            InvokeUtils.ProtectedInvoke(onCutsceneDone, false, message);
        }
    }

    private void Play(MapCutscene cutscene, int questId, Action<bool, string?>? onCutsceneDone)
    {
        // The player need not wait until Nell has cheered.
        var holdsTown = m_IsFromList || cutscene.nodes.OfType<StartNode>().Any(static start => start.hideHUD);
        // Remembered for the callback, which compares it with the scene active at the end to see
        // whether the player has left.
        var top = Runtime.Scenes.Active;
        if (holdsTown)
            SceneManager.Instance.StoryInProgress = true;
        // The scene tells the player what comes next. Other news would stand in the way.
        MapContentQueue.CountNews();
        RestAfterScene();
        MusicManager.Instance.PlayStateOfCurrentMusic(MusicManager.MusicState.MapBongosON);
        AudioBankUtils.Instance.LoadBank(CutsceneBank);
        MapSceneManager.Instance.PlayCutscene(cutscene, result =>
        {
            // Null stands for success from here on; the first argument of onCutsceneDone is
            // derived from it.
            var message = result switch
            {
                SuccessFailCancel.Success => null,
                SuccessFailCancel.UserCancel =>
                    $"Failed to play a cutscene for quest with id '{questId}' - cutscene was aborted!",
                SuccessFailCancel.Failure =>
                    $"Failed to play a cutscene for quest with id '{questId}' - cutscene playback failed!",
                _ => $"Unexpected return value from cutscene for quest with id '{questId}' : {result}!",
            };
            // Who has gone on meanwhile gets the reward at the next return.
            if (!MapContentQueue.InstanceExists
                || !holdsTown && (SceneManager.Instance.IsTransitioning || Runtime.Scenes.Active != top
                    || MapContentQueue.HasClickedButton))
            {
                // Replaces even a success, so the caller gets false, but no error is logged. A
                // missing queue counts in either case, the other signs only for a scene that did
                // not hold the town: if holdsTown is true and the queue exists, a changed active
                // scene still leaves the real result. The entry in m_Missed lets IsLeftAlone skip
                // the retry delay while the list is open.
                message = "The player has gone elsewhere.";
                m_Missed.Add(questId);
            }
            else if (message is not null)
            {
                DebugUtils.LogError(message);
            }
            InvokeUtils.ProtectedInvoke(onCutsceneDone, message is null, message);
        });
    }

    private void StartIntroOrOutroCutscene(AssetInfo? cutscene, Action<bool, string?> onCutsceneEnded)
    {
        if (!AssetInfo.IsValid(cutscene))
        {
            // A quest without a scene counts as a success, reported before this method returns.
            onCutsceneEnded(true, null);
            return;
        }
        var path = cutscene!.Path;
        if (!DLCController.Instance.BundleQueue.IsOpened(path.bundle))
        {
            // No state has been set yet. OpenBundleFor calls this method again once the bundle is
            // open, and the steps below run then.
            OpenBundleFor(cutscene, onCutsceneEnded);
            return;
        }
        (CurrentCutscenePath, m_PreloadedCutscene) = (path, null);
        // Copies, because the fade or pop ends later, when m_CurrentQuest may have changed.
        // TriggerCutscene then refuses the old id.
        var (window, quest) = (ProgressModal.CurrentInstance, m_CurrentQuest);
        if (window == null || !window.IsShowing)
        {
            QueueCutscene(quest, path, onCutsceneEnded);
        }
        else if (window.BeginFadeOutTransition(popOnComplete: true, () => QueueCutscene(quest, path, onCutsceneEnded)))
        {
            // Uses the time of the fade to load. The result is kept only while the path is still
            // current; otherwise it would pass for the preloaded cutscene of another request.
            DLCController.Instance.AssetLoader.LoadAsync<MapCutscene>(path, (_, loaded) =>
            {
                if (CurrentCutscenePath == path)
                    m_PreloadedCutscene = loaded;
            });
        }
        else
        {
            // The fade did not begin, so the modal is popped directly. Only a successful pop
            // queues the cutscene, so the failure handler has to answer the caller itself.
            SceneManager.Instance.PopScene(
                window.SceneObject.Scene, allowWhenTransitioning: true, _ => QueueCutscene(quest, path, onCutsceneEnded),
                () =>
                {
                    DebugUtils.LogError("Failed to pop the progress modal to show a cutscene!");
                    onCutsceneEnded(false, $"Failed to pop the progress modal to show cutscene '{cutscene}'!");
                });
        }
    }

    private void OpenBundleFor(AssetInfo cutscene, Action<bool, string?> onCutsceneEnded)
    {
        var isReported = OpenBundleMetric.Begin(cutscene.bundle, startsTrace: true);
        var overlay = GenericLoadingOverlay.Create();
        if (overlay != null)
            overlay.Show(fadeInDelay: 1, fadeInTime: 1.5f);
        DLCController.Instance.BundleQueue.QueueForOpen(
            cutscene.bundle, BundleQueue.kLoadPriorityNormal, (bundle, result, breadcrumb) =>
            {
                if (overlay != null)
                    overlay.Remove(fadeOutTime: 1);
                // Ends only what Begin has accepted, so that the metric's calls stay paired.
                if (isReported)
                    OpenBundleMetric.End(bundle, result, breadcrumb);
                // Starts from the beginning, because the progress modal may have opened or closed
                // during the wait.
                if (result == OpenResult.Succeeded)
                    StartIntroOrOutroCutscene(cutscene, onCutsceneEnded);
                else
                    onCutsceneEnded(
                        false,
                        $"Failed to open the asset bundle '{bundle}' containing the cutscene '{cutscene}'!");
            });
    }

    private void QueueCutscene(Quest quest, AssetPath path, Action<bool, string?> onCutsceneEnded)
    {
        // The quest of an active tutorial goes past the queue and loads its cutscene on the spot
        // if necessary. This is tested before the queue, whose absence is a failure only for other
        // quests.
        if (TutorialManager.Instance.IsActiveTutorialAboutQuest(quest.id))
            TriggerCutscene(quest.id, path, onCutsceneEnded, loadIfRequired: true);
        else if (!MapContentQueue.InstanceExists)
            onCutsceneEnded(false, "Map content queue does not exist, can't trigger cutscene!");
        else
            MapContentQueue.TryEnqueue(new MapQContent_QuestCutscene(quest.id, path, onCutsceneEnded), addToFront: true);
    }
}
