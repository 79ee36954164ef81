/*
 * Shows leftover rewards one window after another, each opened by the end of the one before.
 * Populate stores the answer and must run before the close button has any effect.
 * OnCloseButtonPressed then shows the participation reward, ShowMilestones the claimed milestones,
 * and Close removes the scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hands out the rewards left over from an episode that has ended.</summary>
public sealed class SecretMenuExpiredModal : Component
{
    [Authored] internal Animator m_Animator;
    [Authored] internal AsyncImageLAF m_RewardImage;
    [Authored] internal ButtonAdv m_CloseButton;

    private EpisodeCurrencyMeterNode[] m_ClaimedMilestones = [];
    private RewardForClient? m_ParticipationReward;
    private ItemQuantity[] m_ParticipationRewards = [];
    private ItemQuantity[] m_ExpiredRewards = [];
    /// <summary>
    /// True from Populate until the first close. It blocks the back button, registered in Started,
    /// before the answer is in, and keeps a second press from starting the windows again.
    /// </summary>
    private bool m_ReadyToShowCollectedItems;

    public void Populate(GetDashboardCollectedRewardsResponse answer)
    {
        m_Animator.Play("ExpiredModalIntro");
        (m_ClaimedMilestones, m_ParticipationReward) = (answer.milestones, answer.participationRewardDefinition);
        (m_ParticipationRewards, m_ExpiredRewards) = (answer.participationRewards, answer.rewards);
        m_ReadyToShowCollectedItems = true;
        // The picture is that of the first item in the participation reward; without one, null is
        // passed.
        m_RewardImage.SetSpriteAsync(m_ParticipationReward?.contents.FirstOrDefault()?.GetItemQuantity().GetLargeIcon());
        GameObjectUtils.LazySetActive(m_CloseButton, true);
        DashboardManager.Instance.MarkSecretMenuExpiredModalShown();
    }

    public void OnCloseButtonPressed()
    {
        if (!m_ReadyToShowCollectedItems)
            return;
        m_ReadyToShowCollectedItems = false;
        var reason = StringManager.Instance.GetString("SecretMenu:Name");
        // A reward of exactly one item has its own window, which takes the nested reward;
        // otherwise a general one is used.
        if (m_ParticipationReward is null)
            Close();
        else if (m_ParticipationReward is { contents: [var item] })
            SceneUtils.DisplayPigOrRewardsModal(item.nestedReward, m_ParticipationRewards, ShowMilestones, reason: reason);
        else
            SceneUtils.DisplayRewardsModal(m_ParticipationRewards, _ => ShowMilestones(), reason: reason);
    }

    protected override void Started() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, false);

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);

    private void ShowMilestones()
    {
        if (m_ClaimedMilestones.Length == 0)
            Close();
        else
            DelayedCallbackExecutor.Instance.Add(
                () => SecretMenuMultiCollectModal.Open(m_ClaimedMilestones, m_ExpiredRewards, Close), 0.25f);
    }

    private void Close()
    {
        // Close also runs as a callback of other windows, when this one may already be gone.
        if (this != null)
            SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }
}
