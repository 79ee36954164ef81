/*
 * Keeps the slot's goals up to date: TryToCollectRewards acts when a reward is waiting,
 * RefreshExpiredGoals when the goal set is missing or expired. Each has its own Backoff, so
 * failures of one do not slow the other. Success resets the delays; for a refresh, success is seen
 * by a later call that finds a valid set.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Collects rewards and requests the next goals. Failed requests are retried with growing delays.</remarks>
public sealed partial class CookingIndividualGoalSlot
{
    private const float EXPIRED_AUTO_REFRESH_INITIAL_DELAY = 0.5f;
    private const float EXPIRED_AUTO_REFRESH_INITIAL_INTERVAL = 0.5f;
    private const float EXPIRED_AUTO_REFRESH_BACKOFF_DELAY_MULTIPLIER = 1.5f;

    private readonly Backoff m_Refreshes = new();
    private readonly Backoff m_Collections = new();

    private void TryToCollectRewards()
    {
        // IsDue must come last, because it counts time down and uses up a try. While another
        // condition blocks collecting, the wait stands still.
        if (DailyGoalRewards.FindNext(m_CurGoalSet) is null || Goals.HasActiveRequests
            || SceneManager.Instance.IsTransitioning || !SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene)
            || !m_Collections.IsDue())
            return;
        DailyGoalRewards.CollectAll(DailyGoalSet.Type.Cooking, hasCollected =>
        {
            if (hasCollected)
                m_Collections.Reset();
        });
    }

    private void RefreshExpiredGoals()
    {
        if (m_CurGoalSet is { } set && !set.IsExpired(ServerTimeController.Instance.GetServerDateTime()))
        {
            m_Refreshes.Reset();
            return;
        }
        if (!m_Refreshes.IsDue())
            return;
        Goals.RefreshDailyGoals();
        InboxManager.Instance.SyncInbox(forceSync: true);
    }

    private sealed class Backoff
    {
        private float m_Interval = EXPIRED_AUTO_REFRESH_INITIAL_INTERVAL;
        private float m_WaitTimeLeft = EXPIRED_AUTO_REFRESH_INITIAL_DELAY;

        public void Reset() =>
            (m_Interval, m_WaitTimeLeft) = (EXPIRED_AUTO_REFRESH_INITIAL_INTERVAL, EXPIRED_AUTO_REFRESH_INITIAL_DELAY);

        /// <summary>Returns whether a request is due. Called every frame.</summary>
        public bool IsDue()
        {
            // Tries fall due after 0.5 s, then after a further 0.5, 0.75 and 1.125 s, growing
            // without limit until Reset.
            m_WaitTimeLeft -= Runtime.Clock.FrameTime;
            if (m_WaitTimeLeft > 0)
                return false;
            m_WaitTimeLeft = m_Interval;
            m_Interval *= EXPIRED_AUTO_REFRESH_BACKOFF_DELAY_MULTIPLIER;
            return true;
        }
    }
}
