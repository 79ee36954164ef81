/*
 * Offers a reward for a video ad and shows either the watch button or the notice for tomorrow.
 * Created looks up the configuration and requests the reward for display, while TryDisplayAd asks
 * for the ad. Both end in EnableSlot with the current answer of CanDisplayAd.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives a reward for watching a video ad.</summary>
public sealed class AdRewardSlot : GlobalStoreSlot
{
    public RevealLootItem? rewardItem;
    [Authored] internal ButtonAdv m_WatchButton;

    /// <summary>Replaces the button when no more ads are rewarded today.</summary>
    [Authored] internal SceneObject m_Tomorrow;

    /// <summary>Applied to the button when no ad is available.</summary>
    [Authored] internal Material? m_GrayScaleMaterial;

    private AdRewardConfig? m_AdRewardConfig;

    public override string OfferType => "adReward";

    public static bool CanDisplayAd() =>
        VeskaAdsManager.Instance.AdAllowedForPlacement(VeskaAdsManager.AdPlacement.kAdPlacementGlobalStoreSlot)
            == VeskaAdsManager.AdPermission.kAdPermission_Allowed;

    public override bool CanAddOffer() => true;

    /// <summary>
    /// The slot takes its content from the ad configuration, so the package is ignored and success
    /// is reported at once.
    /// </summary>
    public override bool AddOffer(StorePackage? package, string tileName, Action<bool>? onComplete)
    {
        InvokeUtils.ProtectedInvoke(onComplete, true);
        return true;
    }

    public void EnableSlot(bool value)
    {
        m_WatchButton.IsInteractable = value;
        SceneNodeView.SetActive(m_WatchButton, value);
        SceneNodeView.SetActive(m_Tomorrow, !value);
        if (value || m_GrayScaleMaterial == null)
            return;
        // Inactive images are included because the button has just been hidden.
        foreach (var image in m_WatchButton.SceneObject.FindAllBelow<Image>(withInactive: true))
            image.Material = m_GrayScaleMaterial;
        foreach (var glitter in SceneObject.FindAllBelow<MeshRenderer>())
            glitter.SceneObject.IsActive = false;
    }

    public void OnWatchButtonPressed() => TryDisplayAd();

    public void TryDisplayAd()
    {
        // Without a configuration there is no reward id to request an ad for.
        if (m_AdRewardConfig is null)
            return;
        if (CanDisplayAd())
            VeskaAdsManager.Instance.ShowRewardedAd(
                "global_store_slot", $"rewarditem_{m_AdRewardConfig.rewardId}", allowPermissionRequests: true);
        // Asks again after the request, so the button follows the permission as it is now.
        EnableSlot(CanDisplayAd());
    }

    protected override void Created()
    {
        m_AdRewardConfig =
            StaticConfigController.Instance.GetFirstAdRewardConfigOfType(AdRewardConfig.AdRewardType.globalStore);
        if (m_AdRewardConfig is not null)
            RewardManager.Instance.GetRewardAsync(m_AdRewardConfig.rewardId, reward =>
            {
                // Only a reward with exactly one item is shown, and the slot may be gone when the
                // answer arrives.
                if (reward is { contents: [var only] } && this != null && rewardItem != null)
                    rewardItem.SetInfo(only.GetItemQuantity());
            });
        EnableSlot(CanDisplayAd());
    }
}
