/*
 * Collects an email address and asks the server to link it. Show fills in the reward texts and
 * ends the step at once with Fail if an unconfirmed address is already pending. Submit checks the
 * terms and the address, then locks the window and sends the request. When that succeeds, the
 * address is left in the modal for the step that asks for the code.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Asks for the address. The terms must be accepted; news are optional.</summary>
public class EmailEntry : ConnectEmailWindow
{
    private const string Errors = "ConnectEmail:EmailValidate:ErrorMessage:";

    [Authored] internal UICheckbox m_AgreementCheckmark = null!;
    [Authored] internal UICheckbox m_OffersCheckmark = null!;
    [Authored] internal InputField m_EmailInputField = null!;
    [Authored] internal Label m_OffersLabel = null!;

    /// <summary>Tells about all pearls that the player can still earn; null in the window for a new address.</summary>
    [Authored] internal Label? m_RewardLabel;

    public override void Show(ConnectEmailModal emailModal, Action<EmailWindowFinishState> finishCallback)
    {
        // Must come before the Finish call below, which would do nothing without the stored
        // callback.
        base.Show(emailModal, finishCallback);
        m_OffersLabel.Localize("ConnectEmail:EmailEntry:QuendalOffers", Controller.GetEmailOffersRewardGemCount());
        var pearls = Controller.GetApplicableGemRewardCount(GemRewardHeuristicType.RedeemHistory);
        if (m_RewardLabel != null)
        {
            m_RewardLabel.Text = pearls > 0
                ? StringManager.Instance.GetString("ConnectEmail:EmailEntry:Reward", pearls)
                : "";
        }
        // Hidden once the offer reward has been received; Submit then ignores the tick in it.
        m_OffersCheckmark.SceneObject.IsActive = !Controller.GetHasRedeemedEmailOfferReward();
        if (Controller.GetHasPendingUnverifiedEmail())
            Finish(EmailWindowFinishState.Fail);
    }

    protected override void Enabled() => GameEventManager.AddObserver<UICheckboxPressedEvent>(OnCheckboxPressed);

    protected override void Disabled() => GameEventManager.RemoveObserver<UICheckboxPressedEvent>(OnCheckboxPressed);

    protected override void Started() => m_EmailInputField.Submitted.Add(_ => OnSubmitPressed());

    protected override void Submit()
    {
        // Trimmed first, so an entry of spaces counts as empty.
        var address = m_EmailInputField.Text.Trim();
        if (!m_AgreementCheckmark.IsChecked())
        {
            ShowError($"{Errors}QuendalTermsOfUse");
            return;
        }
        if (address.Length == 0)
        {
            ShowError($"{Errors}EmptyEmail");
            return;
        }
        SetWaiting(true);
        // Players who have received the reward for it have already agreed.
        var wantsOffers = m_OffersCheckmark.SceneObject.IsActive && m_OffersCheckmark.IsChecked();
        // A player who has received the offer reward sees no checkbox, so wantsOffers is false,
        // yet this is set to true. EnterVerificationCode later passes the value to
        // SetRedeemHistory.
        Controller.HasAcceptedEmailOffers = wantsOffers || Controller.GetHasRedeemedEmailOfferReward();
        PlayerHttpController.Instance.RequestLinkEmail(address, wantsOffers, (successful, message) =>
        {
            if (!TakeAnswer(successful, message))
                return;
            // Set before Finish, because EnterVerificationCode reads it in its Show.
            Modal.PendingEmailAddress = address;
            Finish(EmailWindowFinishState.Success);
        });
    }

    private static void OnCheckboxPressed(GameEvent gameEvent) =>
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_tab_2");
}
