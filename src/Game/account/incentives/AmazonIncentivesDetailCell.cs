/*
 * Shows one gift card in one of two views, depending on whether its code is known. Populate fills
 * the texts and picks the view. OnRedeemPressed requests a code, and OnCode stores it in the same
 * reward object and calls Populate again, which switches to the view with the code. Frame keeps
 * the remaining time current near the end.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gift card. The player can request its code and copy it.</summary>
public sealed class AmazonIncentivesDetailCell : Component
{
    /// <summary>In seconds. The remaining time is updated continuously only below this.</summary>
    private const int LastHour = 3599;

    [Authored] internal Label m_Title = null!;
    [Authored] internal Label m_Description = null!;
    [Authored] internal Label m_Expiry = null!;
    [Authored] internal Label m_RedeemCodeTextField = null!;
    [Authored] internal SceneObject m_NotRedeemedView = null!;
    [Authored] internal SceneObject m_RedeemedView = null!;

    private DateTime m_IncentivesCampaignExpiryTime;
    private AmazonIncentivesReward? m_Reward;

    /// <summary>
    /// Whole seconds until the campaign ends: 90.7 gives 90, and a time in the past gives 0. The
    /// upper bound keeps the cast in range.
    /// </summary>
    private int SecondsLeft => (int)Math.Clamp(
        (m_IncentivesCampaignExpiryTime - ServerTimeController.Instance.GetServerDateTime()).TotalSeconds, 0, int.MaxValue);

    public void Populate(AmazonIncentivesReward reward)
    {
        m_Reward = reward;
        // Taken from the configuration, so it is the same for each card and independent of the
        // reward's own expiry. Without constants it is the start of 1970, which leaves 0 seconds.
        m_IncentivesCampaignExpiryTime =
            DateTime.UnixEpoch.AddSeconds(StaticConfigController.Instance.GetConstants()?.momentsExpiryTimeUTC ?? 0);
        var texts = StringManager.Instance;
        var worth = StringUtils.FormatNumber(reward.amount, numDecimalPlaces: 2, trimTrailingZeros: true);
        m_Title.Text = texts.GetString("AmazonMomentsModal:DollarRewardFormatter", [worth]);
        m_Description.Text = texts.GetString(reward.locIdName);
        ShowExpiry();
        // An empty code counts as none, just as in the two button handlers. The other view is set
        // to the opposite, so exactly one is active.
        m_NotRedeemedView.IsActive = string.IsNullOrEmpty(reward.gcClaimCode);
        m_RedeemedView.IsActive = !m_NotRedeemedView.IsActive;
        if (m_RedeemedView.IsActive)
            m_RedeemCodeTextField.Text = texts.GetString("AmazonIncentives:RedeemCode", [reward.gcClaimCode!]);
    }

    public void OnRedeemPressed()
    {
        // Matches only a reward that has no code yet. It also fails before Populate has run, and
        // the logged id is then empty.
        if (m_Reward is not { gcClaimCode: null or "" } reward)
        {
            DebugUtils.LogError("Redeem button should not be pressed when the incentive reward is already redeemed: "
                + $"RewardId = {m_Reward?.id}");
            return;
        }
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        AmazonIncentivesHttpController.Instance.GenerateCodeDelegate = OnCode;
        AmazonIncentivesHttpController.Instance.GenerateAmazonIncentivesCode(reward.id);
    }

    public void OnCopyPressed()
    {
        if (m_Reward?.gcClaimCode is not { Length: > 0 } code)
        {
            DebugUtils.LogError(
                $"Copy button should not be pressed when the incentive reward code is empty for: {m_Reward?.id}");
            return;
        }
        Runtime.Clipboard.Text = code;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
    }

    protected override void Frame()
    {
        if (m_Reward is not null && SecondsLeft <= LastHour)
            ShowExpiry();
    }

    private void ShowExpiry()
    {
        var text = TimeFormatUtils.TextFormatTimeToTwoUnits(SecondsLeft);
        // This runs each frame in the last hour, but the text changes less often, so the label is
        // written only when it differs.
        if (m_Expiry.Text != text)
            m_Expiry.Text = text;
    }

    private void OnCode(string? code, string? errorMessage)
    {
        // The player may have closed the window before the answer came.
        if (!Live.Exists(this) || m_Reward is null)
            return;
        // An answer without a code may bring its own message, which is shown. A failed request
        // passes null for both, which leads to the text about the lost connection.
        if (string.IsNullOrEmpty(code))
        {
            var texts = StringManager.Instance;
            SceneUtils.DisplayGenericMessagePopup(
                texts.GetString("ServiceUnavailable:Title"),
                errorMessage ?? texts.GetString("Network:ConnectionLostModal:Message"));
            return;
        }
        m_Reward.gcClaimCode = code;
        Populate(m_Reward);
    }
}
