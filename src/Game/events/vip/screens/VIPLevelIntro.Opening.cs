/*
 * Decides whether the VIP screen can open, and pushes its scene if so. Open refreshes the session
 * and hands over to Choose, which continues with the session, replaces a finished one or shows a
 * modal instead. InitAndPush then loads the level details before the scene, with the map queue
 * paused meanwhile.
 */
namespace Marrowick.Game;

/// <remarks>Opens the screen. Every path calls the callback.</remarks>
public sealed partial class VIPLevelIntro
{
    /// <param name="onComplete">Called with whether the screen is open.</param>
    public static void Open(Action<bool>? onComplete)
    {
        // A session without an event passes the last check, because a null HasEnded result is not
        // true.
        if (!VIPManager.IsFeatureAvailable())
            Answer(false);
        else if (Manager.IsEligibleForVIP()
            || Manager.CurrentSession is not null && Manager.CurrentEvent?.HasEnded(Now) != true)
            Manager.RefreshVIPSession(clean: false, executeFirst: true, Choose, forceRefresh: true);
        else
            VIPLockedModal.Open(_ => Answer(false));

        void Answer(bool isOpen) => InvokeUtils.ProtectedInvoke(onComplete, isOpen);

        void Choose(bool succeeded)
        {
            if (!succeeded || Manager.CurrentSession is not { } session)
            {
                DebugUtils.LogError(
                    succeeded ? "No VIP session found after refresh!" : "Failed to refresh VIP session!",
                    maxRepetitions: 1);
                Answer(false);
            }
            else if (!session.HasPlayerCompleted())
            {
                InitAndPush(Answer);
            }
            else if (Manager.VIPLevelsUnlocked && (session.IsEvent() || !session.IsActive(Now)))
            {
                // The player has finished this session, so a clean refresh has to bring another
                // one before the screen can open.
                Manager.RefreshVIPSession(
                    clean: true, executeFirst: false,
                    isThere =>
                    {
                        if (isThere)
                            InitAndPush(Answer);
                        else
                            Answer(false);
                    },
                    forceRefresh: true);
            }
            else
            {
                VIPCompletedModal.Open(_ => Answer(false));
            }
        }
    }

    private static void InitAndPush(Action<bool> answer)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.VIPLevelIntroOpening;
        // The player has already chosen another level.
        if (LevelConfigController.Instance.IsExecutingRequests())
        {
            answer(false);
            return;
        }
        Selection.SelectLevelPath(VIPUtils.GetCurrentLevel().path);
        var queue = MapContentQueue.Instance;
        // The scene push and the level request report through three callbacks. Once keeps a second
        // report from unpausing the queue or answering again.
        var finish = InvokeUtils.Once<bool>(Finish);
        // Paused after the early return above, which therefore has nothing to undo.
        if (queue != null)
            queue.Pause(source);
        LevelConfigController.Instance.CallLevelInit(
            VIPUtils.GetCurrentLevel().path, Level.LevelType.vip, null,
            (_, _) => SceneManager.Instance.ForcePushScene(
                ScenePaths.kVIPLevelIntro, _ => finish(true), _ => finish(false)),
            (_, _, _) => finish(false));

        void Finish(bool isOpen)
        {
            // Uses the queue captured before the request, so the one that was paused is the one
            // released.
            if (queue != null)
                queue.Unpause(source);
            answer(isOpen);
        }
    }
}
