using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Rewards for the places of an event's leaderboard.</summary>
public class LeaderboardTierInfoModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;

    // One per tier.
    [Authored] internal AsyncImageLAF?[] m_RewardImages = [];
    [Authored] internal Label?[] m_RewardValues = [];
    [Authored] internal Label?[] m_RankRanges = [];

    /// <summary>Height depends on whether there is a grand prize.</summary>
    [Authored] internal CanvasTransform m_Background;
    [Authored] internal float m_BGHeightNormal;
    [Authored] internal float m_BGHeightGrandPrize;

    [Authored] internal GrandPrizeView m_GrandPrize;

    private protected LTEventInstance? m_EventInstance { get; private set; }

    public static void Open(LTEventInstance instance) => Open(ScenePaths.kLeaderboardTierInfoModal, instance);

    public void Populate(LTEventInstance? eventInstance)
    {
        m_EventInstance = eventInstance;
        if (eventInstance is null)
        {
            DismissModal();
            return;
        }
        m_GrandPrize.Populate(eventInstance);
        m_Background.SetSize(Axis.Vertical, m_GrandPrize.HasPrize ? m_BGHeightGrandPrize : m_BGHeightNormal);
        for (var i = 0; i < Math.Min(m_RewardImages.Length, m_RewardValues.Length); i++)
            ShowReward(i, LTEventManager.GetLeaderboardTierReward(eventInstance, i + 1));
        for (var i = 0; i < m_RankRanges.Length; i++)
        {
            var label = m_RankRanges[i];
            if (label != null && LTEventManager.GetEventRewardTier(eventInstance, i + 1) is { } tier)
                label.Text = LeaderboardPrizes.GetRankRange(tier.min, tier.max);
        }
    }

    public void DismissModal()
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        m_Window.Leave();
    }

    private protected static void Open(AssetPath path, LTEventInstance instance)
    {
        SceneUtils.PushAndFill<LeaderboardTierInfoModal>(path, modal => modal.Populate(instance));
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: false);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);

    private void ShowReward(int index, RewardForClient? reward)
    {
        if (reward is null)
        {
            DebugUtils.LogError($"Got invalid reward for event leaderboard tier: {index}");
            return;
        }
        var (image, value) = (m_RewardImages[index], m_RewardValues[index]);
        if (image != null)
            image.SetSpriteAsync(LeaderboardPrizes.GetIcon(reward));
        if (value != null)
            value.Text = LeaderboardPrizes.GetAmount(reward);
    }
}
