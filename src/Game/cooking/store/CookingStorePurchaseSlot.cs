/*
 * Adds buying to the store card. Both ways of tapping meet in Tap, which turns away owned items
 * and passes priced ones to the parent tab, along with whether the player has already agreed. The
 * parent's flags keep a tap from starting a purchase while another one or a refresh is running.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Store card: its price buys, and a tap elsewhere asks first.</summary>
public sealed class CookingStorePurchaseSlot : CookingStoreItemSlot
{
    [Authored] internal CookingStoreTab_PurchaseUpgrades m_ParentTab = null!;

    /// <summary>Opens the list of possible prizes.</summary>
    [Authored] internal SceneObject m_InfoButton;

    /// <summary>Button with the price. It is grey if that is too dear, but still says what is missing.</summary>
    [Authored] internal ButtonLook m_BuyLook = null!;

    private bool IsDrawn =>
        Item.type is CookingStoreItem.Type.RandomSupplyUpgrade or CookingStoreItem.Type.RandomStationUpgrade;

    public override void PopulateForItem(CookingStoreItem item)
    {
        base.PopulateForItem(item);
        m_BuyLook.m_Text!.Text = IconUtils.FormatItemQuantitiesWithInlineIconTag(item.cost ?? [], " ").TrimEnd();
        // Affects the look only. Tap does not check the balance, so a muted button still leads to
        // Buy.
        m_BuyLook.IsMuted = item.HasPrice && !PlayerDataUtils.CanAffordCost(item.cost);
        GameObjectUtils.LazySetActive(m_InfoButton, IsDrawn && item.HasPrice);
    }

    public void OnTapped() => Tap(isAgreed: false);

    /// <summary>
    /// Counts as agreement only if no cost line is worth asking about. A null cost makes the
    /// comparison null == false, which is false, so it is not agreed.
    /// </summary>
    public void OnPricePressed() => Tap(isAgreed: Item.cost?.Any(static line => PurchaseConfirmModal.IsWorthAsking(line)) == false);

    public void OnInfoButtonPressed()
    {
        // PopulateForItem shows the button for drawn items only, so getting here with another type
        // points to a setup mistake.
        if (!IsDrawn)
        {
            DebugUtils.LogError("Info button should not display for this item type!", maxRepetitions: 1);
            return;
        }
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_transition");
        CookStoreOddsInfoModal.Open(
            Item.type == CookingStoreItem.Type.RandomStationUpgrade
                ? CookStoreOddsInfoModal.Mode.StationMysteryBoxOdds
                : CookStoreOddsInfoModal.Mode.SupplyMysteryBoxOdds,
            LevelSelectionController.Instance.GetLevelSelection().path.chapterPath);
    }

    private void Tap(bool isAgreed)
    {
        if (Item.isAlreadyOwned)
        {
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_2");
            return;
        }
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_select");
        if (Item.HasPrice && !m_ParentTab.IsPurchasing && !m_ParentTab.IsRefreshing)
            m_ParentTab.Buy(this, isAgreed);
    }
}
