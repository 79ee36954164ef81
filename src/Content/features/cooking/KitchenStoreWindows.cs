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
        const float width = 900, height = 500, tile = 128;
        var (modal, panel) = Make<CookStoreOddsInfoModal>(ScenePaths.kCookStoreOddsInfoModal, width, height);
        var banner = panel.Part("Banner", new Rect(30, 40, width - 60, 110));
        modal.m_BannerImg = banner.Fill("sheet");
        (modal.m_BannerImgColor_Supplies, modal.m_BannerImgColor_Stations) = (Palette.Mint.WithAlpha(0.75f), Palette.Sky.WithAlpha(0.75f));
        modal.m_ModalTitle = panel.Title("Food box", Tone.Honey, 460);
        modal.m_ModalMessage = banner.Label("One of these gets better.", TextStyle.Body, new Rect(20, 8, width - 100, 94));
        modal.m_UpgradesContainer = panel.Part("Odds", new Rect(30, 164, width - 60, height - 194)).Transform;
        var chance = panel.Part("Chance", new Rect(0, 0, 162, 152));
        (chance.Transform.Pivot, chance.Transform.AnchorMin, chance.Transform.AnchorMax) =
            (new Vector2(0, 1), new Vector2(0, 1), new Vector2(0, 1));
        var display = chance.Object.AddComponent<CookStoreOddsInfoDisplay>();
        chance.Part("Tile", new Rect(17, 0, tile, tile - 10)).Fill("tile");
        (display.m_RootRect, display.m_Icon) = (chance.Transform, chance.LatePicture(new Rect(33, 10, tile - 32, tile - 30)));
        display.m_OddsLabel = chance.Label("12.50 %", TextStyle.Caption.Centred, new Rect(0, tile - 8, 162, 34));
        (modal.m_OddsInfoDisplayPrefab, chance.Object.IsActive) = (chance.Object, false);
    }

    private void AddSupply()
    {
        const float width = 560, height = 500;
        var (modal, panel) = Make<CookingStoreSupplyInfoModal>(ScenePaths.kCookingStoreSupplyInfoModal, width, height);
        modal.m_SupplyName = panel.Title("Fried fish", Tone.Teal, 420);
        panel.Light(new Rect(130, 50, 300, 260));
        modal.m_SupplyIcon = panel.LatePicture(new Rect(190, 74, 180, 180));
        modal.m_SupplyLevel = panel.Label("Level 1", TextStyle.Headline, new Rect(60, 280, width - 120, 50));
        panel.Picture("icon-dollar", width / 2 - 50, 380, 1.2f);
        modal.m_SupplyValue = panel.Label("10", TextStyle.Headline.Left, new Rect(width / 2 - 10, 350, 160, 60));
    }

    private void AddStation()
    {
        const float width = 620, height = 450, row = 76;
        var (modal, panel) = Make<CookingStoreStationInfoModal>(ScenePaths.kCookingStoreStationInfoModal, width, height);
        modal.m_ModalRootContainer = panel.Transform;
        modal.m_SupplyListModalOffset = 130 * Pane.Unit;
        modal.m_StationName = panel.Title("Left pan", Tone.Teal, 440);
        panel.Light(new Rect(20, 70, 280, 260));
        modal.m_StationIcon = panel.LatePicture(new Rect(60, 100, 200, 200));
        modal.m_StationLevel = panel.Label("Level 1", TextStyle.Headline, new Rect(30, 330, 260, 60));
        modal.m_CookTime = AddStat("Time", "icon-clock", 0);
        modal.m_BurnTime = AddStat("Burns", "icon-bolt", 1);
        modal.m_Capacity = AddStat("Room", "icon-cloche", 2);
        modal.m_NumTaps = AddStat("Taps", "icon-next", 3);

        var list = panel.Card(new Rect(-290, 40, 270, 270));
        list.Object.Name = "Makes";
        modal.m_SupplyListRoot = list.Object;
        var content = list.Part("Content", new Rect(30, 30, 210, 210));
        content.Object.AddComponent<GridLayout>().CellSize = new Vector2(100 * Pane.Unit);
        modal.m_SupplyListContentRoot = content.Object;
        var tile = content.Part("Tile", new Rect(0, 0, 100, 100));
        tile.Object.AddComponent<LayoutInputs>().Preferred = tile.Transform.SizeDelta;
        tile.Fill("tile");
        tile.LatePicture(new Rect(12, 12, 76, 76));
        var inactive = tile.Layer("InactiveDisplay");
        inactive.Picture("icon-lock", 82, 18, 0.6f);
        modal.m_SupplyListIconPrefab = tile.Object;

        CookingStoreStationInfoModal.Stat AddStat(string name, string icon, int index)
        {
            var line = panel.Row(new Rect(300, 80 + index * row, 290, 60));
            line.Object.Name = name;
            line.Picture(icon, 34, 30);
            return new()
            {
                m_Root = line.Transform,
                m_Amount = line.Label("4", TextStyle.Number.Right, new Rect(60, 0, 80, 60)),
                m_Unit = line.Label("seconds", TextStyle.Body.Left, new Rect(150, 0, 134, 60)),
            };
        }
    }

    private (TModal Modal, Pane Panel) Make<TModal>(AssetPath path, float width, float height)
        where TModal : PlainWindow, new() => CookEventWindows.Make<TModal>(build, bundle, path, width, height);
}
