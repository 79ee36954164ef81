using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One of the ten slots of the wheel, with its prize.</summary>
public sealed class GGWSlotUI : Component
{
    /// <summary>Length of the longer side in world units.</summary>
    private const float SizeOfTokens = 0.45f, SizeOfOthers = 0.6f;

    [Authored] internal SpriteRenderer m_SlotRewardImage = null!;
    [Authored] internal SpriteRenderer m_SlotBG = null!;
    [Authored] internal SpriteRenderer m_SlotHighlighter = null!;
    [Authored] internal SpriteRenderer m_SlotRewardBG;
    [Authored] internal WorldLabel m_QuantityText = null!;

    /// <summary>In the middle of the slot's edge. The winning slot's stud stops at the pointer.</summary>
    [Authored] internal Transform studTransform = null!;

    private GGWSlot? m_Slot;

    /// <summary>Layer that ignores pointer input. The wheel finds the colliders itself.</summary>
    public static LayerMask Layers { get; } = LayerMask.Of("Ignore Raycast");

    /// <summary>Position on the wheel, from 1.</summary>
    public int slotNum { get; private set; }

    internal static AssetInfo? GetIcon(GGWSlot slot)
    {
        var reward = GGWUtils.GetGGWRewardOfId(slot.ggwRewardId);
        return reward?.reward?.GetLargeIcon() ?? GGWUtils.GetFirstItem(reward)?.GetLargeIcon();
    }

    /// <param name="slotBGImage">Null keeps the current picture.</param>
    public void Populate(GGWSlot slot, Sprite? slotBGImage, Sprite? slotRewardBg)
    {
        (m_Slot, slotNum) = (slot, slot.slotNo);
        if (slotBGImage != null)
            m_SlotBG.Sprite = slotBGImage;
        m_SlotRewardBG.Sprite = slotRewardBg;
        var item = GGWUtils.GetFirstItem(GGWUtils.GetGGWRewardOfId(slot.ggwRewardId));
        var quantity = item is null ? "" : item.GetDurationText() ?? StringUtils.FormatNumber(item.quantity);
        m_QuantityText.Text = slot.rewardTier?.tier is GGWRewardTierEnum.Jackpot && item?.quantity == 1 ? "" : quantity;
        if (item is null || GetIcon(slot) is not { } icon)
            return;
        var size = item.type == AwardableItemType.RewardPool ? SizeOfTokens : SizeOfOthers;
        IconUtils.LoadSpriteAsync(icon, picture =>
        {
            if (picture != null && m_Slot == slot && Live.Exists(this))
                ShowReward(picture, size);
        });
    }

    public void OnPointerClick()
    {
        if (m_Slot is null || GGWUtils.GetGGWRewardOfId(m_Slot.ggwRewardId) is not { } reward)
            return;
        var isToken = GGWUtils.GetFirstItem(reward)?.type == AwardableItemType.RewardPool;
        GGWSlotInfoModal.Open(reward, m_SlotRewardImage.Sprite, isToken ? 1 : 1.3f);
    }

    private void ShowReward(Sprite picture, float size)
    {
        m_SlotRewardImage.Sprite = picture;
        m_SlotRewardImage.Transform.LocalScale = new Vector3(size / Math.Max(picture.Size.X, picture.Size.Y));
    }
}
