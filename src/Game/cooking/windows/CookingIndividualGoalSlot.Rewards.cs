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

    /// <summary>Collects everything that is due, and shows it in one window.</summary>
    /// <param name="onDone">Always called; at once when nothing is due.</param>
    public static void CollectRewards(Action onDone) => CollectRewards([], onDone);

    private static void CollectRewards(List<Earned> earned, Action onDone)
    {
        var set = Goals.GetGoalSet(DailyGoalSet.Type.Cooking);
        var goal = DetermineGoalFromSetToDisplay(set, out _);
        if (FindNumberToCollect(set, goal) is not { } number)
        {
            Show(earned, onDone);
            return;
        }
        Collect(set!, goal, number, reward =>
        {
            if (reward is null)
            {
                Show(earned, onDone);
                return;
            }
            earned.Add(reward);
            CollectRewards(earned, onDone);
        });
    }

    private static void Show(List<Earned> earned, Action? onDone) => SceneUtils.DisplayPigOrRewardsModal(
        [.. earned.Select(static reward => reward.Definition).OfType<RewardForClient>()],
        [.. earned.SelectMany(static reward => reward.Items)], onDone,
        reason: string.Join('\n', earned.Select(static reward => reward.Reason)));

    private static int? FindNumberToCollect(DailyGoalSet? set, DailyGoal? goal)
    {
        if (goal is not null && goal.IsComplete() && !goal.claimed)
            return goal.number;
        return set is { claimed: false } && !set.IsEmpty() && set.IsComplete() ? DailyGoalSet.META_GOAL_NUMBER : null;
    }

    /// <param name="onEnd">Receives null when the request has failed.</param>
    private static void Collect(DailyGoalSet set, DailyGoal? goal, int number, Action<Earned?> onEnd)
    {
        var texts = StringManager.Instance;
        var reason = number == DailyGoalSet.META_GOAL_NUMBER
            ? texts.GetString("DailyGoalsSlot:AllDone")
            : texts.GetString("QuestRewards:Reason", [goal!.GetDescription()]);
        Goals.CollectReward(set.type, number, (succeeded, definition, items) =>
            onEnd(succeeded ? new Earned(definition, items ?? [], reason) : null));
    }

    private void TryToCollectRewards()
    {
        if (FindNumberToCollect(m_CurGoalSet, m_CurDisplayGoal) is not { } number || Goals.HasActiveRequests
            || SceneManager.Instance.IsTransitioning || !SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene)
            || !m_Collections.IsDue())
            return;
        Collect(m_CurGoalSet!, m_CurDisplayGoal, number, reward =>
        {
            if (reward is not null)
                Show([reward], m_Collections.Reset);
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

    private sealed record Earned(RewardForClient? Definition, IReadOnlyList<ItemQuantity> Items, string Reason);

    private sealed class Backoff
    {
        private float m_Interval = EXPIRED_AUTO_REFRESH_INITIAL_INTERVAL;
        private float m_WaitTimeLeft = EXPIRED_AUTO_REFRESH_INITIAL_DELAY;

        public void Reset() =>
            (m_Interval, m_WaitTimeLeft) = (EXPIRED_AUTO_REFRESH_INITIAL_INTERVAL, EXPIRED_AUTO_REFRESH_INITIAL_DELAY);

        /// <summary>Returns whether a request is due. Called every frame.</summary>
        public bool IsDue()
        {
            m_WaitTimeLeft -= Runtime.Clock.FrameTime;
            if (m_WaitTimeLeft > 0)
                return false;
            m_WaitTimeLeft = m_Interval;
            m_Interval *= EXPIRED_AUTO_REFRESH_BACKOFF_DELAY_MULTIPLIER;
            return true;
        }
    }
}
