using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward for the first win of a VIP level.</summary>
internal static class VIPRewardView
{
    /// <summary>Hidden once it is collected.</summary>
    /// <param name="holder">Parent of a picture and a label.</param>
    /// <param name="levelId">Index in the session.</param>
    public static void Show(SceneObject? holder, int levelId)
    {
        if (holder == null)
            return;
        var reward = VIPUtils.CollectedRewardForLevel(levelId) ? null : VIPUtils.GetRewardForLevel(levelId);
        holder.IsActive = reward is not null;
        if (reward is null)
            return;
        var (image, label) = (
            holder.FindBelow<AsyncImageLAF>(withInactive: true), holder.FindBelow<Label>(withInactive: true));
        if (image != null)
            image.SetSpriteAsync(LeaderboardPrizes.GetIcon(reward));
        if (label != null && reward.contents is [var first, ..])
            label.Text = first.GetItemQuantity().GetDurationText()
                ?? StringManager.Instance.GetString("VIPLevelIntro:RewardAmount", first.quantity);
    }
}
