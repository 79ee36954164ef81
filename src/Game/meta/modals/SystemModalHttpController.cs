namespace Marrowick.Game;

/// <summary>Reports the player's response to a window, once for each.</summary>
/// <param name="onEnd">Receives the id of the window, and its reward if the request succeeded.</param>
public sealed class SystemModalHttpController(Action<bool, int, ItemQuantity[]?> onEnd)
{
    /// <summary>Windows with pending requests.</summary>
    private readonly HashSet<int> m_SystemModalIds = [];

    public bool IsRequestingSystemModalComplete => m_SystemModalIds.Count > 0;

    public void IssueSystemModalCompleteRequest(
        int systemModalId, IReadOnlyList<SurveyQuestionResponse> responses, bool dismissed)
    {
        if (!m_SystemModalIds.Add(systemModalId))
            return;
        SessionManager.Instance.ApiRequest(new SystemModalCompleteRequest(
            systemModalId, responses, dismissed,
            HttpUtils.IfSuccessful<CollectRewardsResponse>((_, response) => OnSuccess(systemModalId, response)),
            (_, _, _) => End(false, systemModalId, null)));
    }

    /// <summary>The code that shows the reward adds it to the inventory.</summary>
    private void OnSuccess(int systemModalId, CollectRewardsResponse response)
    {
        PlayerDataController.Instance.ReplaceActiveTotemBoosts(response.ActiveTotems);
        PlayerDataController.Instance.AddUpdatedMementos(response.UpdatedMementos);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(response.UpdatedQuests);
        End(true, systemModalId, response.Rewards);
    }

    private void End(bool succeeded, int systemModalId, ItemQuantity[]? rewards)
    {
        m_SystemModalIds.Remove(systemModalId);
        onEnd(succeeded, systemModalId, rewards);
    }
}
