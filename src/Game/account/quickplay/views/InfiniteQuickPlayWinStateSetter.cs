using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the goal of the quick play level.</summary>
public sealed class InfiniteQuickPlayWinStateSetter : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal WinConditionsBrowser m_Browser;

    /// <summary>Says what to do and what it pays, such as "Serve 14 guests: 5 biscuits".</summary>
    [Authored] internal Label m_Goal;

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status)
    {
        m_Browser.SetWinState(status.levelOverride.winState);
        if (status.levelOverride.winState.conditions is not [var goal, ..])
            return;
        RewardManager.Instance.GetRewardAsync(goal.rewardId, reward =>
        {
            if (this != null && reward is { contents: [var item, ..] })
                m_Goal.Localize($"QuickPlay:Goal:{goal.type}", goal.target, item.quantity);
        });
    }
}
