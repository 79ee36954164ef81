namespace Marrowick.Game;

/// <summary>Buys a package, for money of the game or for watching a clip.</summary>
public sealed partial class PurchaseConfirmModal
{
    private void DispatchPurchase()
    {
        if (!ValidPurchase || m_Package is not { } package || !PlayerDataController.Instance.IsLoaded)
        {
            Fail(false, null);
            return;
        }
        StorePackagePurchaser.Purchase(package, m_SourceTile, m_PackageVenue, (succeeded, response, errorMessage) =>
        {
            if (succeeded)
                Succeed(package, response?.Rewards ?? []);
            else
                Fail(errorMessage is not null, errorMessage);
        });
    }

    private void Succeed(StorePackage package, ItemQuantity[] rewards)
    {
        var onSuccess = m_OnSuccess;
        StorePackagePurchaser.ShowRewards(package, rewards, m_HideRewardDisplay, () => onSuccess?.Invoke(rewards));
    }

    private void Fail(bool showPopup, string? errorMessage) =>
        InvokeUtils.ProtectedInvoke(m_OnFailure, showPopup, errorMessage);
}
