/*
 * Offers a reward for a video and starts it if the player agrees. SetInfo has to come first, since
 * it stores the placement and reward id that confirming passes to the ads manager. Declining, also
 * with the back key, clears the manager's placement data instead.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Offers a reward for watching a video.</summary>
public sealed class RewardedAdOffer : Component
{
    public RevealLootItem? rewardItem;
    [Authored] internal WindowMotion m_Window;

    private string m_Placement = "";
    private int m_AdRewardId;

    public void SetInfo(string placement, ItemQuantity? item, int adRewardId)
    {
        (m_Placement, m_AdRewardId) = (placement, adRewardId);
        // Placement and id are stored by now, so the offer works even without an item to display.
        if (item is null || rewardItem == null)
            return;
        rewardItem.SetInfo(item);
        // The reward has not been added to the player's inventory yet.
        if (rewardItem.m_PreviousCurrency != null)
            rewardItem.m_PreviousCurrency.SetInfo(item * 0);
    }

    public void OnConfirmButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
        // The ad is requested from the callback of leaving, not at the press. A reward id of 7 is
        // passed as "rewarditem_7".
        m_Window.Leave(() =>
            VeskaAdsManager.Instance.ShowRewardedAd(m_Placement, $"rewarditem_{m_AdRewardId}", true));
    }

    public void OnCloseButtonPressed()
    {
        VeskaAdsManager.Instance.ClearAdPlacementData();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_back_1");
        m_Window.Leave();
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, true);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
}
