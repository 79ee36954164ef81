/*
 * Shows an invited player the two rewards of the invitation and the stars needed for the second.
 * Started notes the authored position and calls Populate, which fills the screen from the
 * InviteeData and sets up the slides. The buttons go through Collect, which subscribes to one
 * event of InviteeManager and then sends the request. The answer removes the subscription and
 * opens the rewards modal, whose GoOn callback calls Populate again with the manager's current
 * data.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the rewards for having been invited: one immediately, and more for the first stars.</summary>
public sealed class InviteeScreen : Component
{
    private const float SlideSeconds = 0.5f;
    private const float SlideWay = 800;
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal WindowMotion m_Window;
    [Authored] internal Label m_InviterName;
    [Authored] internal AsyncImageLAF m_InviterMementoIcon;
    [Authored] internal ItemDisplay m_InstallRewardItemDisplay;
    [Authored] internal ItemDisplay m_InstallRewardCollectedItemDisplay;
    [Authored] internal ItemDisplay m_MilestoneRewardItemDisplay;
    [Authored] internal FillBar m_ProgressBarSlider;
    [Authored] internal Label m_ProgressText;

    // Only one of them is visible.
    [Authored] internal SceneObject m_CollectInstallRewardSpeechBubble;
    [Authored] internal SceneObject m_InstallRewardCollectedSpeechButton;

    [Authored] internal SceneObject m_EarnStarsButton;
    [Authored] internal SceneObject m_CollectMilestoneButton;
    [Authored] internal SceneObject m_MilestoneCollectedCheckmark;
    [Authored] internal SceneObject m_CampaignExpiredText;
    [Authored] internal SceneObject m_CloseButton;
    [Authored] internal CanvasTransform m_InstallRewardNode;
    [Authored] internal CanvasTransform m_ProgressRewardFrame;

    /// <summary>Authored position beside the progress.</summary>
    private Vector3 m_InstallRewardNodeInitialPosition;

    private InviteeData? m_InviteeData;
    private static InviteeManager Invitee => InviteeManager.Instance;

    /// <param name="rewardJustCollected">Set when the player has just seen a collected reward.</param>
    public void Populate(InviteeData? inviteeData, bool rewardJustCollected)
    {
        // Stored even when null, so AreMilestoneStarsEarned and the collect handlers do not use
        // old data. The visible content stays as it was in that case.
        m_InviteeData = inviteeData;
        if (inviteeData is null)
            return;
        // Without an inviter the name is empty. A memento that is not found gets
        // MementoIcons.None.
        m_InviterName.Text = inviteeData.Inviter?.displayName ?? "";
        m_InviterMementoIcon.SetSpriteAsync(
            MementoIcons.Find(inviteeData.Inviter?.mementoId ?? 0) ?? MementoIcons.None);
        Show(m_InstallRewardItemDisplay, inviteeData.InstallRewardForClient);
        Show(m_InstallRewardCollectedItemDisplay, inviteeData.InstallRewardForClient);
        Show(m_MilestoneRewardItemDisplay, inviteeData.MilestoneRewardForClient);
        GameObjectUtils.LazySetActive(m_CollectInstallRewardSpeechBubble, !inviteeData.InstallRewardClaimed);
        GameObjectUtils.LazySetActive(m_InstallRewardCollectedSpeechButton, inviteeData.InstallRewardClaimed);
        ShowStars(inviteeData);
        ConfigureTransitions(inviteeData, rewardJustCollected);
    }

    /// <summary>
    /// False without data. Reaching the target exactly is enough, as in ShowStars: 20 stars count
    /// for a target of 20.
    /// </summary>
    public bool AreMilestoneStarsEarned() =>
        m_InviteeData is { } data && PlayerDataController.Instance.GetTotalStarsEarned() >= data.MilestoneTarget;

    public void OnCollectInstallRewardButtonPressed() => Collect(isMilestone: false);

    public void OnCollectMilestoneRewardButtonPressed() => Collect(isMilestone: true);

    /// <summary>Opens the next level with stars to earn.</summary>
    public void OnEarnButtonPressed()
    {
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
        // The next level is looked up in the callback for leaving, not at the tap. If there is
        // none, the screen just closes.
        Leave(static () =>
        {
            if (VenueProgressUtils.FindLevelToEarnStars() is { } level)
                DeepLinkHelper.NavigateFromMapToFiniteVenue(level.Path);
        });
    }

    /// <summary>Collects the reward first when the screen cannot be closed yet.</summary>
    public void OnBackPressed()
    {
        // ShowStars hides the close button while an earned star reward is unclaimed. Back then
        // collects the first reward if that is still open, and otherwise the star reward, so
        // pressing it repeatedly goes through them in order.
        if (m_CloseButton.IsActive)
            OnCloseButtonClicked();
        else
            Collect(isMilestone: m_InviteeData is { InstallRewardClaimed: true });
    }

    public void OnCloseButtonClicked()
    {
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_2");
        Leave(null);
    }

    protected override void Started()
    {
        // Must be read before Populate, which may move the node to its starting point for the
        // slide.
        m_InstallRewardNodeInitialPosition = m_InstallRewardNode.LocalPosition;
        Populate(Invitee.InviteeData, rewardJustCollected: false);
    }

    protected override void Destroyed()
    {
        // The manager may already be gone when the screen is destroyed. If it still exists, it
        // must not go on calling this screen.
        if (InviteeManager.InstanceOrNull is { } invitee)
            StopListening(invitee);
    }

    /// <summary>
    /// Removing a handler that was not added does nothing, so there is no need to know which one is
    /// pending.
    /// </summary>
    private void StopListening(InviteeManager invitee)
    {
        invitee.OnCollectInstallReward -= OnInstallReward;
        invitee.OnCollectMilestoneReward -= OnMilestoneReward;
    }

    private static void Show(ItemDisplay display, RewardForClient? reward)
    {
        if (reward is null)
            return;
        // A reward with an icon of its own is shown as a single picture. Otherwise the first item
        // of its contents stands for the whole, and with no contents either the display is left
        // unchanged.
        if (reward.GetIcon() is { } icon)
            display.Populate(null, icon, 1, "", null, "x", alwaysDisplayQuantity: false);
        else if (reward.contents is [var first, ..])
            display.Populate(first.GetItemQuantity(), "x", null);
    }

    private void ShowStars(InviteeData data)
    {
        var (stars, target) = (PlayerDataController.Instance.GetTotalStarsEarned(), data.MilestoneTarget);
        // Max prevents a division by zero for a target of 0, and Clamp keeps the bar within its
        // ends. 15 stars of 20 give 0.75, and 30 of 20 give 1.
        m_ProgressBarSlider.Share = Math.Clamp(stars / (float)Math.Max(target, 1), 0, 1);
        // Capped in the same way, so 30 stars of 20 read as 20/20.
        m_ProgressText.Text = StringUtils.FormatNumbers($"{Math.Min(stars, target)}/{target}");
        var (isShort, isExpired, isClaimed) = (stars < target, Invitee.GetIsCampaignExpired(), data.MilestoneRewardClaimed);
        // Expiry matters only while stars are missing, when it replaces this button with a text. A
        // player who already has enough stars can still collect after the campaign.
        GameObjectUtils.LazySetActive(m_EarnStarsButton, isShort && !isExpired);
        GameObjectUtils.LazySetActive(m_CampaignExpiredText, isShort && isExpired && !isClaimed);
        GameObjectUtils.LazySetActive(m_CollectMilestoneButton, !isShort && !isClaimed);
        GameObjectUtils.LazySetActive(m_MilestoneCollectedCheckmark, !isShort && isClaimed);
        // Hidden only while an earned star reward waits to be collected.
        GameObjectUtils.LazySetActive(m_CloseButton, isShort || isClaimed);
    }

    /// <summary>
    /// Shows only the first reward in the centre. It moves aside for the star rewards once collected.
    /// </summary>
    private void ConfigureTransitions(InviteeData data, bool rewardJustCollected)
    {
        m_ProgressRewardFrame.SceneObject.IsActive = data.InstallRewardClaimed;
        // True only straight after the first reward was collected. When the screen is opened later
        // with that reward claimed, both parts simply stay at their authored places.
        var isChanging = data is { InstallRewardClaimed: true, MilestoneRewardClaimed: false } && rewardJustCollected;
        AudioManager.Instance.PlaySound(Sounds + (isChanging ? "modal_generic_transition_2" : "modal_generic_invoke_1"));
        if (!data.InstallRewardClaimed)
        {
            // Starts at y = -800 and slides to the centre within half a second.
            m_InstallRewardNode.LocalPosition = new Vector3(0, -SlideWay, 0);
            Slide(m_InstallRewardNode, Vector3.Zero);
        }
        else if (isChanging)
        {
            Slide(m_InstallRewardNode, m_InstallRewardNodeInitialPosition);
            // Read before the shift, so the slide ends where the frame was. A frame at y = 50
            // starts at -750 and returns to 50.
            var place = m_ProgressRewardFrame.LocalPosition;
            m_ProgressRewardFrame.LocalPosition = place - new Vector3(0, SlideWay, 0);
            Slide(m_ProgressRewardFrame, place);
        }

        void Slide(CanvasTransform target, Vector3 end) =>
            target.TweenLocalPosition(end, SlideSeconds).WithEase(Ease.Linear).BoundTo(target);
    }

    private void Collect(bool isMilestone)
    {
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
        // A tap during a running request only plays the sound.
        if (Invitee.IsCollecting)
            return;
        // Clears what an earlier attempt may have left, so that one answer is not handled twice.
        StopListening(Invitee);
        if (isMilestone)
        {
            // Subscribed before the request is sent, so that even an immediate answer is received.
            Invitee.OnCollectMilestoneReward += OnMilestoneReward;
            Invitee.CollectMilestoneReward();
        }
        else
        {
            Invitee.OnCollectInstallReward += OnInstallReward;
            Invitee.CollectInstallReward();
        }
    }

    private void OnInstallReward(ItemQuantity[]? rewards, ActiveTotemBoost[]? activeTotems, bool successful)
    {
        // Each subscription serves one answer; Collect subscribes again for the next.
        Invitee.OnCollectInstallReward -= OnInstallReward;
        DisplayRewardsRevealModal(m_InviteeData?.InstallRewardForClient, rewards, activeTotems);
    }

    private void OnMilestoneReward(ItemQuantity[]? rewards, ActiveTotemBoost[]? activeTotems, bool successful)
    {
        Invitee.OnCollectMilestoneReward -= OnMilestoneReward;
        DisplayRewardsRevealModal(m_InviteeData?.MilestoneRewardForClient, rewards, activeTotems);
    }

    private void DisplayRewardsRevealModal(
        RewardForClient? reward, ItemQuantity[]? rewards, ActiveTotemBoost[]? activeTotems)
    {
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_3");
        SceneUtils.DisplayPigOrRewardsModal(reward, rewards, GoOn, reason: StringManager.Instance.GetString("InviteeScreen:Title"));

        void GoOn()
        {
            // The boosts belong to the player and not to the screen, so they are applied even if
            // the screen has gone by now. A null or empty list leaves the current boosts alone.
            if (activeTotems is { Length: > 0 })
                PlayerDataController.Instance.ReplaceActiveTotemBoosts(activeTotems);
            // The screen may have been destroyed while the rewards modal was open.
            if (Live.Exists(this))
                Populate(Invitee.InviteeData, rewardJustCollected: true);
        }
    }

    private void Leave(Action? whenGone) => m_Window.Leave(whenGone);
}
