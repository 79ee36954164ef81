using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A badge with what a star pays: a picture and a number.</summary>
internal static class EventLevelNodeReward
{
    /// <param name="reward">None hides the badge.</param>
    public static void Show(SceneObject? badge, RewardForClient? reward)
    {
        GameObjectUtils.LazySetActive(badge, reward is not null);
        if (badge == null || reward is null)
            return;
        var (image, amount) = (badge.FindBelow<AsyncImageLAF>(withInactive: true), badge.FindBelow<Label>(withInactive: true));
        if (image != null)
            image.SetSpriteAsync(reward.GetIcon("default") ?? reward.GetFirstItemIcon("large"));
        if (amount != null)
            amount.Text = StringManager.Instance.GetString(
                "EventLevelSelectModal:RewardAmount", [$"{reward.contents.FirstOrDefault()?.quantity ?? 1}"]);
    }
}
