using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class LTQuestSlotProgressBarReward : Component
{
    [Authored] internal AsyncImageLAF m_RewardIcon = null!;
    [Authored] internal SceneObject m_CollectedCheckmark = null!;

    private bool m_IsRewardCollected;

    public CanvasTransform Place => (CanvasTransform)Transform;

    public void Populate(AssetInfo? rewardIconAsset, bool isRewardCollected)
    {
        m_IsRewardCollected = isRewardCollected;
        m_RewardIcon.SetSpriteAsync(rewardIconAsset);
        m_CollectedCheckmark.IsActive = isRewardCollected;
    }

    public void OnRewardIconTapped() => MessageBubbles.ShowOver(
        SceneObject,
        StringManager.Instance.GetString(
            m_IsRewardCollected ? "LTQuests:RewardInfoPopup:CollectedMsg" : "LTQuests:RewardInfoPopup:NotCollectedMsg"));
}
