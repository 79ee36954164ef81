namespace Marrowick.Game;

/// <summary>Tells the server what the player has made of a window, one at a time.</summary>
/// <param name="onEnd">Gets the id of the window, and what it has brought if the call went well.</param>
public sealed class SystemModalHttpController(Action<bool, int, ItemQuantity[]?> onEnd)
{
    private SystemModalCompleteRequest? m_SystemModalCompleteRequest;

    public bool IsRequestingSystemModalComplete => m_SystemModalCompleteRequest is not null;

    public void IssueSystemModalCompleteRequest(
        int systemModalId, IReadOnlyList<SurveyQuestionResponse> responses, bool dismissed)
    {
        if (IsRequestingSystemModalComplete)
            return;
        m_SystemModalCompleteRequest = new SystemModalCompleteRequest(
            systemModalId, responses, dismissed,
            HttpUtils.IfSuccessful<CollectRewardsResponse>((_, response) => OnSuccess(systemModalId, response)),
            (_, _, _) => End(false, systemModalId, null));
        SessionManager.Instance.ApiRequest(m_SystemModalCompleteRequest);
    }

    /// <summary>What was won is counted by whoever shows it.</summary>
    private void OnSuccess(int systemModalId, CollectRewardsResponse response)
    {
        PlayerDataController.Instance.ReplaceActiveTotemBoosts(response.ActiveTotems);
        PlayerDataController.Instance.AddUpdatedMementos(response.UpdatedMementos);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(response.UpdatedQuests);
        End(true, systemModalId, response.Rewards);
    }

    private void End(bool succeeded, int systemModalId, ItemQuantity[]? rewards)
    {
        m_SystemModalCompleteRequest = null;
        onEnd(succeeded, systemModalId, rewards);
    }
}
