/*
 * Shows how many new friends have rewards waiting and how long the campaign still runs, and opens
 * the friends screen on a click. Created subscribes to collected rewards and gives the badge its
 * counter; Destroyed undoes both. Frame runs the countdown and takes the slot out of the list at
 * the end. Refresh blocks the buttons and asks InviterManager for new data, and OnRefreshed
 * unblocks them if the slot is still in the list.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the friends screen and announces new friends.</summary>
public sealed class InviteFriendsEventSlot : Component, IProgressModalSlotView
{
    [Authored] internal CanvasGroup m_CanvasGroup;
    [Authored] internal CanvasTransform m_SlotBoundsRect = null!;

    // Only one of them is visible.
    [Authored] internal SceneObject m_DefaultNode;
    [Authored] internal SceneObject m_PendingNode;

    /// <summary>Number of new friends with rewards to collect.</summary>
    [Authored] internal Label m_NewNeighborNumLabel;
    [Authored] internal Label m_NewNeighorLabel;

    [Authored] internal SceneObject m_TimerNode;
    [Authored] internal Label m_TimerDurationLabel;
    [Authored] internal NotificationBadgeController m_NotificationBadgeController;
    [Authored] internal SkeletonGraphic m_Pimsy;
    [Authored] internal Button m_SlotButton;

    /// <summary>Developers only.</summary>
    [Authored] internal Button? m_FillReferralsCheatButton;

    public IProgressModalSlotContent? Content { get; private set; }

    public Vector2 SlotBounds => m_SlotBoundsRect.SizeDelta;

    private static InviterManager Inviter => InviterManager.Instance;

    public void SetAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;

    /// <summary>
    /// The content stored here is what OnRefreshed looks up in the list and what ShowTime removes
    /// from it. Other types and null are refused and change nothing.
    /// </summary>
    public bool SetContent(IProgressModalSlotContent? content)
    {
        if (content is not InviteFriendsEventSlotContent)
            return false;
        Content = content;
        return true;
    }

    /// <summary>Refreshes because friends may have joined meanwhile.</summary>
    public void Refresh()
    {
        SetInteractable(false);
        Inviter.GetReferralState(OnRefreshed, forceUpdate: true);
    }

    public void OnSlotClicked()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        DeepLinkHelper.OpenInviterScreen();
    }

    /// <summary>Dresses Nell in the player's choice of clothes.</summary>
    public void InitializePimsy()
    {
        ManualAvatarEquipsComponent.InitializeFor(m_Pimsy);
        AvatarEquipManager.Instance.DressOther(m_Pimsy.SceneObject);
    }

    protected override void Created()
    {
        ReferralNode.OnRewardCollected += OnRewardCollected;
        m_NotificationBadgeController.NotificationCountDeterminer = CountRewards;
        GameObjectUtils.LazySetActive(m_TimerNode, false);
        ShowNewFriends();
        ShowTime();
    }

    protected override void Started() => InitializePimsy();

    protected override void Frame() => ShowTime();

    protected override void Destroyed()
    {
        // The event is static, so a subscription left behind would go on calling this slot after
        // its destruction.
        ReferralNode.OnRewardCollected -= OnRewardCollected;
        // The manager may be absent by now, and then there is no listener to remove. Otherwise a
        // late answer to Refresh would still reach this slot.
        if (InviterManager.InstanceOrNull is { } inviter)
            inviter.RemoveGetReferralStateListener(OnRefreshed);
        m_NotificationBadgeController.NotificationCountDeterminer = null;
    }

    /// <summary>Number of rewards to collect.</summary>
    internal static int CountRewards() => Inviter.GetIsInvitingUnlocked()
        ? Inviter.GetUncollectedInstallRewardCount() + Inviter.GetUncollectedMilestoneRewardCount()
        : 0;

    private void OnRewardCollected(ReferralNode node) => ShowNewFriends();

    /// <summary>
    /// The list may have closed or dropped this slot before the answer came, and then nothing is
    /// touched. If the slot is still there, the buttons work again even when the state is not
    /// known, but the texts keep their old values.
    /// </summary>
    private void OnRefreshed(bool isKnown)
    {
        var list = EventsUI.CurrentInstance;
        if (list == null || list.SlotManager.GetSlotIndexForContentItem(Content) < 0)
            return;
        SetInteractable(true);
        if (!isKnown)
            return;
        ShowNewFriends();
        ShowTime();
    }

    private void SetInteractable(bool isInteractable)
    {
        m_SlotButton.IsInteractable = isInteractable;
        if (m_FillReferralsCheatButton != null)
            m_FillReferralsCheatButton.IsInteractable = isInteractable;
    }

    private void ShowNewFriends()
    {
        // Counts install rewards only, while the badge adds milestone rewards. With 2 install
        // rewards and 1 milestone reward, this shows 2 and CountRewards returns 3 once inviting is
        // unlocked.
        var count = Inviter.GetUncollectedInstallRewardCount();
        (m_PendingNode.IsActive, m_DefaultNode.IsActive) = (count > 0, count == 0);
        m_NewNeighborNumLabel.Text = StringUtils.FormatNumber(count);
        // Only a count of exactly 1 takes the singular text; 0 takes the plural one.
        m_NewNeighorLabel.Localize(
            $"InviteAFriend:ProgressModal:PendingMessage2:{(count == 1 ? "Single" : "Multiple")}");
    }

    /// <summary>
    /// Runs each frame. A campaign without an end hides the timer and keeps the slot.
    /// </summary>
    private void ShowTime()
    {
        var hasEnd = Inviter.GetReferralCampaignHasExpiration();
        GameObjectUtils.LazySetActive(m_TimerNode, hasEnd);
        if (!hasEnd)
            return;
        var seconds = Inviter.GetReferralCampaignDuration();
        if (seconds >= 1)
        {
            m_TimerDurationLabel.Text = TimeFormatUtils.TextFormatTimeToTwoUnits(seconds);
            return;
        }
        // Less than one second is left, so the slot removes itself. This needs an open list and a
        // content set by SetContent.
        Inviter.ReferralStateSyncedToEventsUI = false;
        var list = EventsUI.CurrentInstance;
        if (list != null && Content is { } content)
            list.SlotManager.RemoveSlotForContentItem(content);
    }
}
