/*
 * Builds three pop-up windows of the cooking store: the odds of a box, one supply, and one
 * station. Add runs one method for each window. Every method gets its window component and panel
 * from Make, draws on the panel, and hands parts it has drawn to fields of the window. Fixed texts
 * go through Pane.Localize with a key, while the other texts are reached through those fields. The
 * methods share only the constructor arguments, so none depends on another having run.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows that explain the store: odds of surprise boxes, dishes, and supplies.</summary>
internal sealed class KitchenStoreWindows(ContentBuild build, BundleDraft bundle)
{
    public void Add()
    {
        AddOdds();
        AddSupply();
        AddStation();
    }

    private void AddOdds()
    {
        // Width and height also size the banner, which keeps 30 pixels free at either side and 34
        // at the bottom: 136 + (506 - 170) = 472.
        const float width = 900, height = 506, tile = 140;
        var (modal, panel) = Make<CookStoreOddsInfoModal>(ScenePaths.kCookStoreOddsInfoModal, width, height);
        var banner = panel.Part("Banner", new Rect(30, 136, width - 60, height - 170));
        modal.m_BannerImg = banner.Fill("sheet");
        (modal.m_BannerImgColor_Supplies, modal.m_BannerImgColor_Stations) = (Palette.Mint.WithAlpha(0.5f), Palette.Sky.WithAlpha(0.5f));
        modal.m_ModalTitle = panel.Title("Food box", Tone.Honey, 460);
        modal.m_ModalMessage =
            panel.Label("One of these gets better.", TextStyle.Body, new Rect(50, 50, width - 100, 78));
        // Inset by 12 at the sides and 14 at top and bottom, which leaves 816 by 308 for the odds.
        modal.m_UpgradesContainer = banner.Part("Odds", new Rect(12, 14, banner.Size.X - 24, banner.Size.Y - 28)).Transform;
        // One entry is built as a pattern for the window. Its pivot and both anchors share one
        // corner, so its position is an offset from that corner and its size does not stretch with
        // the parent.
        var chance = panel.Part("Chance", new Rect(0, 0, 162, 152));
        (chance.Transform.Pivot, chance.Transform.AnchorMin, chance.Transform.AnchorMax) =
            (new Vector2(0, 1), new Vector2(0, 1), new Vector2(0, 1));
        // The pattern is switched off at the end of the method, so it does not show up among the
        // odds itself.
        var display = chance.Object.AddComponent<CookStoreOddsInfoDisplay>();
        chance.Part("Tile", new Rect(11, 4, tile, 142)).Fill("tile");
        (display.m_RootRect, display.m_Icon) = (chance.Transform, chance.LatePicture(new Rect(32, 12, tile - 42, 84)));
        display.m_OddsLabel = chance.Label("12.5%", TextStyle.Number, new Rect(11, 98, tile, 38));
        (modal.m_OddsInfoDisplayPrefab, chance.Object.IsActive) = (chance.Object, false);
    }

    private void AddSupply()
    {
        var (modal, panel) = Make<CookingStoreSupplyInfoModal>(ScenePaths.kCookingStoreSupplyInfoModal, 540, 480);
        modal.m_SupplyName = panel.Title("Fried fish", Tone.Teal, 420);
        panel.Column();
        modal.m_SupplyIcon = panel.Showpiece(300, 230);
        modal.m_SupplyLevel = panel.Paragraph("Level 1", TextStyle.Headline);
        Pane.Localize(panel.Paragraph("Guests pay", TextStyle.Body), "cooking-store-info-modal:pays");
        var value = panel.Slot("Value", 170, 56);
        value.Fill("chip");
        value.Picture("icon-dollar", 34, 28, 1.1f);
        modal.m_SupplyValue = value.Label("10", TextStyle.Headline, new Rect(62, 0, 94, 56));
    }

    private void AddStation()
    {
        // Four rows of 76 make the station part 304 high. The picture takes the left 300 of the
        // 784 inside, and the rows get the other 484.
        const float width = 880, inside = width - 96, picture = 300, row = 76, icon = 96;
        var (modal, panel) = Make<CookingStoreStationInfoModal>(ScenePaths.kCookingStoreStationInfoModal, width, 500);
        modal.m_ModalRootContainer = panel.Transform;
        modal.m_SupplyListModalOffset = 0;
        modal.m_StationName = panel.Title("Pan", Tone.Teal, 440);
        panel.Column();

        var station = panel.Slot("Station", inside, 4 * row);
        // Light, icon and level share the centre x = 140: -20 + 320 / 2, 25 + 230 / 2 and 0 + 280
        // / 2. Move them together.
        station.Light(new Rect(-20, -10, picture + 20, 270));
        modal.m_StationIcon = station.LatePicture(new Rect(25, 10, 230, 230));
        modal.m_StationLevel = station.Label("Level 1", TextStyle.Headline, new Rect(0, 246, picture - 20, 50));
        modal.m_CookTime = AddStat("cooks", "icon-clock", 0);
        modal.m_BurnTime = AddStat("burns", "icon-burn", 1);
        modal.m_Capacity = AddStat("holds", "icon-cloche", 2);
        modal.m_NumTaps = AddStat("needs", "icon-next", 3);

        var made = panel.Slot("Makes", inside, icon + 28).Tray(new Rect(0, 0, inside, icon + 28));
        // The root is the parent of what Tray returns, so it covers the tray as well as the line
        // inside it.
        modal.m_SupplyListRoot = made.Object.Parent!;
        var all = made.Layer("Line");
        all.Line(gap: 28);
        Pane.Localize(all.Write("Dishes", TextStyle.Number), "cooking-store-info-modal:makes");
        var content = all.Part("Content", new Rect(0, 0, inside, icon));
        var line = content.Object.AddComponent<RowLayout>();
        line.Spacing = 14 * Pane.Unit;
        modal.m_SupplyListContentRoot = content.Object;
        var tile = content.Part("Tile", new Rect(0, 0, icon, icon));
        // The row layout asks its children for a preferred size, so the tile states its own 96 by
        // 96 here.
        tile.Object.AddComponent<LayoutInputs>().Preferred = tile.Transform.SizeDelta;
        tile.Fill("tile");
        tile.LatePicture(new Rect(10, 8, icon - 20, icon - 20));
        var inactive = tile.Layer("InactiveDisplay");
        inactive.Picture("icon-lock", icon - 14, 16, 0.6f);
        modal.m_SupplyListIconPrefab = tile.Object;

        // Adds one row of the table. The name serves twice, as name of the object and as end of
        // the text key, so "burns" needs the text "cooking-store-info-modal:burns". The index sets
        // the height: row 3 starts at 4 + 3 * 76 = 232 and ends at 296, within the 304 of the
        // station part.
        CookingStoreStationInfoModal.Stat AddStat(string name, string icon, int index)
        {
            var line = station.Row(new Rect(picture, 4 + index * row, inside - picture, 64));
            line.Object.Name = name;
            line.Picture(icon, 36, 32, 1.1f);
            Pane.Localize(
                line.Label("Takes", TextStyle.Body.Left, new Rect(70, 0, 180, 64)), $"cooking-store-info-modal:{name}");
            return new()
            {
                m_Root = line.Transform,
                m_Amount = line.Label("4", TextStyle.Headline.Right, new Rect(250, 0, 70, 64)),
                m_Unit = line.Label("seconds", TextStyle.Number.Left, new Rect(330, 0, line.Size.X - 344, 64)),
            };
        }
    }

    private (TModal Modal, Pane Panel) Make<TModal>(AssetPath path, float width, float height)
        where TModal : PlainWindow, new() => CookEventWindows.Make<TModal>(build, bundle, path, width, height);
}
