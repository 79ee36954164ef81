/*
 * Controls the life of the invite screen, from its opening to the return of the music. Created
 * subscribes to the events, Started fills the screen from InviterManager, Frame keeps the tooltip
 * and countdown current, and Destroyed undoes the subscriptions to ReferralNode. With friends
 * present, the chalkboard is stretched and lists them; without any, one of two messages is shown
 * instead. Nell's walk-in runs alongside and fills her speech bubble when she arrives.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Screen for inviting friends, listing those who have joined and collecting the rewards.</summary>
public sealed partial class InviterScreen : Component
{
    private const string Sounds = "event:/sfx/general_ui/";
    private const string Texts = "InviteAFriend:InviterScreen:";
    private const float ChalkSeconds = 0.5f;

    [Authored] internal AnimatedModal m_InviterScreenAnimatedModal;

    /// <summary>Taller when there are friends to list.</summary>
    [Authored] internal CanvasTransform m_Chalkboard;
    [Authored] internal CanvasTransform m_ChalkboardStretchAnchor;

    // Only one of them is visible while no friend has joined.
    [Authored] internal SceneObject m_InviteMessagingNoInvitesNode;
    [Authored] internal SceneObject m_InviteMessagingSentInvitesNode;
    [Authored] internal ChalkboardAnim m_NoInvitesChalkboardAnim = new();

    [Authored] internal PimsyWalkInSequence m_PimsyWalkInSequence = new();

    /// <summary>Shows the friend's reward in the speech bubble.</summary>
    [Authored] internal CanvasTransform m_SpeechBubbleItemDisplayRoot;
    [Authored] internal CanvasTransform m_SpeechBubbleItemLayoutSize;
    [Authored] internal SceneObject m_BubbleItemDisplayPrefab;

    /// <summary>
    /// Remembers whether this screen switched the music, so that Destroyed returns to the previous
    /// state only in that case.
    /// </summary>
    private bool m_HasChangedMusic;

    private static InviterManager Inviter => InviterManager.Instance;

    public enum InviteMessagingState
    {
        NoInvitesSent = 0,
        InvitesSent = 1,
    }

    public void OnCloseButtonClicked()
    {
        // Also reached through the Android back button, so a press during the show or hide
        // animation is ignored there too.
        if (m_InviterScreenAnimatedModal.IsAnimating)
            return;
        m_InviterScreenAnimatedModal.Hide();
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_2");
    }

    public void OnInviteFriendButtonClicked()
    {
        Inviter.SendInvite();
        // With friends in the list, the messages are hidden and must stay so; only the empty
        // screen changes its text.
        if (Inviter.GetCurrentReferrals().Length == 0)
            ShowMessage(InviteMessagingState.InvitesSent);
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_select");
    }

    protected override void Created()
    {
        // Both chalk animations are held back here and start when their window reports that it is
        // shown.
        m_NoInvitesChalkboardAnim.Cancel();
        m_InfoPopUpChalkboardAnim.Cancel();
        m_InviterScreenAnimatedModal.OnShown += OnInviterScreenShown;
        m_InfoAnimatedModal.OnShown += OnInfoPopUpShown;
        // These events belong to the ReferralNode type, not to single rows, so one subscription
        // covers the whole list. Each needs its counterpart in Destroyed, or a later event would
        // reach a destroyed screen.
        ReferralNode.OnRewardCollected += OnInstallRewardCollected;
        ReferralNode.OnToolTip += ShowMilestoneTooltip;
        ReferralNode.OnAfterRewardCollected += OnAfterReferralNodeRewardCollected;
        ReferralNode.OnAfterMilestoneExpired += DoAllReferralShiftingAndMovementsFromReferralUpdate;
        // The countdown has to start out hidden: UpdateCampaignCountdown takes a visible one as a
        // running campaign and would announce its end on a screen opened too late.
        GameObjectUtils.LazySetActive([m_CountdownNode, m_CampaignExpiredPopUpNode], false);
    }

    /// <summary>
    /// The action stays registered after a press, since a press during an animation does not close
    /// the screen. Disabled removes it.
    /// </summary>
    protected override void Enabled() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnCloseButtonClicked, popActionOnBackButtonPressed: false);

    protected override void Started()
    {
        DressPimsy(m_PimsyWalkInSequence.m_Pimsy);
        if (Inviter.GetCurrentReferrals().Length > 0)
        {
            StretchChalkboard();
            CreateReferralList();
        }
        else
        {
            ShowMessage(InviteMessagingState.NoInvitesSent);
        }
        // The order matters: the nodes must exist before their states are set, and
        // ScrollToCurrentReward below reads those states.
        CreateRewardInstallBar();
        UpdateRewardInstallBar();
        UpdateAmazonRewardsOrMetaRewardInstallBar();
        UpdateInstallCapRewardsRequirementTooltip();
        // Comes after the messages have been set, because it checks whether the first one is
        // visible. Calling it here avoids waiting for the first Frame.
        UpdateCampaignCountdown();
        GameObjectUtils.LazySetActive(m_ReferralInfoButton, Inviter.GetCurrentReferrals().Length > 0);
        m_PimsyWalkInSequence.Play(Texts + "PimsySpeechBubble", onArrived: BuildItemLayoutForPimsySpeechBubble);
        ScrollToCurrentReward();
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_transition_1");
        // The shop already plays it.
        m_HasChangedMusic = MusicManager.Instance.CurrentMusicState != MusicManager.MusicState.MapGlobalStore;
        if (m_HasChangedMusic)
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapGlobalStore);
    }

    protected override void Frame()
    {
        // Repeated because the list can scroll or its rows can slide while the tooltip is up.
        MoveMilestoneTooltip();
        UpdateCampaignCountdown();
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonClicked);

    protected override void Destroyed()
    {
        ReferralNode.OnRewardCollected -= OnInstallRewardCollected;
        ReferralNode.OnToolTip -= ShowMilestoneTooltip;
        ReferralNode.OnAfterRewardCollected -= OnAfterReferralNodeRewardCollected;
        ReferralNode.OnAfterMilestoneExpired -= DoAllReferralShiftingAndMovementsFromReferralUpdate;
        if (m_HasChangedMusic)
            MusicManager.Instance.PlayMusicState(MusicManager.Instance.PreviousMusicState);
    }

    private void OnInviterScreenShown() => m_NoInvitesChalkboardAnim.Start(ChalkSeconds);

    private void ShowMessage(InviteMessagingState state)
    {
        GameObjectUtils.LazySetActive(m_InviteMessagingNoInvitesNode, state == InviteMessagingState.NoInvitesSent);
        GameObjectUtils.LazySetActive(m_InviteMessagingSentInvitesNode, state == InviteMessagingState.InvitesSent);
    }

    /// <summary>Dresses Nell in the player's choice of clothes.</summary>
    private static void DressPimsy(SkeletonGraphic? figure)
    {
        // BringNellAlong passes the result of a search, which may find no figure.
        if (figure == null)
            return;
        ManualAvatarEquipsComponent.InitializeFor(figure);
        AvatarEquipManager.Instance.DressOther(figure.SceneObject);
    }

    private void StretchChalkboard()
    {
        // Lengthens the board by the distance from its bottom edge to the anchor, both in the
        // board's own coordinates. With the bottom at -200 and the anchor at -350, the height
        // grows by 150.
        var bottom = m_Chalkboard.Rect.Y;
        var way = bottom - m_Chalkboard.FromWorld(m_ChalkboardStretchAnchor.Position).Y;
        m_Chalkboard.Size += new Vector2(0, way);
    }

    /// <summary>Places the items side by side and shrinks them to fit.</summary>
    private void BuildItemLayoutForPimsySpeechBubble()
    {
        const float gap = 6;
        // Without a reward for the invited friend, the bubble gets no items.
        if (Inviter.GetInviteeInstallReward() is not { contents: { Length: > 0 } contents })
            return;
        var size = ((CanvasTransform)m_BubbleItemDisplayPrefab.Transform).Rect.Size;
        var width = size.X + gap;
        // Each item takes its own width plus the gap. Two items 100 wide need 212 and stand at -53
        // and 53.
        m_SpeechBubbleItemDisplayRoot.Size = new Vector2(width * contents.Length, size.Y);
        foreach (var (i, item) in contents.Index())
        {
            var made = m_BubbleItemDisplayPrefab.CopyUnder(m_SpeechBubbleItemDisplayRoot.SceneObject);
            made.IsActive = true;
            made.Transform.LocalPosition = new Vector3((i - (contents.Length - 1) / 2f) * width, 0, 0);
            made.GetComponent<ItemDisplay>()!.Populate(item.GetItemQuantity(), "x", null);
        }
        // Shrinks but does not enlarge: a row of 212 in a space of 159 is scaled to 0.75, while a
        // space of 300 leaves it at 1.
        var scale = Math.Min(m_SpeechBubbleItemLayoutSize.Rect.Width / (width * contents.Length), 1);
        m_SpeechBubbleItemDisplayRoot.LocalScale = new Vector3(scale, scale, 1);
    }
}
