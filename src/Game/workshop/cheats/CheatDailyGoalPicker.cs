/*
 * Fetches the list of daily goals from the server at the start, offers it in a dropdown and sends
 * the id of the chosen one back. The widgets are disabled while a request is running, so a second
 * one cannot be started from here.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Selects any of the server's daily goals as the current one.</summary>
public sealed class CheatDailyGoalPicker : Component
{
    [Authored] internal Button m_SetGoalButton;
    [Authored] internal Dropdown m_DailyGoalDropdown;

    /// <summary>In dropdown order.</summary>
    private CheatDailyGoalInternalServerConfig[]? m_Goals;

    public void EnableWidgets(bool enable) => m_SetGoalButton.IsEnabled = m_DailyGoalDropdown.IsEnabled = enable;

    public void OnSetDailyGoalbuttonPressed()
    {
        // Nothing is sent if no goals were received or the index lies outside the list.
        if (m_Goals?.ElementAtOrDefault(m_DailyGoalDropdown.Index) is not { } goal)
            return;
        EnableWidgets(false);
        DailyGoalsManager.Instance.CheatSetGoal(goal.id, (_, _) =>
        {
            if (Live.Exists(this))
                EnableWidgets(true);
        });
    }

    protected override void Started()
    {
        EnableWidgets(false);
        DailyGoalsManager.Instance.CheatGetAllGoals((_, response) =>
        {
            // The scene may have been closed before the answer came, and the widgets with it.
            if (!Live.Exists(this))
                return;
            Fill(response?.DailyGoals);
            EnableWidgets(true);
        });
    }

    private void Fill(CheatDailyGoalInternalServerConfig[]? goals)
    {
        m_DailyGoalDropdown.ClearOptions();
        if (goals is null)
            return;
        // Kept in the same order as the options added below, because the dropdown index is used to
        // look up the goal.
        m_Goals = goals;
        m_DailyGoalDropdown.AddOptions(goals.Select(static goal =>
            $"ref: {goal.refId} goal: {goal.goalNumber} t:{goal.type} vt: {goal.goalSetType}"));
    }
}
