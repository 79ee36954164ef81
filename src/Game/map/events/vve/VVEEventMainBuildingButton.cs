/*
 * Decides what a tap on the event building does: explain the missing level, announce an upcoming
 * event or enter an active one. Enter plays the door animation with the map queue paused; GoIn
 * then resumes the queue and opens the home modal, or uses one that has appeared meanwhile.
 * IsDoorAnimationRunning covers this sequence and is cleared only after the delay in CloseDoor.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Building of a venue event. Its door opens before the player enters.</summary>
public sealed class VVEEventMainBuildingButton : AEventBuildingButton
{
    internal const string OpenIdle = "Idle_Loop";
    /// <summary>
    /// VVEEventAreaOpenCloseDim leaves the figure alone while this plays, so its regular updates
    /// don't cut the opening short.
    /// </summary>
    internal const string DoorOpening = "Door_Open";

    /// <summary>Seconds until the next tap is accepted.</summary>
    private const float TapDelay = 2;

    [Authored] internal SkeletonAnimation m_SkeletonAnimation;

    public bool IsDoorAnimationRunning { get; private set; }

    private static VVEEventHomeModal? Home => VVEEventHomeModal.s_CurrentInstance;

    public bool CanTapOn() => !IsDoorAnimationRunning;

    public void OnBuildingTapped()
    {
        if (!LTEventManager.IsVVEFeatureAvailable()
            || FindEvent(SceneObject.FindAbove<MapVVEEventArea>())?.GetCurrentInstance() is not { } instance)
            return;
        if (!instance.IsUnlockLevelReached())
            ExplainLock(instance.unlockLevel);
        else if (instance.IsUpcoming(Now))
            VVEComingSoonModal.Show(instance);
        else if (instance.IsActive(Now) && SceneManager.Instance.IsTopLoadedScene(ScenePaths.kMap) && Home == null
            && LTEventManager.Instance.CanStartInteraction)
            Enter(instance);
    }

    private static void ExplainLock(LevelPath level)
    {
        var strings = StringManager.Instance;
        VVENotEnoughProgressModal.Show(
            strings.GetString("VVEUnlockModal:EventUnlockTitle"),
            strings.GetString("VVEUnlockModal:EventUnlockDesc", [LevelNames.GetNameInSentence(level)]),
            strings.GetString("vve:notenoughprogressmodal:actionText"),
            QuestControllerUtils.GotoBestLevelToEarnStarsIn);
    }

    private void Enter(LTEventInstance instance)
    {
        // No callback is passed here, because this path has not started the door and so must not
        // close it.
        if (IsDoorAnimationRunning || !m_SkeletonAnimation.IsValid)
        {
            OpenHome(instance, null);
            return;
        }
        IsDoorAnimationRunning = true;
        var queue = MapContentQueue.Instance;
        if (queue != null)
            queue.Pause(MapQueuePauseSource.VVEOpenDoorAnimation);
        // GoIn runs from the callback or, if Play returns false, directly below. Without the
        // second way the queue would stay paused.
        var isOpening = SkeletonUtils.Play(m_SkeletonAnimation, DoorOpening, false, _ => GoIn());
        if (!isOpening)
            GoIn();

        // Each branch must lead to CloseDoor, at once or through the modal's callback; otherwise
        // CanTapOn would stay false.
        void GoIn()
        {
            if (queue != null)
                queue.Unpause(MapQueuePauseSource.VVEOpenDoorAnimation);
            if (Home is var home && home != null)
            {
                home.OnPlayEventButtonClicked();
                CloseDoor();
            }
            else if (!MapSceneManager.IsTownOnTop)
            {
                // The town was covered while the door moved, so no modal is opened.
                CloseDoor();
            }
            else
            {
                OpenHome(instance, _ => CloseDoor());
            }
        }
    }

    private static void OpenHome(LTEventInstance instance, Action<LTHomeModalOpenResult>? onComplete) =>
        VVEEventHomeModal.Open(
            instance, panCamera: true, onComplete, fromMapButtonClick: true, autoSelectSuggested: false);

    private void CloseDoor()
    {
        SkeletonUtils.PlaySequence(m_SkeletonAnimation, [OpenIdle], willLoopFinalLabel: true, null);
        DelayedCallbackExecutor.Instance.Add(() => IsDoorAnimationRunning = false, TapDelay);
    }
}
