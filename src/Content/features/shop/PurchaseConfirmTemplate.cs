/*
 * Builds the window that asks the player to confirm a purchase. Make connects the title, details,
 * price and scrolling row of contents to PurchaseConfirmModal, and its buttons to that modal's
 * methods. The row starts without tiles; the modal gets an inactive tile from AddTile as the
 * pattern for them.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Confirmation of a purchase, with its contents and price.</summary>
internal static class PurchaseConfirmTemplate
{
    public static SceneObject Make(Artwork kit)
    {
        const float width = 620, height = 570, side = 40;
        var root = Pane.Template("PurchaseConfirm", kit, 1600, 1000);
        (root.Transform.AnchorMin, root.Transform.AnchorMax) = (default, Vector2.One);
        root.Transform.SizeDelta = default;
        var modal = root.Object.AddComponent<PurchaseConfirmModal>();
        var panel = root.Window("Window", width, height);
        modal.m_Modal = panel.Behaviour;
        modal.m_TitleLabel = panel.Title("Buy this?", Tone.Teal, 460);
        // Closing the window takes the same path as the cancel button below.
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCancelButtonPressed);

        var tray = panel.Tray(new Rect(side, 70, width - 2 * side, 190));
        // Of the 500 in width, three tiles of 146 with gaps of 24 take 486, so a fourth makes the
        // row scroll.
        var row = tray.ScrollRow(new Rect(20, 22, tray.Size.X - 40, 146), gap: 24);
        (modal.m_ContentScrollRect, modal.m_ItemContent) = (row.Behaviour, row.Object);
        // A short row is centred.
        row.Object.AddComponent<LayoutInputs>().Minimum = row.Transform.SizeDelta;
        // Works together with the minimum above, which keeps the row from shrinking to its tiles
        // and so leaves space to centre them in.
        row.Object.GetComponent<RowLayout>()!.ChildAlignment = new Vector2(0.5f);
        // The pattern belongs to the tray and not to the row, where it would be among the items.
        modal.m_ItemDisplayPrefab = AddTile(tray, 146);
        modal.m_ItemDisplayPrefab.IsActive = false;

        modal.m_DetailsLabel = panel.Label("Lucky cat", TextStyle.Headline with { Size = 26 }, new Rect(side, 266, width - 2 * side, 88));
        var (buy, price) = panel.BuyButton(Tone.Honey, "Buy", "15", new Rect(110, 364, width - 220, 80));
        Pane.Localize(buy, "PurchaseConfirmModal:Buy");
        buy.onTapped.Calls(modal, m => m.OnBuyButtonPressed);
        modal.m_PriceDisplay = buy.SceneObject.AddComponent<PriceDisplay>();
        modal.m_PriceDisplay.m_PriceLabel = price;
        var cancel = panel.CreamButton("Cancel", new Rect(180, 468, width - 360, 62));
        Pane.Localize(cancel, "PurchaseConfirmModal:Cancel");
        cancel.onTapped.Calls(modal, m => m.OnCancelButtonPressed);
        return root.Object;
    }

    /// <summary>Adds a tile, which the row positions.</summary>
    public static SceneObject AddTile(Pane row, float size)
    {
        var tile = row.RewardTile(new Rect(0, 0, size, size), 20);
        // The row's layout decides the place, so the tile has to state the size it wants.
        tile.Object.AddComponent<LayoutInputs>().Preferred = tile.Transform.SizeDelta;
        return tile.Object;
    }
}
