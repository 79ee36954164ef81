/*
 * Builds the window that shows up to six items of a package, with its name, timer, sale banner,
 * effect text and buy button. Make creates the parts with sample texts and stores most of them in
 * the fields of BundleInfoModal. AddItems then adds six tiles and one animator state per item
 * count, and each state sets the window's size, the positions of its parts and which tiles are
 * visible.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Enlarged view of everything in a package.</summary>
internal static class BundleInfoTemplate
{
    /// <summary>
    /// Sets the number of tiles and of animator states. The tray is 680 wide, so three tiles fit in
    /// a row (2 * 200 + 150 = 550), but seven items would put four in the first row and need 750.
    /// </summary>
    private const int MostItems = 6;
    /// <summary>
    /// Way and Row are distances between the centres of tiles. Row leaves 40 between two tiles of
    /// 150, enough for a name, which ends 34 below its tile.
    /// </summary>
    private const float Tile = 150, Way = 200, Row = 190;

    /// <summary>Height that the window saves when one row is enough.</summary>
    private const float OneRowLess = 110;

    public static SceneObject Make(BundleDraft bundle, Artwork kit)
    {
        const float width = 760, height = 620;
        var root = Pane.Template("BundleInfo", kit, 1600, 1000);
        (root.Transform.AnchorMin, root.Transform.AnchorMax) = (default, Vector2.One);
        root.Transform.SizeDelta = default;
        var modal = root.Object.AddComponent<BundleInfoModal>();
        root.Dim(0.55f);
        var panel = root.Middle("Panel", width, height);
        panel.Fill("panel");
        modal.m_BundleName = panel.Title("Market hamper", Tone.Coral, 460);
        modal.m_CloseButton = panel.CloseButton();

        var tray = panel.Tray(new Rect(40, 76, width - 80, 410));
        var sale = panel.Tag("tag-coral", 120, 60);
        modal.m_SaleBannerText = sale.Write("Only today", TextStyle.On(Tone.Coral, 22));
        modal.m_SaleBanner = sale.Object;
        var timer = panel.Part("Timer", new Rect(width - 260, 40, 220, 36));
        timer.Picture("icon-clock", 20, 18, 0.8f);
        timer.Label("5h 10m", TextStyle.Number.Left with { Size = 22 }, new Rect(44, 0, 170, 36));
        modal.m_Timer = timer.Object.AddComponent<StoreTimer>();

        var buy = panel.HoneyButton("15", new Rect(width / 2 - 150, 508, 300, 76));
        (buy.SceneObject.Name, modal.m_PurchaseButton) = ("Buy", buy);
        modal.m_PriceDisplay = buy.SceneObject.AddComponent<PriceDisplay>();
        modal.m_PriceDisplay.m_PriceLabel = buy.SceneObject.FindBelow<Label>(withInactive: true)!;
        var effect = panel.Part("Effect", new Rect(60, 304, width - 120, 68));
        modal.m_EffectLabel = effect.Label("Nell walks faster.", TextStyle.Body, new Rect(0, 0, width - 120, 68));
        AddItems(modal, panel, tray, buy.SceneObject, effect.Object, bundle);
        return root.Object;
    }

    /// <summary>Up to three items form one row, in a lower window; more form two.</summary>
    private static void AddItems(
        BundleInfoModal modal, Pane panel, Pane tray, SceneObject buy, SceneObject effect, BundleDraft bundle)
    {
        var tiles = new SceneObject[MostItems];
        for (var i = 0; i < MostItems; i++)
        {
            // Tiles start in the centre of the tray, and the places in the clips below are counted
            // from there.
            var tile = tray.RewardTile(new Rect((tray.Size.X - Tile) / 2, (tray.Size.Y - Tile) / 2, Tile, Tile));
            tile.Behaviour.m_NameLabel = tile.Label(
                "Energy", TextStyle.Caption.Centred with { Size = 20 }, new Rect(-20, Tile + 6, Tile + 40, 28));
            (tile.Object.Name, tiles[i]) = ($"Item {i + 1}", tile.Object);
        }
        modal.m_Items = [.. tiles.Select(static tile => tile.GetComponent<ItemDisplay>()!)];
        modal.m_ItemCountAnimator = panel.Object.AddComponent<Animator>();
        var layouts = new AnimatorData();
        for (var count = 1; count <= MostItems; count++)
        {
            var missing = count > 3 ? 0 : OneRowLess;
            // Each clip sets the same properties, even those that stay as drawn, so that no state
            // depends on the one before. With one to three items the panel shrinks from 620 to 510
            // and the tray from 410 to 300.
            var clip = new ClipDraft(panel.Object)
                .Set(panel.Transform, t => t.SizeDelta, (0, (panel.Size - new Vector2(0, missing)) * Pane.Unit))
                .Set(tray.Transform, t => t.SizeDelta, (0, (tray.Size - new Vector2(0, missing)) * Pane.Unit))
                .Move(tray.Object, (0, new Vector2(0, missing / 2 * Pane.Unit)))
                .Move(buy, (0, new Vector2(0, missing * Pane.Unit)))
                // Below the names, which a single item does not show.
                .Move(effect, (0, new Vector2(0, count > 1 ? -14 * Pane.Unit : 0)));
            // The first row gets the odd item: five become 3 + 2, four become 2 + 2.
            var inFirst = count > 3 ? (count + 1) / 2 : count;
            var scale = count switch { 1 => 1.3f, 2 or 3 => 1.1f, _ => 1 };
            for (var i = 0; i < MostItems; i++)
            {
                var (row, column) = (i / inFirst, i % inFirst);
                var inRow = row == 0 ? inFirst : count - inFirst;
                // Centres each row on its own. Five items have x = -200, 0, 200 at y = 109, then
                // -100, 100 at y = -81. Two items, scaled by 1.1, stand at -110 and 110.
                var place = new Vector2(
                    (column - (inRow - 1) / 2f) * Way * scale, count > 3 ? (0.5f - row) * Row + 14 : missing / 2 + (count > 1 ? 24 : 28));
                clip.Move(tiles[i], (0, place * Pane.Unit)).Scale(tiles[i], (0, scale))
                    .Set(tiles[i], t => t.IsActive, (0, i < count));
            }
            layouts.AddState($"BundleItems_{count}", clip.Finish());
        }
        modal.m_ItemCountAnimator.Data = bundle.Add("Motion/BundleInfo", layouts);
    }
}
