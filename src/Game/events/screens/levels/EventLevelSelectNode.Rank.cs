using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Player's rank and the rewards of the level.</remarks>
public partial class EventLevelSelectNode
{
    private const float SecondsToFade = 0.25f;
    private const float SecondsToCollect = 0.5f;
    private const float CollectedScale = 5;

    [Authored] internal SceneObject?[] m_Place1 = [];
    [Authored] internal SceneObject?[] m_Place2 = [];
    [Authored] internal SceneObject?[] m_Place3 = [];

    /// <summary>A badge with a picture and a number.</summary>
    [Authored] internal SceneObject m_Reward;

    /// <summary>Stays true after a failure until the row is rebuilt.</summary>
    public bool IsCollectingReward { get; private set; }

    public void UpdateRank()
    {
        if (m_EventInstance is { } instance)
            SetPlayerRank(LTEventManager.Instance.GetLeaderboardRankForEventInstanceWithId(instance.instanceId, m_LevelPath));
    }

    /// <summary>
    /// Shows a medal to one of the first three who has passed the level.
    /// </summary>
    private protected virtual void SetPlayerRank(int playerRank)
    {
        var rank = LTEventUtils.HasPassedEventLevel(m_EventInstance, m_LevelPath) ? playerRank : 0;
        EnablePlaces(m_Place1, rank == 1);
        EnablePlaces(m_Place2, rank == 2);
        EnablePlaces(m_Place3, rank == 3);
    }

    private protected static void EnablePlaces(SceneObject?[] places, bool enable)
    {
        foreach (var place in places)
            SetNodeVisibility(place, enable, SecondsToFade);
    }

    /// <param name="onComplete">Called with whether the player got something.</param>
    /// <returns>False when there is nothing to collect.</returns>
    public bool TryCollectRewards(Action<bool> onComplete) => TryCollectRewards((rewards, obtained, whenShown) =>
    {
        if (rewards is null)
            onComplete(false);
        else
            PlayerDataUtils.ShowRewardsAndCollectRewardItems(
                rewards, obtained,
                () =>
                {
                    whenShown();
                    onComplete(true);
                },
                StringManager.Instance.GetString("RewardsModal:Regatta"));
    });

    /// <param name="onObtained">
    /// Receives the rewards, the obtained items, and a callback to run once the player has seen them. The rewards are
    /// null after a failure.
    /// </param>
    internal bool TryCollectRewards(Action<RewardForClient[]?, ItemQuantity[], Action> onObtained)
    {
        if (IsCollectingReward || m_EventInstance is not { } instance || instance.GetStateForLevel(m_LevelPath) is not { } state)
            return false;
        IsCollectingReward = true;
        var rewards = LTEventUtils.GetRewardsReadyToCollect(state, out var areAllRemaining);
        LTEventManager.Instance.CollectEventRewards(
            new LTEventLevelKey(instance.instanceId, m_LevelPath),
            (succeeded, _, obtained) =>
            {
                if (succeeded && areAllRemaining && Live.Exists(this))
                    AnimateRewardCollection();
                onObtained(succeeded ? rewards : null, obtained ?? [], () =>
                {
                    state.UpdateRewardsClaimed();
                    IsCollectingReward = false;
                });
            });
        return true;
    }

    /// <summary>Shows the reward of the highest star whose reward is not yet collected.</summary>
    private void LoadReward()
    {
        var state = m_EventInstance!.GetStateForLevel(m_LevelPath);
        EventLevelNodeReward.Show(
            m_Reward,
            state?.firstCompletionRewardsByStar
                .Where((reward, star) => reward is not null && !state.rewardsClaimed.ElementAtOrDefault(star))
                .LastOrDefault(),
            namesUse: true);
    }

    private void AnimateRewardCollection()
    {
        SetNodeVisibility(m_Reward, false, SecondsToCollect);
        m_Reward.Transform.TweenScale(CollectedScale, SecondsToCollect).WithEase(Ease.InSine).BoundTo(this);
    }
}
