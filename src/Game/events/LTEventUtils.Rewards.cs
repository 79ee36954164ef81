/*
 * Works out which level rewards the player can collect, when the rewards of a run may be
 * requested, and hands leaderboard rows to callers. A star's zero-based index links its entry in
 * firstCompletionRewardsByStar with its entry in rewardsClaimed, and the length of
 * winConditionsMet tells how many stars are earned. Leaderboard data is held by LTEventManager,
 * and HasUncollectedReward reads the player's row there without asking for a refresh.
 */
namespace Marrowick.Game;

/// <remarks>Rewards and leaderboard places of the player.</remarks>
public static partial class LTEventUtils
{
    /// <summary>
    /// Wait before rewards are requested, as a multiple of the leniency, because the server closes a run later than the
    /// game.
    /// </summary>
    private const double RewardDelayInLeniencies = 1.5;

    /// <summary>
    /// Take keeps the earned stars without shifting their indexes. With 2 stars, rewards A, none
    /// and C, and A claimed, the second entry is empty and C is not earned yet, so the result is
    /// false.
    /// </summary>
    public static bool LevelHasRewardToCollect(LTEventLevelState? state) =>
        state is not null
        && state.firstCompletionRewardsByStar
            .Take(state.winConditionsMet.Length)
            .Where((reward, star) => reward is not null && !IsClaimed(state, star))
            .Any();

    /// <param name="areAllRemaining">Whether the level has no further rewards.</param>
    public static RewardForClient[]? GetRewardsReadyToCollect(LTEventLevelState? state, out bool areAllRemaining)
    {
        areAllRemaining = false;
        if (state is null)
            return null;
        // The star index is attached before filtering, because the filter shifts positions and the
        // index is needed again below.
        var unclaimed = state.firstCompletionRewardsByStar
            .Select((reward, star) => (Reward: reward, Star: star))
            .Where(entry => entry.Reward is not null && !IsClaimed(state, entry.Star))
            .ToArray();
        var ready = unclaimed
            .Where(entry => entry.Star < state.winConditionsMet.Length)
            .Select(static entry => entry.Reward!)
            .ToArray();
        // With three unclaimed rewards and 2 stars, 2 are ready and this is false; with 3 stars it
        // is true. It stays false when nothing is ready.
        areAllRemaining = ready.Length > 0 && ready.Length == unclaimed.Length;
        return ready;
    }

    /// <param name="onComplete">Receives the rows, or null.</param>
    public static void RequestEventLeaderboard(
        LTEventLevelKey key, Action<MarrowickLeaderboardRow[]?>? onComplete, bool force = false)
    {
        // Without a manager the callback still runs, at once and with null, so the caller is not
        // left waiting.
        if (LTEventManager.InstanceOrNull is not { } events)
        {
            InvokeUtils.ProtectedInvoke(onComplete, null);
            return;
        }
        events.RefreshEventLeaderboard(
            key,
            (succeeded, _) => InvokeUtils.ProtectedInvoke(
                onComplete, succeeded ? events.GetEventLeaderboard(key) : null),
            force);
    }

    /// <summary>Time from which the places are final.</summary>
    public static DateTime GetEventEndTimeForRewards(LTEventInstance? instance) =>
        instance?.endDate.AddMilliseconds(
            RewardDelayInLeniencies * LTEventInstance.kServerTimeLeniencyAdjustment_MS) ?? default;

    /// <summary>Seconds.</summary>
    public static double GetTimeUntilRewardCollectionAllowed(LTEventInstance? instance, DateTime now) =>
        Math.Max(0, (GetEventEndTimeForRewards(instance) - now).TotalSeconds);

    public static bool HasUncollectedReward(LTEventInstance instance, DateTime now) =>
        instance.GetState() is { isCollected: false } state
        && state.DidParticipateInEvent()
        && instance.HasEnded(now)
        && Events.GetPlayerRowForEventLeaderboard(new LTEventLevelKey(instance.instanceId)) is not null;

    public static void OpenGlobalStoreForEventEnergy()
    {
        if (GlobalStoreManager.Instance is { GlobalStoreState: GlobalStoreManager.StoreState.Closed } store)
            store.OpenGlobalStore("energy");
    }

    /// <summary>
    /// The list of claims may be shorter than the list of rewards; a star beyond its end counts as
    /// unclaimed.
    /// </summary>
    private static bool IsClaimed(LTEventLevelState state, int star) => state.rewardsClaimed.ElementAtOrDefault(star);
}
