namespace Marrowick.Game;

/// <summary>Buys store packages, one at a time.</summary>
public sealed partial class StoreHttpController : ASingleton<StoreHttpController>
{
    private bool m_IsPurchaseInProgress;
    private StorePurchasePackageRequestDelegate? m_StorePurchasePackageRequestDelegate;

    /// <summary>Raised before the player's record is updated.</summary>
    [PerGame]
    public static partial event Action<StorePurchasePackageResponse> OnStorePurchasePackage;

    /// <param name="packageType">Place where the package was offered.</param>
    /// <param name="venueId">Venue concerned, or 0.</param>
    /// <param name="callback">
    /// Always called. Receives a failure without message when another purchase is in progress.
    /// </param>
    public void IssueStorePurchasePackageRequest(
        string packageType, int storePackageId, int venueId, StorePurchasePackageRequestDelegate? callback)
    {
        if (m_IsPurchaseInProgress)
        {
            callback?.Invoke(false, null, null);
            return;
        }
        m_IsPurchaseInProgress = true;
        SetStorePurchasePackageRequestDelegate(callback);
        SessionManager.Instance.ApiRequest(new StorePurchasePackageRequest(
            packageType, storePackageId, venueId,
            HttpUtils.IfSuccessful<StorePurchasePackageResponse>(OnSuccess), OnFailure));
    }

    public void SetStorePurchasePackageRequestDelegate(StorePurchasePackageRequestDelegate? callback) =>
        m_StorePurchasePackageRequestDelegate = callback;

    /// <summary>Updates the player's record before the callback, which may spend what was bought.</summary>
    private void OnSuccess(HttpRequest request, StorePurchasePackageResponse response)
    {
        m_IsPurchaseInProgress = false;
        InvokeUtils.ProtectedInvoke(OnStorePurchasePackageListeners, response);
        Tell(true, response, null);
    }

    private void OnFailure(HttpRequest request, long responseCode, string responseMessage)
    {
        m_IsPurchaseInProgress = false;
        Tell(false, null, StringManager.Instance.GetString("Store:PurchaseError:Desc"));
    }

    private void Tell(bool succeeded, StorePurchasePackageResponse? response, string? errorMessage)
    {
        try
        {
            m_StorePurchasePackageRequestDelegate?.Invoke(succeeded, response, errorMessage);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError("Unhandled exception!", forwardedException: fault);
        }
    }
}
