/*
 * Keeps the list of windows from the server and removes each one once its completion has been
 * answered. CompleteSystemModal stores the callback under the window's id, then refuses the call
 * itself or passes it to the HTTP controller. Both ways end in
 * OnSystemModalCompleteRequestComplete, which prunes the list and then calls the waiting callbacks
 * with what is left.
 */
namespace Marrowick.Game;

/// <summary>Receives the remaining windows and the reward of the completed one.</summary>
public delegate void SystemModalCompleted(bool succeeded, SystemModal[] systemModals, ItemQuantity[]? rewards);

/// <summary>Windows requested by the server: messages, quizzes and surveys.</summary>
public sealed class SystemModalManager : ASingleton<SystemModalManager>
{
    /// <summary>By window id.</summary>
    private readonly KeyedCallbacks<int, SystemModalCompleted> m_OnSystemModalCompleteCompleteActions = new();

    private SystemModalHttpController m_HttpController = null!;
    private SystemModal[] m_SystemModals = [];

    public SystemModalManager() => Reset();

    public event Action? OnSystemModalsUpdated;

    public SystemModal[] SystemModals
    {
        get => m_SystemModals;
        set
        {
            // Compares references, so a new array raises the event even if it holds the same
            // windows.
            if (m_SystemModals == value)
                return;
            m_SystemModals = value;
            InvokeUtils.ProtectedInvoke(OnSystemModalsUpdated);
        }
    }

    public bool IsCompletingSystemModals => m_HttpController.IsRequestingSystemModalComplete;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public SystemModal? GetSystemModalById(int systemModalId) =>
        ObjectWithIntIdUtils.FindOrNull(systemModalId, m_SystemModals);

    /// <summary>
    /// Completes and removes a window, even when the request fails. Calls during the request share its result.
    /// </summary>
    /// <param name="dismissed">Whether the player declined to answer.</param>
    /// <param name="checkDates">Refuses an expired window.</param>
    public void CompleteSystemModal(
        int systemModalId, IReadOnlyList<SurveyQuestionResponse> responses, bool dismissed,
        SystemModalCompleted? onCompleteSystemModals, bool checkDates)
    {
        // Must come first, because a refusal calls the waiting callbacks at once. While a request
        // for this id is pending the controller ignores another, and the new callback just waits
        // for the same answer.
        m_OnSystemModalCompleteCompleteActions.Add(systemModalId, onCompleteSystemModals);
        var modal = GetSystemModalById(systemModalId);
        if (modal is null)
            Refuse("SurveyModal:Error:Null:Message");
        else if (checkDates && modal.HasEndDate() && modal.endDate < Now)
            Refuse("SurveyModal:Error:Expired:Message");
        else
            m_HttpController.IssueSystemModalCompleteRequest(systemModalId, responses, dismissed);

        void Refuse(string message)
        {
            SceneUtils.DisplayGenericLocalizedMessagePopup("SurveyModal:Error:Title", message);
            // Takes the same way as a failed request, so a refused window also leaves the list.
            OnSystemModalCompleteRequestComplete(false, systemModalId, null);
        }
    }

    /// <summary>
    /// No window is meant to match the id -1, so only the end dates decide.
    /// </summary>
    public void PruneExpiredModals(DateTime now) => ClearAndRemoveExpiredSystemModals(-1, now);

    public void Reset()
    {
        m_HttpController = new SystemModalHttpController(OnSystemModalCompleteRequestComplete);
        // Sets the field directly, so OnSystemModalsUpdated is not raised.
        m_SystemModals = [];
    }

    private void OnSystemModalCompleteRequestComplete(bool succeeded, int systemModalId, ItemQuantity[]? rewards)
    {
        // Taken before the list changes, because handlers of OnSystemModalsUpdated may register
        // new callbacks that do not belong to this result.
        var waiting = m_OnSystemModalCompleteCompleteActions.Take(systemModalId);
        ClearAndRemoveExpiredSystemModals(systemModalId, Now);
        foreach (var callback in waiting)
            InvokeUtils.ProtectedInvoke(() => callback(succeeded, m_SystemModals, rewards));
    }

    private void ClearAndRemoveExpiredSystemModals(int modalIdToRemove, DateTime now)
    {
        // A window that ends exactly now is removed; one without an end date stays until its id is
        // given.
        var left = Array.FindAll(
            m_SystemModals, modal => modal.id != modalIdToRemove && !(modal.HasEndDate() && modal.endDate <= now));
        // Assigns only a shorter list, so listeners hear nothing when no window was removed.
        if (left.Length < m_SystemModals.Length)
            SystemModals = left;
    }
}
