/*
 * Shows a reward's icon and, in a scroll list inside the cell, its consolidated contents. SetInfo
 * unfolds the reward into m_ItemQuanityList and then gives the list its count.
 * BindRewardBundleItem fills a row from the same field by index, so the field has to be replaced
 * before the count is set.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward with a row of its contents.</summary>
public sealed class CharacterLevelUpRewardInfoCell : WrappedScrollRectListItem
{
    [Authored] internal AsyncImageLAF rewardBundleIconImage;

    private List<ItemQuantity> m_ItemQuanityList = [];

    public void SetInfo(RewardForClient reward)
    {
        Transform.LocalScale = Vector3.One;
        rewardBundleIconImage.SetSpriteAsync(reward.GetIcon("selected"));
        m_ItemQuanityList = ItemQuantity.ConsolidateItemQuantities(
            Unfold(reward).Where(IsKnown).Select(static item => item.GetItemQuantity()));
        var list = SceneObject.FindBelow<WrappedScrollRect>(withInactive: true);
        if (list == null)
            return;
        list.Initialize(BindRewardBundleItem);
        list.SetDataCount(m_ItemQuanityList.Count);
    }

    public void BindRewardBundleItem(WrappedScrollRectListItem listItem, int index)
    {
        var display = listItem.SceneObject.FindBelow<ItemDisplay>(withInactive: true);
        if (display != null)
            display.Populate(m_ItemQuanityList[index]);
    }

    /// <summary>
    /// Nested rewards are resolved into a new list, so the count reflects the contents.
    /// CharacterLevelRewardsList uses it to select rewards with more than one item.
    /// </summary>
    internal static List<RewardItemForClient> Unfold(RewardForClient reward)
    {
        var items = new List<RewardItemForClient>();
        RewardManager.ResolveNestedRewardItems(reward, items);
        return items;
    }

    /// <summary>
    /// An item that is still a LootTable after unfolding has no contents to show, so it is logged
    /// and left out.
    /// </summary>
    private static bool IsKnown(RewardItemForClient item)
    {
        if (item.type != AwardableItemType.LootTable)
            return true;
        DebugUtils.LogError("Encountered LootTable reward item with no nestedReward.", maxRepetitions: 1);
        return false;
    }
}
