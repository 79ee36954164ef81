/*
 * Fills the badge with a reward's first icon and, for a single item, its amount.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the reward for answering.</summary>
public sealed class SurveyRewardBadge : Component
{
    [Authored] internal Label m_RewardCountText = null!;
    [Authored] internal AsyncImageLAF m_RewardImage = null!;

    public void Populate(RewardForClient reward)
    {
        // An item without a duration text shows its quantity; several items show no number.
        m_RewardCountText.Text = reward.contents is [var only]
            ? only.GetItemQuantity().GetDurationText() ?? StringUtils.FormatNumber(only.quantity)
            : "";
        m_RewardImage.SetSpriteAsync(reward.GetFirstItemIcon("default"));
    }
}
