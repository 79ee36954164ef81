/*
 * Starts the collection of rewards and, from Frame, the reload once the shown set has expired. A
 * tap on the button and Refresh both lead to TriggerRewardCollection, whose flag keeps Refresh
 * from starting another collection before the first has ended.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Collects rewards, together with the one for the whole set, and loads the next day's goals.</remarks>
public sealed partial class DailyGoalsSlot
{
    private const float EXPIRED_AUTO_REFRESH_INITIAL_DELAY = 0.5f;
    private const float EXPIRED_AUTO_REFRESH_INITIAL_INTERVAL = 0.5f;
    private const float EXPIRED_AUTO_REFRESH_BACKOFF_DELAY_MULTIPLIER = 1.5f;

    private float m_ExpiredAutoRefreshInterval = EXPIRED_AUTO_REFRESH_INITIAL_INTERVAL;
    private float m_ExpiredAutoRefreshWaitTimeLeft = EXPIRED_AUTO_REFRESH_INITIAL_DELAY;

    private void TriggerRewardCollection()
    {
        if (DailyGoalRewards.FindNext(m_CurGoalSet) is null)
            return;
        m_SuppressMetaRewardAutoCollect = true;
        DailyGoalRewards.CollectAll(m_CurGoalSet!.type, _ => m_SuppressMetaRewardAutoCollect = false);
    }

    private void AutoCollectMetaRewardIfPossible()
    {
        // No displayed goal means that no reached goal has a reward left, so what remains is the
        // reward of the finished set.
        if (!m_SuppressMetaRewardAutoCollect && m_CurDisplayGoal is null
            && m_CurGoalSet is { claimed: false } set && set.IsComplete()
            && !SceneManager.Instance.IsSceneLoaded(ScenePaths.kRewardsModal)
            && !SceneManager.Instance.IsSceneLoaded(ScenePaths.kPigOpenModal))
            TriggerRewardCollection();
    }

    /// <summary>Asks less and less often while the server has no new goals.</summary>
    private void DoAutoRefreshAfterGoalExpiry()
    {
        // A missing set counts as expired.
        if (m_CurGoalSet is { } set && !set.IsExpired(ServerTimeController.Instance.GetServerDateTime()))
        {
            m_ExpiredAutoRefreshInterval = EXPIRED_AUTO_REFRESH_INITIAL_INTERVAL;
            m_ExpiredAutoRefreshWaitTimeLeft = EXPIRED_AUTO_REFRESH_INITIAL_DELAY;
            return;
        }
        m_ExpiredAutoRefreshWaitTimeLeft = Math.Max(m_ExpiredAutoRefreshWaitTimeLeft - Runtime.Clock.FrameTime, 0);
        if (m_ExpiredAutoRefreshWaitTimeLeft > 0)
            return;
        Goals.RefreshDailyGoals();
        InboxManager.Instance.SyncInbox(forceSync: true);
        // The wait takes the old interval before that grows: after the first delay of 0.5 seconds,
        // the next calls follow after 0.5, 0.75 and 1.125 seconds.
        m_ExpiredAutoRefreshWaitTimeLeft = m_ExpiredAutoRefreshInterval;
        m_ExpiredAutoRefreshInterval *= EXPIRED_AUTO_REFRESH_BACKOFF_DELAY_MULTIPLIER;
    }
}
