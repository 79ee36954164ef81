namespace Marrowick.Game;

/// <summary>Buys a package with currency or by watching a video ad.</summary>
public sealed partial class PurchaseConfirmModal
{
    /// <remarks>Captures the callbacks, because another purchase may start before the response arrives.</remarks>
    private void DispatchPurchase()
    {
        var (onSuccess, onFailure, areRewardsHidden) = (m_OnSuccess, m_OnFailure, m_HideRewardDisplay);
        if (!ValidPurchase || m_Package is not { } package || !PlayerDataController.Instance.IsLoaded)
        {
            InvokeUtils.ProtectedInvoke(onFailure, false, null);
            return;
        }
        StorePackagePurchaser.Purchase(package, m_SourceTile, m_PackageVenue, (succeeded, response, errorMessage) =>
        {
            if (succeeded)
            {
                var rewards = response?.Rewards ?? [];
                StorePackagePurchaser.ShowRewards(
                    package, rewards, areRewardsHidden, () => onSuccess?.Invoke(rewards));
            }
            else
            {
                InvokeUtils.ProtectedInvoke(onFailure, errorMessage is not null, errorMessage);
            }
        });
    }
}
