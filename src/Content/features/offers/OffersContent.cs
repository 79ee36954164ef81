/*
 * Builds the scene that shows a package and the layouts that fill it. The scene itself is just a
 * dimmed screen with an empty parent of the window's size, and IAPModalInstantiator is told about
 * that parent. HamperLayout and ChestLayout are templates in a separate bundle. Both start from
 * MakeLayout, which adds title, picture, badge, prices and buttons on the left and at the bottom,
 * and then put their own tray on the right.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window for one package at a time, and layouts for the contents of packages.</summary>
internal sealed class OffersContent() : FeatureContent("offers")
{
    /// <summary>
    /// Size of both the parent in the scene and the layouts, so that a layout fits its parent
    /// exactly.
    /// </summary>
    private const float Width = 1000, Height = 640;

    public override void Add(ContentBuild build)
    {
        AddScene(build);
        new StoreSampleScene(build).Add();
        var layouts = build.Bundle("bundle_iap_modal");
        layouts.Add("HamperLayout", MakeHamper(build));
        layouts.Add("ChestLayout", MakeChest(build));
    }

    private static void AddScene(ContentBuild build)
    {
        var screen = Pane.Screen(ScenePaths.kIAPModal.name!, build.Kit);
        var modal = screen.Object.AddComponent<IAPModalInstantiator>();
        screen.Dim(0.6f);
        modal.m_ModalParent = screen.Middle("Window", Width, Height).Object;
        build.Bundle(ScenePaths.kIAPModal.bundle!).AddScene(screen.Object.Name, screen.Object);
    }

    private static SceneObject MakeHamper(ContentBuild build)
    {
        var (panel, modal) = MakeLayout<IAPModal_ChaseItems>("HamperLayout", Tone.Coral, build);
        modal.m_ChaseItemTypes = [AwardableItemType.Currency];
        panel.Tray(new Rect(470, 80, 490, 356));
        // The tray spans 80 to 436. The upper row takes 83 to 273 and the lower one 266 to 434, so
        // they overlap by 7.
        var chased = new Rect(470, 83, 490, 190);
        // One group of tiles for each count, all in the same rectangle, so that any number of
        // items gets an arrangement made for it. The modal has a separate field for each count.
        modal.m_1Chase_Items = AddGroup(1, chased, 150);
        modal.m_2Chase_Items = AddGroup(2, chased, 150);
        modal.m_3Chase_Items = AddGroup(3, chased, 150);
        modal.m_4Chase_Items = AddGroup(4, chased, 150);
        modal.m_5Chase_Items = AddGroup(5, chased, 150);
        modal.m_6Chase_Items = AddGroup(6, chased, 150);
        var others = new Rect(470, 266, 490, 168);
        modal.m_1Misc_Items = AddGroup(1, others, 130);
        modal.m_2Misc_Items = AddGroup(2, others, 130);
        modal.m_3Misc_Items = AddGroup(3, others, 130);
        // From four tiles on they are 110 instead of 130 in size, as the row is no wider than
        // before.
        modal.m_4Misc_Items = AddGroup(4, others, 110);
        modal.m_5Misc_Items = AddGroup(5, others, 110);
        modal.m_6Misc_Items = AddGroup(6, others, 110);
        modal.m_7Misc_Items = AddGroup(7, others, 110);
        modal.m_8Misc_Items = AddGroup(8, others, 110);
        modal.m_9Misc_Items = AddGroup(9, others, 110);
        return panel.Object;

        // AddGroup(3, chased, 150) makes a part called "3 items" with three tiles. The lower row
        // uses the same names again, so a group is told apart by its field and not by its name.
        SceneObject[] AddGroup(int count, Rect place, float size) =>
            new BundleLayouts(build.Kit).AddTiles(panel.Part($"{count} items", place), count, size);
    }

    private static SceneObject MakeChest(ContentBuild build)
    {
        // The modal needs nothing beyond what MakeLayout has set, so it is dropped here.
        var (panel, _) = MakeLayout<IAPModal_Gacha>("ChestLayout", Tone.Grape, build);
        var tray = panel.Tray(new Rect(480, 110, 470, 300));
        // The boxes stand at 95, 235 and 375. The second is thus in the middle of the tray, which
        // is 470 wide.
        for (var i = 0; i < 3; i++)
            tray.With(build.Art("chests/boxes")).Picture($"icon_mystery_box_0{i + 1}", 95 + i * 140, 116, 1.3f);
        Pane.Localize(
            tray.Label("?", TextStyle.Headline, new Rect(20, 200, 430, 80)), "IAPModal:Surprises");
        return panel.Object;
    }

    /// <summary>
    /// Makes the frame that both layouts share. The type parameter decides which kind of modal sits
    /// on it, and the caller gets that type back, so it can fill the additional fields without a
    /// cast.
    /// </summary>
    private static (Pane Panel, TModal Modal) MakeLayout<TModal>(string name, Tone tone, ContentBuild build)
        where TModal : IAPModal, new()
    {
        var panel = Pane.Template(name, build.Kit, Width, Height);
        var modal = panel.Object.AddComponent<TModal>();
        panel.Fill("panel");
        modal.m_TitleLabel = panel.Title("Market hamper", tone, 520);
        // Closing by hand takes the same way as the end of the offer's time.
        panel.CloseButton().onTapped.Calls(modal, m => m.TimerExpired);
        var shop = build.Art("shop");
        panel.With(shop).Picture("shop-rays-gold", 250, 260, 1.5f);
        // The goods drawn here are the image that the modal may replace.
        modal.m_ReplaceableImages = [PackTemplates.AddGoods(panel, new Rect(110, 110, 280, 280)).GetComponent<Image>()!];
        modal.m_DescLabel = panel.Label("…", TextStyle.Body, new Rect(50, 420, 400, 80));
        panel.RoundButton(Tone.Teal, "icon-info", 420, 110, 26).onTapped.Calls(modal, m => m.OnInfoButtonPressed);
        modal.m_Timer = panel.Timer(new Rect(110, 540, 320, 44), "GlobalStore:EndsIn");

        var badge = panel.With(shop).Part("Badge", new Rect(44, 50, 130, 130));
        badge.Fill("shop-seal");
        badge.Transform.LocalAngles = new Vector3(0, 0, 8);
        modal.m_BadgeLabel = badge.Label("40% more", TextStyle.On(Tone.Coral, 26), new Rect(15, 18, 100, 94));

        var price = panel.Part("Price", new Rect(490, 446, 460, 50));
        // Without a rectangle of its own, unlike the two labels that follow. The old price, at 90
        // to 200, and the sale price, at 250 to 460, stand side by side in the same part, so this
        // single price is an alternative to the pair.
        modal.m_PriceLabel = price.Label("15", TextStyle.Number with { Size = 34 });
        modal.m_OrigPriceLabel = price.Label(
            "21", TextStyle.Number.In(Palette.Plum) with { Size = 32 }, new Rect(90, 0, 110, 50));
        modal.m_SalePriceLabel = price.Label(
            "15", TextStyle.Number.Left with { Size = 36 }, new Rect(250, 0, 210, 50));
        // Strikes out the old price. The line is 106 long, just short of the label's width of 110.
        StallTemplates.Cross(modal.m_OrigPriceLabel, 106);
        var button = panel.HoneyButton("To the shop", new Rect(550, 520, 340, 80));
        Pane.Localize(button, "IAPModal:ToShop");
        button.onTapped.Calls(modal, m => m.OnShopButtonPressed);
        return (panel, modal);
    }
}
