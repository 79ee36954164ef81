/*
 * Builds the scene "GalleryLists" from two panels and a window, and stores it in the bundle. Add
 * creates the page and one GalleryPage component, then hands that component to the helpers, which
 * wire their buttons to its CountTap and OpenWindow. The counter label and the window are assigned
 * back to the component, so it must exist before the helpers run. DishesOf turns the shared dish
 * names into sprites, for the rows here and for callers elsewhere.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Moving parts of windows: lists, and a window over others.</summary>
internal sealed class GalleryListsScene(BundleDraft bundle, Artwork art)
{
    /// <summary>
    /// Names without their "dish-" prefix, which DishesOf and AddPieces put in front. The order
    /// here is the order of the sprites and tiles.
    /// </summary>
    private static readonly string[] s_Dishes = ["soup", "fish", "cake", "coffee", "sundae", "burger", "taco", "tea"];

    public void Add()
    {
        var screen = Pane.Screen("Gallery", art);
        screen.Fill("backdrop");
        var page = screen.Middle("Page", 1600, 1000);
        var rules = page.Object.AddComponent<GalleryPage>();

        rules.m_Counter = page.CurrencyChip("icon-smile", "0", 711, 30, canAdd: false).Amount;
        AddOrders(page, rules);
        AddPieces(page, rules);
        rules.m_Window = AddWindow(screen, rules);
        // Called once the page and the window have their buttons, just before the scene is stored.
        screen.LetButtonsBeHeard();
        bundle.AddScene("GalleryLists", screen.Object);
    }

    public static Sprite[] DishesOf(Artwork kit) => [.. s_Dishes.Select(dish => kit.SpriteOf($"dish-{dish}"))];

    private void AddOrders(Pane page, GalleryPage rules)
    {
        var panel = page.Panel(new Rect(60, 130, 700, 790));
        panel.Title("Orders");
        // A row takes 110 plus a gap of 12, so the 700 high view shows five whole rows (5 x 122 =
        // 610) and part of a sixth.
        var (list, order) = panel.RecyclingList<GalleryRow>(new Rect(30, 60, 640, 700), height: 110, gap: 12);
        var row = order.Behaviour;
        order.Fill("tray");
        (row.m_Image, row.m_Pictures) = (order.Picture("dish-soup", 70, 54, 0.66f), DishesOf(art));
        row.m_Text = order.Label("Table", TextStyle.Headline.Left, new Rect(150, 0, 270, 110));
        row.m_Format = "Table {0}";
        order.HoneyButton("Serve", new Rect(430, 22, 180, 62)).Clicked.Calls(rules, r => r.CountTap);
        panel.Object.AddComponent<GalleryRows>().m_List = list;
    }

    private static void AddPieces(Pane page, GalleryPage rules)
    {
        var panel = page.Panel(new Rect(840, 130, 700, 790));
        panel.Title("Pieces", Tone.Grape);
        panel.Label(
            "A shift brings <sprite name=\"coins\"> 640 and <color=#D8453F>three hearts</color> "
            + "<sprite name=\"hearts\">. Serve <size=130%><b>quickly</b></size>, "
            + "and <sprite name=\"bolt\"> doubles it all.",
            TextStyle.Body, new Rect(50, 70, 600, 140));

        var menu = panel.Tray(new Rect(30, 240, 640, 130)).ScrollRow(new Rect(20, 16, 600, 100), gap: 20);
        // Sixteen tiles share eight dishes: i = 8 wraps round to "soup" again, with the label "9".
        // At 94 wide with gaps of 20 they need 1804, far more than the 600 in view, so the row has
        // something to scroll.
        for (var i = 0; i < 16; i++)
        {
            var tile = menu.Tile(new Rect(0, 0, 94, 94), $"dish-{s_Dishes[i % s_Dishes.Length]}", $"{i + 1}");
            tile.AsButton().Clicked.Calls(rules, r => r.CountTap);
        }

        var sound = panel.Tray(new Rect(30, 392, 640, 74));
        sound.Picture("icon-sound", 38, 39, 1.1f);
        sound.Label("Sound", TextStyle.Headline.Left, new Rect(74, 0, 300, 78));
        sound.Object.AddComponent<AudioOptionsModal>().m_SfxCheckbox = sound.Switch(510, 14);
        panel.OneOf(
            panel.Choice("English", new Rect(32, 494, 200, 56), isChecked: true),
            panel.Choice("Français", new Rect(250, 494, 200, 56)),
            panel.Choice("Deutsch", new Rect(468, 494, 200, 56)));

        panel.TealButton("Count a tap", new Rect(60, 590, 300, 62)).Clicked.Calls(rules, r => r.CountTap);
        panel.CreamButton("Einstellungen ändern", new Rect(400, 590, 240, 62)).Clicked.Calls(rules, r => r.CountTap);
        panel.GreenButton("Open a window", new Rect(150, 680, 400, 80)).Clicked.Calls(rules, r => r.OpenWindow);
    }

    /// <summary>
    /// Returns the window's object, which Add keeps in m_Window for OpenWindow. Both the cross and
    /// "Continue" call Close on the window's own behaviour, not on the page rules.
    /// </summary>
    private static SceneObject AddWindow(Pane screen, GalleryPage rules)
    {
        var panel = screen.Window("Pause", 440, 452);
        panel.Sign("icon-clock");
        panel.Label("Have a break", TextStyle.Headline, new Rect(40, 74, 360, 60));
        panel.CloseButton().Clicked.Calls(panel.Behaviour, w => w.Close);
        panel.GreenButton("Continue", new Rect(60, 171, 320, 82)).Clicked.Calls(panel.Behaviour, w => w.Close);
        panel.CreamButton("Count a tap", new Rect(100, 277, 240, 62)).Clicked.Calls(rules, r => r.CountTap);
        panel.BuyButton(Tone.Honey, "Help", "<sprite name=\"gems\"> 5", new Rect(100, 361, 240, 62));
        return panel.Behaviour.SceneObject;
    }
}
