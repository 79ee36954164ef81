namespace Marrowick.Game;

/// <summary>Buys store packages. No call goes out yet, so each purchase fails.</summary>
[Unbuilt("upgrades")]
public sealed class StoreHttpController : ASingleton<StoreHttpController>
{
    public static event Action<StorePurchasePackageResponse> OnStorePurchasePackage
    {
        add => GameState.Of<Listeners>().PackagePurchased += value;
        remove => GameState.Of<Listeners>().PackagePurchased -= value;
    }

    /// <param name="packageType">Where the package was offered.</param>
    /// <param name="venueId">0 when it concerns no venue.</param>
    /// <param name="callback">Whoever asks waits for it, so it comes even if another purchase is in the way.</param>
    public void IssueStorePurchasePackageRequest(
        string packageType, int storePackageId, int venueId, StorePurchasePackageRequestDelegate? callback) =>
        callback?.Invoke(false, null, StringManager.Instance.GetString("Store:PurchaseError:Desc"));

    private sealed class Listeners
    {
        public Action<StorePurchasePackageResponse>? PackagePurchased;
    }
}
