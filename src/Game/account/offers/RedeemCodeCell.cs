/*
 * Sends a promotional code that the player types in or that came with a deep link. The button's
 * state also serves as the lock: OnRedeemPressed turns it off before the request, and a change of
 * the text or a failed answer turns it on again. After a success the rewards are shown first and
 * the success text follows.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Field for a promotional code.</summary>
public sealed class RedeemCodeCell : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal SceneObject m_RedeemSuccessText;
    [Authored] internal SceneObject m_RedeemText;
    [Authored] internal InputField m_CodeInputField = null!;
    [Authored] internal ButtonAdv m_RedeemButton = null!;

    public void OnRedeemPressed()
    {
        // Submitting the text field calls this without the button, so the button's state has to be
        // checked here too.
        if (!m_RedeemButton.IsInteractable)
            return;
        var code = m_CodeInputField.Text;
        VeskaAnalyticsManager.Instance.LogPassthroughEvent("ECO", "REDEEM_CODE_CLICK", "", code, "", "", null);
        // Becomes active again when the text changes.
        m_RedeemButton.IsInteractable = false;
        PlayerHttpController.Instance.CollectRedeemCodeRewardRequest(
            code, (successful, message, response) => OnAnswered(code, successful, message, response));
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_tab_2");
    }

    /// <summary>
    /// Added here and removed in Disabled, so that enabling the cell again does not register the
    /// handler twice.
    /// </summary>
    protected override void Enabled() => m_CodeInputField.Changed.Add(OnChanged);

    protected override void Started()
    {
        m_CodeInputField.Submitted.Add(_ => OnRedeemPressed());
        m_RedeemButton.IsInteractable = false;
        ShowSuccess(false);
        var links = DeepLinkManager.Instance;
        if (links.PendingRedeemCode.Length == 0)
            return;
        m_CodeInputField.Text = links.PendingRedeemCode;
        // Cleared before the request, so that a code from a link is tried only once, whatever the
        // answer.
        links.PendingRedeemCode = "";
        // Needed because OnRedeemPressed returns at once while the button is off, as it was set
        // above.
        m_RedeemButton.IsInteractable = true;
        OnRedeemPressed();
    }

    protected override void Disabled() => m_CodeInputField.Changed.Remove(OnChanged);

    private void OnChanged(string text) => m_RedeemButton.IsInteractable = true;

    private void ShowSuccess(bool isRedeemed)
    {
        SceneNodeView.SetActive(m_RedeemText, !isRedeemed);
        SceneNodeView.SetActive(m_RedeemSuccessText, isRedeemed);
    }

    private void OnAnswered(string code, bool successful, string message, CollectRedeemCodeRewardResponse? response)
    {
        if (!successful || response is null)
        {
            var texts = StringManager.Instance;
            // The message is tried as the key of a text, which gets the code trimmed and without
            // HTML tags. If there is no such text, a general one is shown. The popup appears even
            // if the cell is gone.
            SceneUtils.DisplayGenericMessagePopup(
                texts.GetString("SettingsMenu:RedeemOffers:RedeemErrorTitle"),
                texts.HasString(message)
                    ? texts.GetString(message, [texts.RemoveHTMLTags(code.Trim())])
                    : texts.GetString("SettingsMenu:RedeemOffers:RedeemErrorGeneric"));
            if (Live.Exists(this))
                m_RedeemButton.IsInteractable = true;
            return;
        }
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_3");
        HudDeferredCurrency.Add(response.Rewards);
        SceneUtils.DisplayPigOrRewardsModal(
            response.RewardForClient, response.Rewards,
            () =>
            {
                // Runs when the rewards window calls back, and the cell may have been destroyed by
                // then.
                if (Live.Exists(this))
                    ShowSuccess(true);
            },
            reason: StringManager.Instance.GetString("RewardsModal:Code"));
    }
}
