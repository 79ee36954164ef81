/*
 * Ties a row of priority offers to the manager's own state and callbacks for it, and centres the
 * row when the stalls leave room on the screen. SetSlotsMargin must run before the stalls move the
 * slot offset, because CentreSlots takes the row's width from how far the offset has moved since
 * then. Centring happens at the end of opening, just before the manager hears of it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Short row of priority offers. Closes when the last one is gone.</summary>
public sealed class POStore : AGlobalStore
{
    /// <summary>Position of the first stall.</summary>
    private float m_InitialSlotOffset;

    /// <summary>
    /// Zero until the first opening, then kept for later ones.
    /// </summary>
    private Vector2 m_ScreenSize;

    public override bool IsICStore() => false;

    public override bool IsPOStore() => true;

    public override GlobalStoreManager.StoreState GetStoreState() => Manager.POStoreState;

    public override void StartClosingStore() => Manager.POStoreStartClosing();

    public override void DoneClosingStore() => Manager.POStoreDoneClosing();

    public override void DoneOpeningStore()
    {
        if (m_ScreenSize == default)
            m_ScreenSize = ((CanvasTransform)Transform).Rect.Size;
        CentreSlots(m_ScreenSize.X);
        Manager.POStoreDoneOpening();
    }

    public override void PoppedStore() { }

    public override void OnAllSlotsRemovedFromStore() => OnCloseButton();

    public override void SetSlotsMargin()
    {
        base.SetSlotsMargin();
        m_InitialSlotOffset = m_SlotOffset;
    }

    protected override void Created()
    {
        base.Created();
        UpdateCloseButtonVisibility(false);
    }

    /// <summary>Centres stalls that do not fill the screen.</summary>
    private void CentreSlots(float width)
    {
        if (m_ScrollAreaContents.Rect.Width > width)
            return;
        if (m_ShopScrollRect != null)
            (m_ShopScrollRect.MovesHorizontally, m_ShopScrollRect.MovesVertically) = (false, false);
        m_ScrollAreaContents.SetSize(Axis.Horizontal, width);
        // Half the row's width is taken from the middle of the screen: with width 1000 and an
        // offset that went from 50 to 650, the first stall lands at 500 - 300 = 200.
        var x = width / 2 - (m_SlotOffset - m_InitialSlotOffset) / 2;
        foreach (var slot in m_Slots)
        {
            slot.Transform.LocalPosition = slot.Transform.LocalPosition with { X = x };
            x += slot.Width;
        }
    }
}
