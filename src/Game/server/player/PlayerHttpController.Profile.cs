/*
 * Sends a new display name or profile memento to the server and, on success, writes it to
 * PlayerDataController before telling the caller. For each kind, one field holds the pending
 * request and doubles as the busy flag, and another holds the callback. The two End methods clear
 * both fields and then invoke the callback, so each outcome has to pass through them or that kind
 * stays blocked.
 */
namespace Marrowick.Game;

/// <remarks>
/// Public name and picture of the player. One request of each kind runs at a time; a call in the meantime replaces the
/// callback.
/// </remarks>
public sealed partial class PlayerHttpController
{
    private SetDisplayNameRequest? m_SetDisplayNameRequest;
    private SetDisplayNameDelegate? m_SetDisplayNameDelegate;
    private SetProfileMementoRequest? m_SetProfileMementoRequest;
    private SetProfileMementoIdDelegate? m_SetProfileMementoIdDelegate;

    /// <param name="error">Text id or server message.</param>
    /// <param name="costs">Price paid for the new name.</param>
    public delegate void SetDisplayNameDelegate(
        bool successful, string displayname, string error, ItemQuantity[] costs);

    /// <param name="mementoId">Id of the new picture, or -1 after a failure.</param>
    public delegate void SetProfileMementoIdDelegate(bool successful, int mementoId, string? message);

    public void RequestSetDisplayName(string displayName, SetDisplayNameDelegate? onComplete)
    {
        // A null onComplete keeps the callback that is already waiting.
        m_SetDisplayNameDelegate = onComplete ?? m_SetDisplayNameDelegate;
        // The name of a call made while busy is not sent. If "Ann" is pending and "Bob" is
        // requested, the new callback receives the result for "Ann".
        if (m_SetDisplayNameRequest is not null)
            return;
        m_SetDisplayNameRequest = new SetDisplayNameRequest(
            displayName,
            HttpUtils.IfSuccessful<PlayerCostsResponse>((_, response) =>
            {
                // The record is updated first, so the callback already reads the new name and the
                // reduced balance.
                PlayerDataController.Instance.UpdatedDisplayNameReceived(displayName, response.costs);
                EndSetDisplayName(true, displayName, "", response.costs);
            }),
            (request, code, message) =>
            {
                var error = FindNameError(code);
                // Only errors with a text id of their own, for forbidden and unavailable names,
                // count as handled by the caller. The |= keeps a mark that was set earlier.
                request.WasFailureHandled |= error is not null;
                EndSetDisplayName(false, "", error ?? GetDebugMessage(message), []);
            });
        // The field is set before sending, so a handler that runs at once clears it and is not
        // overwritten afterwards.
        SessionManager.Instance.ApiRequest(m_SetDisplayNameRequest);
    }

    /// <param name="mementoId">0 for none.</param>
    /// <returns>False while another request is in progress.</returns>
    public bool RequestSetProfileMementoId(int mementoId, SetProfileMementoIdDelegate? onComplete = null)
    {
        // Happens before the busy check, so even a call that returns false has its callback
        // invoked, with the id of the request already under way.
        m_SetProfileMementoIdDelegate = onComplete ?? m_SetProfileMementoIdDelegate;
        if (m_SetProfileMementoRequest is not null)
            return false;
        m_SetProfileMementoRequest = new SetProfileMementoRequest(
            mementoId,
            HttpUtils.IfSuccessful<BaseSuccessResponse>((_, _) =>
            {
                PlayerDataController.Instance.UpdatedMementoIdReceived(mementoId);
                EndSetProfileMemento(true, mementoId, null);
            }),
            (_, _, message) => EndSetProfileMemento(false, -1, message));
        SessionManager.Instance.ApiRequest(m_SetProfileMementoRequest);
        return true;
    }

    private void EndSetDisplayName(bool successful, string name, string error, ItemQuantity[] costs)
    {
        // Copied and cleared before the call, so the callback can start another request straight
        // away instead of finding this one still pending.
        var callback = m_SetDisplayNameDelegate;
        (m_SetDisplayNameRequest, m_SetDisplayNameDelegate) = (null, null);
        callback?.Invoke(successful, name, error, costs);
    }

    private void EndSetProfileMemento(bool successful, int mementoId, string? message)
    {
        var callback = m_SetProfileMementoIdDelegate;
        (m_SetProfileMementoRequest, m_SetProfileMementoIdDelegate) = (null, null);
        callback?.Invoke(successful, mementoId, message);
    }

    /// <summary>
    /// Drops waiting callbacks without invoking them and lets both kinds of request be sent again.
    /// </summary>
    private void ResetProfile() =>
        (m_SetDisplayNameRequest, m_SetDisplayNameDelegate, m_SetProfileMementoRequest, m_SetProfileMementoIdDelegate) =
        (null, null, null, null);
}
