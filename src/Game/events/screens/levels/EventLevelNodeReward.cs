using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Badge with the reward of a star: a picture and a number.</summary>
internal static class EventLevelNodeReward
{
    /// <param name="reward">Null hides the badge.</param>
    public static void Show(SceneObject? badge, RewardForClient? reward)
    {
        GameObjectUtils.LazySetActive(badge, reward is not null);
        if (badge == null || reward is null)
            return;
        var (image, amount) = (badge.FindBelow<AsyncImageLAF>(withInactive: true), badge.FindBelow<Label>(withInactive: true));
        if (image != null)
            image.SetSpriteAsync(reward.GetIcon("default") ?? reward.GetFirstItemIcon("large"));
        if (amount != null)
            amount.Localize("EventLevelSelectModal:RewardAmount", reward.contents.FirstOrDefault()?.quantity ?? 1);
    }
}
