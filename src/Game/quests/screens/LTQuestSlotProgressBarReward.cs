/*
 * Shows one reward on the bar of a quest chain and explains it when tapped. The bar reuses these
 * objects, so Populate sets every part again, including the checkmark and the quantity.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class LTQuestSlotProgressBarReward : Component
{
    [Authored] internal AsyncImageLAF m_RewardIcon = null!;
    [Authored] internal Label m_Quantity = null!;
    [Authored] internal SceneObject m_CollectedCheckmark = null!;

    private bool m_IsRewardCollected;
    private int m_QuestId;

    public CanvasTransform Place => (CanvasTransform)Transform;

    /// <param name="quantity">Shown if there is more than one.</param>
    public void Populate(AssetInfo? rewardIconAsset, int quantity, bool isRewardCollected, int questId)
    {
        m_QuestId = questId;
        // Switches the parent, so whatever surrounds the number disappears with it. The label
        // therefore needs a parent.
        m_Quantity.SceneObject.Parent!.IsActive = quantity > 1;
        m_Quantity.Text = StringUtils.FormatNumber(quantity);
        m_IsRewardCollected = isRewardCollected;
        m_RewardIcon.SetSpriteAsync(rewardIconAsset);
        m_CollectedCheckmark.IsActive = isRewardCollected;
    }

    /// <summary>
    /// The quest's state is read at the moment of the tap, whereas the message depends on the
    /// collected flag from the last Populate.
    /// </summary>
    public void OnRewardIconTapped()
    {
        // The list pays for it by itself, unless that has failed.
        if (QuestManager.Instance.GetQuestById(m_QuestId).State == QuestState.ReadyToFinish)
            QuestIntroOutroController.Instance.ForgetFailures();
        else
            MessageBubbles.ShowOver(
                SceneObject,
                StringManager.Instance.GetString(m_IsRewardCollected
                    ? "LTQuests:RewardInfoPopup:CollectedMsg"
                    : "LTQuests:RewardInfoPopup:NotCollectedMsg"));
    }
}
