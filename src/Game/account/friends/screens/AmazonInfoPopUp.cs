/*
 * Shows a modal about gift cards in one of three variants, chosen by the InfoType passed to Show,
 * which also fills in the texts, the email hint and the replacement reward. The hint is refreshed
 * after the email modal opened here, and after the flow announced by the static event of
 * InviterScreen. Closing starts an animation; when it ends, OnClose raises OnHidden and removes
 * the popup. Created and Destroyed pair the subscription to the static event.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains the partner's gift cards.</summary>
public sealed class AmazonInfoPopUp : Component
{
    private const string Texts = "AmazonInfoPopUp:WhileSuppliesLast:";

    [Authored] internal AnimatedModal m_AnimatedModal;

    // One per type.
    [Authored] internal SceneObject m_WhileSuppliesLastNode;
    [Authored] internal SceneObject m_RanOutOfAmazonRewardsNode;
    [Authored] internal SceneObject m_RanOutOfAmazonRewardsButAlreadyClaimedPrizeNode;

    /// <summary>Replacement for a card.</summary>
    [Authored] internal RewardDisplay m_OutOfAmazonMoneyReward;
    [Authored] internal RewardDisplay m_OutOfAmazonMoneyButAlreadyClaimedReward;

    [Authored] internal Label m_OutOfSuppliesDescLabel;
    [Authored] internal Label m_PimsySpeechBubbleFriendCountLabel;

    // Cards are sent by email, so the player needs an address. Only one of the labels is visible.
    [Authored] internal Label m_EmailReminderTextLabel;
    [Authored] internal Label m_EmailLinkedTextLabel;

    /// <summary>
    /// Selects the description text only. The speech bubble uses the invitation text for both
    /// values.
    /// </summary>
    [Authored] internal LegalInfoType m_MomentRewardLegalInfoType;

    public event Action? OnHidden;

    public enum InfoType
    {
        WhileSuppliesLast = 0,
        RanOutOfAmazonRewards = 1,
        RanOutOfAmazonRewardsButAlreadyClaimedPrize = 2,
    }

    /// <summary>Reason for which the cards are given.</summary>
    public enum LegalInfoType
    {
        IAF = 0,
        EpisodeQuest = 1,
    }

    public void Show(InfoType infoType)
    {
        // OnClose may have left the modal inactive, so it is activated before anything is shown.
        m_AnimatedModal.SceneObject.IsActive = true;
        GameObjectUtils.LazySetActive(m_WhileSuppliesLastNode, infoType == InfoType.WhileSuppliesLast);
        GameObjectUtils.LazySetActive(m_RanOutOfAmazonRewardsNode, infoType == InfoType.RanOutOfAmazonRewards);
        GameObjectUtils.LazySetActive(
            m_RanOutOfAmazonRewardsButAlreadyClaimedPrizeNode,
            infoType == InfoType.RanOutOfAmazonRewardsButAlreadyClaimedPrize);
        ShowDescription();
        UpdateCheckFromEmailReminderStatus();
        // Both displays are filled whichever variant is visible. Without a reward they keep their
        // earlier content.
        if (InviterManager.Instance.GetInstallMetaReward() is { } reward)
        {
            m_OutOfAmazonMoneyReward.Populate(reward, "x", null);
            m_OutOfAmazonMoneyButAlreadyClaimedReward.Populate(
                reward, "x", (_, _) => m_OutOfAmazonMoneyButAlreadyClaimedReward.DimIcon());
        }
        m_AnimatedModal.Show();
    }

    public void OnCloseButtonClicked()
    {
        // Taps during the opening or closing animation are ignored, so Hide cannot be started
        // twice.
        if (!m_AnimatedModal.IsAnimating)
            m_AnimatedModal.Hide();
    }

    public void OnEmailReminderPopUpConfirmButtonClicked()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        var email = ConnectEmailController.Instance;
        email.ShowModal(email.FirstTab, onFinish: UpdateCheckFromEmailReminderStatus);
    }

    protected override void Created()
    {
        InviterScreen.OnEmailReminderFlowFinished += UpdateCheckFromEmailReminderStatus;
        m_AnimatedModal.onHidden += OnClose;
    }

    /// <summary>
    /// The static event outlives this component and would otherwise keep a reference to it and go
    /// on calling it.
    /// </summary>
    protected override void Destroyed() =>
        InviterScreen.OnEmailReminderFlowFinished -= UpdateCheckFromEmailReminderStatus;

    private void ShowDescription()
    {
        var (inviter, texts) = (InviterManager.Instance, StringManager.Instance);
        var prefix = m_MomentRewardLegalInfoType == LegalInfoType.EpisodeQuest
            ? "EpisodeQuest:"
            : "InviteAFriend:InviterScreen:";
        // The balance replaces a placeholder in the translated text. A balance of 1500 with the
        // currency code USD becomes "1500 USD", in the same format whatever the device's language.
        var left = inviter.GetIncentivesRewardBalanceAmount().ToString(CultureInfo.InvariantCulture);
        m_OutOfSuppliesDescLabel.Text = texts.GetString($"{prefix}{Texts}DescriptionLabel")
            .Replace("${PRIZE_POOL_BALANCE}", $"{left} {inviter.GetIncentivesRewardBalanceCurrencyCode()}");
        m_PimsySpeechBubbleFriendCountLabel.Text = texts.GetString(
            $"InviteAFriend:InviterScreen:{Texts}SpeechBubbleLine2", inviter.GetInstallRewards().Length);
    }

    private void UpdateCheckFromEmailReminderStatus()
    {
        // The email modal may finish after this popup is gone, and then there are no labels left
        // to change.
        if (!Live.Exists(this))
            return;
        var email = ConnectEmailController.Instance;
        // Both conditions are needed: a validated address whose offer reward has not been redeemed
        // still shows the reminder.
        var isLinked = email.GetHasValidatedEmail() && email.GetHasRedeemedEmailOfferReward();
        GameObjectUtils.LazySetActive(m_EmailReminderTextLabel, !isLinked);
        GameObjectUtils.LazySetActive(m_EmailLinkedTextLabel, isLinked);
    }

    private void OnClose()
    {
        InvokeUtils.ProtectedInvoke(OnHidden);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_2");
        var scenes = SceneManager.Instance;
        // If the popup's own scene is on top, that scene is popped. Otherwise the modal is only
        // deactivated, and Show can activate it again.
        if (scenes.GetLoadedSceneIndex(ScenePaths.kAmazonMomentsInfoPopup) == scenes.GetTopLoadedSceneIndex())
            scenes.PopScene(ScenePaths.kAmazonMomentsInfoPopup);
        else
            m_AnimatedModal.SceneObject.IsActive = false;
    }
}
