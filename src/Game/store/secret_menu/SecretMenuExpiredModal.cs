using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hands out the rewards left over from an episode that has ended.</summary>
public sealed class SecretMenuExpiredModal : Component
{
    [Authored] internal Animator m_Animator;
    [Authored] internal AsyncImageLAF m_RewardImage;
    [Authored] internal ButtonAdv m_CloseButton;

    private RewardForClient? m_ParticipationReward;
    private ItemQuantity[] m_Rewards = [];
    private bool m_ReadyToShowCollectedItems;

    public void Populate(GetDashboardCollectedRewardsResponse answer)
    {
        m_Animator.Play("ExpiredModalIntro");
        m_ParticipationReward = answer.participationRewardDefinition;
        m_Rewards = [.. answer.participationRewards, .. answer.rewards];
        m_ReadyToShowCollectedItems = true;
        m_RewardImage.SetSpriteAsync(m_ParticipationReward?.contents.FirstOrDefault()?.GetItemQuantity().GetLargeIcon());
        GameObjectUtils.LazySetActive(m_CloseButton, true);
        DashboardManager.Instance.MarkSecretMenuExpiredModalShown();
    }

    /// <summary>Shows all rewards in one window.</summary>
    public void OnCloseButtonPressed()
    {
        if (!m_ReadyToShowCollectedItems)
            return;
        m_ReadyToShowCollectedItems = false;
        SceneUtils.DisplayPigOrRewardsModal(
            m_ParticipationReward is { contents: [var item] } ? item.nestedReward : null, m_Rewards, Close,
            reason: StringManager.Instance.GetString("SecretMenu:Name"));
    }

    protected override void Started() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, false);

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);

    private void Close()
    {
        if (this != null)
            SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }
}
