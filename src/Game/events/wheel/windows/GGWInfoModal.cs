/*
 * Pushes the info scene that belongs to the wheel's type and fills it: the embedded offer gets the
 * wheel, and the list gets one chance per slot.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Prizes of a wheel and their probabilities.</summary>
public sealed class GGWInfoModal : Component
{
    [Authored] internal GGWPurchaseSpinOrPlay m_PurchaseSpinOrPlay = null!;
    [Authored] internal ChanceList m_Chances = null!;

    public static void Open(GGWheel wheel) => SceneUtils.PushAndFill<GGWInfoModal>(
        GGWUtils.GetGGWInfoModalSceneForType(wheel.ggwType), modal => modal.Populate(wheel));

    public void OnClosePressed() => SceneManager.Instance.PopScene(SceneObject.Scene);

    private void Populate(GGWheel wheel)
    {
        m_PurchaseSpinOrPlay.UpdateUI(wheel);
        m_Chances.Show(wheel.ggwSlots.Select(static slot =>
        {
            var item = GGWUtils.GetFirstItem(GGWUtils.GetGGWRewardOfId(slot.ggwRewardId));
            // A slotWeight of 25 becomes 0.25. A slot without an item keeps its row, with an empty
            // name.
            return new Chance(item?.GetName(displayQuantity: true) ?? "", item?.GetIcon(), slot.slotWeight / 100f);
        }));
    }
}
