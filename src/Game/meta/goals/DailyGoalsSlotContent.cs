namespace Marrowick.Game;

/// <summary>Daily goals in the quest list. A newer set replaces the previous one.</summary>
public sealed class DailyGoalsSlotContent(DailyGoalSet? m_GoalsSet) : IProgressModalSlotContent
{
    public DailyGoalSet? GoalsSet => m_GoalsSet;

    /// <summary>A reward that waits follows the story's quests, whose place it must not take under a click.</summary>
    public int SortGroupKey => m_GoalsSet?.HasUnclaimedRewards() == true ? 1 : 100;

    public int SortKey => 0;

    public bool IsSameItemAs(IProgressModalSlotContent? other) =>
        other is DailyGoalsSlotContent slot && slot.GoalsSet is null == m_GoalsSet is null;
}
