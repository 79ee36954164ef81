/*
 * Fills a pop-up scene with the first item of a reward: its name, its amount or duration, how many
 * the player owns and an image. Open pushes the scene, populates the modal in the callback and
 * posts BlockGGWSpin with true. The close button pops the scene and posts false only once the pop
 * has succeeded, so the wheel stays blocked while the modal is closing.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains what a slot of the wheel holds.</summary>
public sealed class GGWSlotInfoModal : Component
{
    /// <summary>Name of the prize.</summary>
    [Authored] internal Label m_Title = null!;
    [Authored] internal Label m_Quantity = null!;

    /// <summary>Amount that the player owns, if it can be counted.</summary>
    [Authored] internal Label m_Total = null!;
    [Authored] internal Image m_RewardImage = null!;

    /// <param name="rewardImage">Null uses the item's icon.</param>
    public static void Open(GGWReward ggwReward, Sprite? rewardImage, float scaleModifier) =>
        SceneUtils.PushAndFill<GGWSlotInfoModal>(ScenePaths.kGGWSlotInfoModal, modal =>
        {
            // A reward without a first item leaves the labels as authored, but the block below is
            // still posted.
            if (GGWUtils.GetFirstItem(ggwReward) is { } item)
                modal.Populate(item, rewardImage, scaleModifier);
            BlockGGWSpin.Post(true);
        });

    public void OnCloseButtonClicked() =>
        SceneManager.Instance.PopScene(SceneObject.Scene, onPopSceneSucceeded: static _ => BlockGGWSpin.Post(false));

    private void Populate(ItemQuantity item, Sprite? rewardImage, float scaleModifier)
    {
        m_Title.Text = StringUtils.FirstToUpper(item.GetName(displayQuantity: false));
        // A duration text takes the place of the quantity; without one, a quantity of 5 is
        // formatted from "x5".
        m_Quantity.Text = item.GetDurationText() ?? StringUtils.FormatNumbers($"x{item.quantity}");
        // Types without a count give null, which hides the label below. An owned count of 0 is not
        // null and is shown.
        int? total = item.type switch
        {
            AwardableItemType.RewardPool => GGWUtils.GetGGWTokensForType(item.refId),
            AwardableItemType.GachaWheelSpin => GGWUtils.GetGGWWheelSpinsForId(item.refId),
            _ => null,
        };
        m_Total.SceneObject.IsActive = total is not null;
        if (total is { } owned)
            m_Total.Localize("ggw:ggwslotinfomodal:youhave", [StringUtils.FormatNumber(owned)]);
        if (rewardImage != null)
            m_RewardImage.Sprite = rewardImage;
        else
            IconUtils.LoadImage(m_RewardImage, item.GetIcon());
        m_RewardImage.Transform.LocalScale = new Vector3(scaleModifier);
    }
}
