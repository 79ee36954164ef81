/*
 * Lays out a still sheet of window parts, stored as the scene "Gallery": two sample windows, a
 * column of buttons and a strip of bars, tabs, icons and text styles. Add creates a 1600 x 1200
 * page and passes it to each helper, which places its parts by fixed coordinates and shares no
 * state with the rest. The background comes first and the windows after it. Apart from the sound
 * hook at the end, no click is wired here: the texts and numbers are samples.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>All UI parts of windows side by side.</summary>
internal sealed class GalleryScene(BundleDraft bundle, Artwork art)
{
    private static readonly Colour s_Shade = Palette.Ink.WithAlpha(0.28f);

    /// <summary>
    /// Names without the "icon-" prefix, which AddBars adds. They are written in rows of five, just
    /// as they appear on the sheet.
    /// </summary>
    private static readonly string[] s_Icons =
    [
        "coin", "pearl", "heart", "clock", "bolt",
        "cloche", "shoe", "pot", "smile", "book",
        "cup", "bag", "cal", "gift", "lock",
    ];

    public void Add()
    {
        var screen = Pane.Screen("Gallery", art, 1600, 1200);
        screen.Fill("backdrop");
        var page = screen.Middle("Page", 1600, 1200);
        AddStripes(page);
        // Centred on 840, the middle of the reward window (600 + 480 / 2), and added before it so
        // that the window covers the centre of the glow.
        page.Glow(840, 242);
        page.Confetti(new Rect(530, 0, 610, 265), 40);
        AddLevelWindow(page);
        AddRewardWindow(page);
        AddButtons(page);
        AddBars(page);
        screen.LetButtonsBeHeard();
        bundle.AddScene("Gallery", screen.Object);
    }

    private static void AddStripes(Pane page)
    {
        const float width = 26, slope = 0.5f;
        // Longer than the page is high, because tilting shortens the reach: 1440 turned by 26.6
        // degrees still covers about 1288 of the 1200 needed.
        var length = page.Size.Y * 1.2f;
        // Starts and ends 740 outside the page. At a slope of 0.5 a stripe drifts 300 sideways
        // between the middle and the top or bottom edge, so without a margin two corners would
        // stay bare.
        for (var x = -740; x < page.Size.X + 740; x += 80)
        {
            var stripe = page.Part("Stripe", new Rect(x - width / 2, (page.Size.Y - length) / 2, width, length));
            stripe.Object.AddComponent<Image>().Colour = Palette.White.WithAlpha(0.035f);
            // The slope is sideways drift per unit of height, so its arctangent is the angle from
            // upright: 0.5 gives about 26.6 degrees. The conversion is needed as Atan returns
            // radians.
            stripe.Transform.LocalAngles = new Vector3(0, 0, -float.RadiansToDegrees(MathF.Atan(slope)));
        }
    }

    private static void AddLevelWindow(Pane page)
    {
        var window = page.Panel(new Rect(44, 60, 500, 730));
        window.Awning();
        window.Title("Level 12");
        window.CloseButton();
        window.Label("Serve 24 guests", TextStyle.Headline, new Rect(30, 112, 440, 40));

        var goals = window.Tray(new Rect(30, 166, 440, 118));
        // Each x is the centre of both the star and its label, which is why the label starts 50 to
        // the left with a width of 100. Only the first goal is shown as reached.
        foreach (var (x, goal, isReached) in new[] { (92, "800", true), (220, "1400", false), (348, "2000", false) })
        {
            goals.Star(x, 46, 30, isReached);
            goals.Label(goal, TextStyle.Caption.Centred, new Rect(x - 50, 84, 100, 24));
        }

        window.Label("On the menu", TextStyle.Caption, new Rect(34, 302, 400, 24));
        // A step of 112 is a tile of 92 plus a gap of 20. The boosts below use the same columns,
        // so change them together.
        foreach (var (i, dish) in new[] { "dish-soup", "dish-fish", "dish-cake", "dish-coffee" }.Index())
            window.Tile(new Rect(36 + i * 112, 336, 92, 92), dish);

        window.Label("Choose a boost", TextStyle.Caption, new Rect(34, 454, 400, 24));
        window.Tile(new Rect(36, 490, 92, 92), "icon-shoe", "3", TileLook.Selected);
        window.Tile(new Rect(148, 490, 92, 92), "icon-pot", "1");
        window.Tile(new Rect(260, 490, 92, 92), "icon-smile", "2");
        window.Tile(new Rect(372, 490, 92, 92), "icon-lock", look: TileLook.Locked);
        window.GreenButton("Play", new Rect(110, 616, 280, 84));
    }

    private static void AddRewardWindow(Pane page)
    {
        var window = page.Panel(new Rect(600, 222, 480, 568));
        // The side stars mirror each other about 240, the window's middle, at 128 to either side
        // and with opposite tilts. Negative heights lift all three above the window's upper edge.
        window.Star(112, -38, 56, angle: -14);
        window.Star(368, -38, 56, angle: 14);
        window.Star(240, -74, 74);
        window.Ribbon("Well done!");

        var results = new[]
        {
            ("icon-coin", "Tips", "1 860"),
            ("icon-heart", "Happy guests", "24"),
            ("icon-bolt", "Best combo", "x7"),
        };
        // Rows are 44 high and 52 apart, so they start at 130, 182 and 234 with 8 between them. A
        // fourth at 286 would run into the tiles at 310.
        foreach (var (i, (icon, name, number)) in results.Index())
        {
            var row = window.Row(new Rect(34, 130 + i * 52, 412, 44));
            row.Picture(icon, 26, 22, 0.86f);
            row.Label(name, TextStyle.Body.Left, new Rect(58, 0, 240, 45));
            row.Label(number, TextStyle.Number.Right, new Rect(290, 0, 100, 44));
        }

        window.Tile(new Rect(70, 310, 96, 96), "icon-coin", "250");
        window.Tile(new Rect(192, 310, 96, 96), "icon-pearl", "5");
        window.Tile(new Rect(314, 310, 96, 96), "dish-sundae", "new", TileLook.Selected);
        window.HoneyButton("Again", new Rect(37, 467, 150, 70));
        window.GreenButton("Next", new Rect(222, 463, 220, 78));
    }

    private static void AddButtons(Pane page)
    {
        var sheet = page.Shade(new Rect(1128, 36, 436, 754), s_Shade);
        Name(sheet, "buttons", 24, 28);
        sheet.GreenButton("Play", new Rect(28, 49, 180, 62));
        sheet.HoneyButton("Again", new Rect(228, 49, 180, 62));
        sheet.TealButton("Map", new Rect(28, 135, 180, 62));
        sheet.CreamButton("Later", new Rect(228, 135, 180, 62));
        sheet.HoneyButton("Locked", new Rect(28, 221, 180, 62)).IsInteractable = false;
        sheet.CoralButton("Quit", new Rect(228, 221, 180, 62));

        Name(sheet, "pressed, with icon", 24, 310);
        // Nothing can be pressed in a still picture, so the pressed look is set by hand.
        HoldDown(sheet.GreenButton("Play", new Rect(28, 327, 180, 62)));
        sheet.GreenButton("<sprite name=\"coins\"> 250", new Rect(228, 327, 180, 62));

        Name(sheet, "round buttons", 24, 420);
        sheet.RoundButton(Tone.Coral, "icon-close", 58, 478);
        sheet.RoundButton(Tone.Teal, "icon-pause", 138, 478);
        sheet.RoundButton(Tone.Cream, "icon-gear", 218, 478);
        sheet.RoundButton(Tone.Honey, "icon-book", 298, 478, badge: "2");
        sheet.RoundButton(Tone.Grape, "icon-gift", 378, 478, badge: "!");

        Name(sheet, "currency chips", 24, 550);
        sheet.CurrencyChip("icon-coin", "4 250", 34, 572);
        sheet.CurrencyChip("icon-pearl", "36", 238, 572, 170);

        Name(sheet, "stars", 24, 648);
        sheet.Star(60, 700, 30, false);
        sheet.Star(134, 700, 30);
        sheet.Star(220, 698, 38);
        sheet.Stars(304, 704, 2);
    }

    private static void AddBars(Pane page)
    {
        var sheet = page.Shade(new Rect(36, 832, 1528, 336), s_Shade);
        Name(sheet, "progress", 26, 28);
        // The last argument is the filled share, from 0 to 1: 0.62 fills 62 percent.
        sheet.ProgressBar(Tone.Green, new Rect(26, 80, 420, 32), 0.62f);
        sheet.ProgressBar(Tone.Honey, new Rect(26, 152, 420, 32), 0.34f);
        sheet.ProgressBar(Tone.Coral, new Rect(26, 224, 420, 32), 0.9f);

        Name(sheet, "tabs", 504, 28);
        var card = sheet.Card(new Rect(504, 96, 480, 200));
        card.Tabs("Food", "Decor", "Staff");
        card.Tile(new Rect(19, 47, 94, 94), "dish-burger", "12");
        card.Tile(new Rect(135, 47, 94, 94), "dish-taco", look: TileLook.Selected);
        card.Tile(new Rect(251, 47, 94, 94), "dish-tea", look: TileLook.Owned);
        card.Tile(new Rect(367, 47, 94, 94), "icon-lock", look: TileLook.Locked);

        Name(sheet, "icons", 1034, 28);
        // Five to a row: the remainder gives the column, the whole-number division the row. "pot"
        // at index 7 lands in column 2 of row 1, at (1182, 134).
        foreach (var (i, icon) in s_Icons.Index())
            sheet.Picture($"icon-{icon}", 1070 + i % 5 * 56, 74 + i / 5 * 60);

        Name(sheet, "type", 1350, 28);
        // Here y is the middle of a line, so each 40 high label starts 20 above it. The sizes in
        // the texts are typed by hand: "Number" and "Smallest" take theirs from the style, so a
        // change there must be repeated here.
        foreach (var (text, style, y) in new[]
        {
            ("Title 44", TextStyle.Headline with { Size = 44 }, 65),
            ("Button 32", TextStyle.Headline with { Size = 32 }, 107),
            ("Number 26", TextStyle.Number, 141),
            ("Body text 22", TextStyle.Body with { Size = 22 }, 170),
            ("Smallest 18", TextStyle.Small, 198),
        })
            sheet.Label(text, style.In(Palette.White).Left, new Rect(1350, y - 20, 170, 40));

        Name(sheet, "hint", 1034, 262);
        sheet.Hint("Guests like a quick coffee.", new Rect(1074, 252, 430, 66));
    }

    /// <summary>
    /// Lowers the button's face by its full depth and then switches its ButtonLook off, so that the
    /// component can't move the face back. Works only on buttons that carry a ButtonLook, as the
    /// lookup isn't checked for null.
    /// </summary>
    private static void HoldDown(Button button)
    {
        var look = button.SceneObject.GetComponent<ButtonLook>()!;
        // Minus is down here, unlike in the page rectangles, where y grows downwards.
        look.m_Face.AnchoredPosition = new Vector2(0, -look.m_Depth);
        look.IsEnabled = false;
    }

    /// <summary>
    /// Writes a small heading centred on the given height: a middle of 28 puts the 24 high label
    /// between 16 and 40. That lets headings line up with parts placed by their centre.
    /// </summary>
    private static void Name(Pane sheet, string text, float x, float middle) =>
        sheet.Label(text, TextStyle.Small.In(Palette.Mint), new Rect(x, middle - 12, 300, 24));
}
