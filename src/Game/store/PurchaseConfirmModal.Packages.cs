namespace Marrowick.Game;

/// <summary>Buys a package with currency or by watching a video ad.</summary>
public sealed partial class PurchaseConfirmModal
{
    /// <remarks>Captures the callbacks, because another purchase may start before the response arrives.</remarks>
    /// <param name="isAgreed">Whether the player has agreed even if the currency must be bought first.</param>
    private void DispatchPurchase(bool isAgreed = false)
    {
        var (onSuccess, onFailure, areRewardsHidden) = (m_OnSuccess, m_OnFailure, m_HideRewardDisplay);
        var (sourceTile, venueId) = (m_SourceTile, m_PackageVenue);
        if (!ValidPurchase || m_Package is not { } package || !PlayerDataController.Instance.IsLoaded)
        {
            InvokeUtils.ProtectedInvoke(onFailure, false, null);
            return;
        }
        StorePackagePurchaser.Purchase(package, sourceTile, venueId, (succeeded, response, errorMessage) =>
        {
            if (succeeded)
            {
                var rewards = response?.Rewards ?? [];
                StorePackagePurchaser.ShowRewards(
                    package, rewards, areRewardsHidden, () => onSuccess?.Invoke(rewards),
                    // The slot shows the boost, and the player goes on there.
                    fastCollect: sourceTile == BoostPackageSlot.kSourceTile);
            }
            else
            {
                InvokeUtils.ProtectedInvoke(onFailure, errorMessage is not null, errorMessage);
            }
        }, isAgreed ? null : Confirm);

        void Confirm(Action pay)
        {
            TakePackage(areRewardsHidden);
            Remember(onSuccess, onFailure, package, sourceTile, venueId, null, null);
            if (!ShouldShow())
                pay();
            else
                GlobalStoreManager.Instance.AskAfterShortfall(this, Prompt);
        }
    }
}
