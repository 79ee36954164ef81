namespace Marrowick.Game;

/// <summary>Daily goals in the quest list. A newer set replaces the previous one.</summary>
public sealed class DailyGoalsSlotContent(DailyGoalSet? m_GoalsSet) : IProgressModalSlotContent
{
    public DailyGoalSet? GoalsSet => m_GoalsSet;

    public int SortGroupKey => 1;

    /// <summary>Between the quests of the story and those beside it, whether a reward waits or not.</summary>
    public int SortKey => 0;

    public bool IsSameItemAs(IProgressModalSlotContent? other) =>
        other is DailyGoalsSlotContent slot && slot.GoalsSet is null == m_GoalsSet is null;
}
