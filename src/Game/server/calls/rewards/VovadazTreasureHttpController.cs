/*
 * Sends the dig request and reports its outcome through a callback. IssueVovadazDigRequest stores
 * the callback and sets the progress flag; the success and failure handlers both end in Finish,
 * which clears the two. A reply that arrives can still count as failed, since its WasSuccessful
 * decides.
 */
namespace Marrowick.Game;

/// <summary>Digs for the treasure in town; one request at a time.</summary>
public sealed class VovadazTreasureHttpController : ASingleton<VovadazTreasureHttpController>
{
    private VovadazDigRequestDelegate? m_VovadazDigRequestDelegate;

    public bool VovadazDigRequestInProgress { get; private set; }

    public void IssueVovadazDigRequest(VovadazDigRequestDelegate? callback)
    {
        if (VovadazDigRequestInProgress)
        {
            DebugUtils.LogError("Vovadaz Dig http request already in progress!  Failing.");
            callback?.Invoke(false, null);
            return;
        }
        m_VovadazDigRequestDelegate = callback;
        VovadazDigRequestInProgress = true;
        SessionManager.Instance.ApiRequest(new VovadazDigRequest(
            (_, response) => Finish(((VovadazDigResponse)response).WasSuccessful, (VovadazDigResponse)response),
            (_, _, _) => Finish(false, null)));
    }

    private void Finish(bool succeeded, VovadazDigResponse? response)
    {
        var callback = m_VovadazDigRequestDelegate;
        m_VovadazDigRequestDelegate = null;
        InvokeUtils.ProtectedInvoke(() => callback?.Invoke(succeeded, response));
        // Cleared after the callback has run, so a dig issued from within the callback is refused.
        VovadazDigRequestInProgress = false;
    }
}
