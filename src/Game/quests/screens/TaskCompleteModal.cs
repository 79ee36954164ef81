/*
 * Celebrates a completed quest, hands over to the reward window if there is a reward, and then
 * tells the caller that it is done. Show opens the scene and Initialize fills it; the countdown in
 * Frame or a tap leads to Dismiss. Dismiss goes to Hide directly or by way of the rewards, and
 * Hide closes the window and pops the scene. The caller's action can be reached from several ends
 * of this path, so InvokeOnFinishedShowingAction lets it run only once.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Nell dances after a completed task. The window closes automatically or with a tap.</summary>
public sealed class TaskCompleteModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;

    /// <summary>Seconds until the window closes automatically.</summary>
    [Authored] internal float m_AutoDismissTime = 3;
    [Authored] internal SkeletonGraphic m_PimsyAnim = null!;
    [Authored] internal Label m_QuestTitle = null!;
    [Authored] internal AsyncImageLAF m_QuestIcon = null!;

    private string m_QuestName = "";
    /// <summary>
    /// Seconds left; they run only while the window is at rest and not dismissed.
    /// </summary>
    private float m_TimeUntilAutoDismiss;
    private bool m_IsDismissed;
    private RewardForClient[] m_AwardedRewardDefinitions = [];
    private ItemQuantity[] m_ItemsAwarded = [];
    private Action? m_OnFinishedShowing;

    public bool IsShowingRewards => m_AwardedRewardDefinitions.Length > 0;

    /// <summary>Whether a line of this window names the whole reward, so that it need not be shown again.</summary>
    private bool IsRewardPlain => m_ItemsAwarded.Length > 0 && Array.TrueForAll(m_ItemsAwarded, RewardsModal.IsPlain);

    /// <param name="onFinishedShowing">Called once, even when the window cannot be opened.</param>
    public static void Show(
        Quest quest, RewardForClient[] awardedRewardDefinitions, ItemQuantity[] itemsAwarded, Action? onFinishedShowing)
    {
        if (quest.IsValid)
            SceneUtils.PushAndFill<TaskCompleteModal>(
                ScenePaths.kTaskCompleteModal,
                modal => modal.Initialize(quest, awardedRewardDefinitions, itemsAwarded, onFinishedShowing),
                () => InvokeUtils.ProtectedInvoke(onFinishedShowing));
    }

    public void Initialize(
        Quest quest, RewardForClient[] awardedRewardDefinitions, ItemQuantity[] itemsAwarded, Action? onFinishedShowing)
    {
        (m_AwardedRewardDefinitions, m_ItemsAwarded, m_OnFinishedShowing) =
            (awardedRewardDefinitions, itemsAwarded, onFinishedShowing);
        m_QuestIcon.SetSpriteAsync(quest.config!.GetIcon());
        // m_QuestName keeps the bare name, because Dismiss puts it into the reason text; the
        // reward line below is added to the label only.
        m_QuestTitle.Text = m_QuestName = quest.GetLocalizedName();
        if (IsRewardPlain)
            m_QuestTitle.Text += "\n" + IconUtils.FormatItemQuantitiesWithInlineIconTag(itemsAwarded, "  ").TrimEnd();
        // Comes after the reward fields are set, since they choose between the two animations.
        AnimatePimsy();
    }

    /// <summary>Dresses Nell in the player's choice of clothes.</summary>
    public void InitializePimsy() => AvatarEquipManager.Instance.DressOther(m_PimsyAnim.SceneObject);

    /// <summary>Shows the rewards before closing.</summary>
    public void Dismiss()
    {
        if (m_IsDismissed)
            return;
        // Set before anything opens, so that a tap and the countdown together cannot show the
        // rewards twice. It is never reset.
        m_IsDismissed = true;
        // The reward window receives the first definition with all the items, and calls Hide when
        // it is finished. Plain rewards, already named in the title, use fastCollect.
        if (IsShowingRewards)
            SceneUtils.DisplayPigOrRewardsModal(
                m_AwardedRewardDefinitions[0], m_ItemsAwarded, Hide, fastCollect: IsRewardPlain,
                reason: StringManager.Instance.GetString("QuestRewards:Reason", [m_QuestName]));
        else
            Hide();
    }

    public void OnTapToContinue()
    {
        if (!m_Window.IsMoving)
            Dismiss();
    }

    public void InvokeOnFinishedShowingAction()
    {
        var action = m_OnFinishedShowing;
        // Cleared before the call, so that a later or nested call finds null and the action does
        // not run again.
        m_OnFinishedShowing = null;
        InvokeUtils.ProtectedInvoke(action);
    }

    protected override void Started()
    {
        m_TimeUntilAutoDismiss = m_AutoDismissTime;
        InitializePimsy();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_2");
    }

    protected override void Frame()
    {
        // Time spent moving is not counted: with 3 seconds set, the window stays for 3 seconds
        // after it has come to rest.
        if (m_Window.IsMoving || m_IsDismissed)
            return;
        m_TimeUntilAutoDismiss -= Runtime.Clock.FrameTime;
        if (m_TimeUntilAutoDismiss <= 0)
            Dismiss();
    }

    /// <summary>
    /// Catches a window that is destroyed without going through Hide, so that the caller does not
    /// wait forever.
    /// </summary>
    protected override void Destroyed() => InvokeOnFinishedShowingAction();

    private void AnimatePimsy()
    {
        // Keeps an animation that is already initialised. State can still be null afterwards, and
        // then no animation is set.
        m_PimsyAnim.Initialise(overwrite: false);
        m_PimsyAnim.State?.SetAnimation(0, IsShowingRewards ? "Hooray" : "Dance", loop: true);
    }

    private void Hide()
    {
        // Hide may be called late, as the callback of the reward window, when this window no
        // longer exists.
        if (!Live.Exists(this))
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_3");
        // Both callbacks passed to PopScene lead to the same action, so the caller is told
        // whichever of them runs.
        m_Window.CloseThen(() => SceneManager.Instance.PopScene(
            SceneObject.Scene, allowWhenTransitioning: true, _ => InvokeOnFinishedShowingAction(),
            InvokeOnFinishedShowingAction));
    }
}
