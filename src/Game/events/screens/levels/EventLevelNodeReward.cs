using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Badge with the reward of a star: a picture and a number.</summary>
internal static class EventLevelNodeReward
{
    /// <param name="reward">Null hides the badge.</param>
    /// <param name="namesUse">Whether there is room to say that a building is for the town.</param>
    public static void Show(SceneObject? badge, RewardForClient? reward, bool namesUse = false)
    {
        GameObjectUtils.LazySetActive(badge, reward is not null);
        if (badge == null || reward is null)
            return;
        var (image, amount) = (badge.FindBelow<AsyncImageLAF>(withInactive: true), badge.FindBelow<Label>(withInactive: true));
        if (image != null)
            image.SetSpriteAsync(reward.GetIcon("default") ?? reward.GetFirstItemIcon("large"));
        var prize = reward.contents.FirstOrDefault()?.GetItemQuantity();
        if (amount != null)
        {
            var isForTown = namesUse && prize is { type: AwardableItemType.MapItem };
            if (isForTown)
                amount.Localize("EventLevelSelectModal:ForTown");
            else
                amount.Localize("EventLevelSelectModal:RewardAmount", prize?.quantity ?? 1);
            // There is only one of each building and suit.
            amount.IsEnabled =
                isForTown || prize is not { type: AwardableItemType.MapItem or AwardableItemType.CharacterSkin };
            if (amount.SceneObject.Parent is var plate && plate != null && plate != badge)
                plate.IsActive = amount.IsEnabled;
        }
        if (badge.FindBelow<ItemInfoButton>(withInactive: true) is var info && info != null)
            info.SetPrize(prize);
    }
}
