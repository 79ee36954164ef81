/*
 * Fetches the mementos, adds them to the player's data and then informs the caller. A flag, set
 * before sending and cleared in Finish after success or failure, makes calls in between return
 * without effect.
 */
namespace Marrowick.Game;

/// <summary>Requests the player's mementos, one request at a time.</summary>
public sealed class MementoHttpController : ASingleton<MementoHttpController>
{
    private bool m_MementoRequestInProgress;

    /// <param name="callback">Not called when a request is already in progress.</param>
    public void IssueMementoGetRequest(bool canFailSilently, Action<bool, MementoGetResponse?>? callback)
    {
        if (m_MementoRequestInProgress)
            return;
        m_MementoRequestInProgress = true;
        SessionManager.Instance.ApiRequest(new MementoGetRequest(
            canFailSilently,
            (_, response) =>
            {
                var answer = (MementoGetResponse)response;
                // Done before Finish, so that the callback already finds the new mementos in the
                // player's data.
                PlayerDataController.Instance.AddUpdatedMementos(answer.Mementos);
                Finish(answer.WasSuccessful, answer);
            },
            (_, _, _) => Finish(false, null)));

        void Finish(bool wasSuccessful, MementoGetResponse? response)
        {
            // Cleared before the callback runs, so that the callback can issue a new request.
            m_MementoRequestInProgress = false;
            InvokeUtils.ProtectedInvoke(callback, wasSuccessful, response);
        }
    }
}
