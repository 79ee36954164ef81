/*
 * Builds the three store scenes from common steps. Make creates the screen, paints the quay, lets
 * the caller add people, and then adds the store component and its scrolling row. The caller may
 * add signs before Finish supplies the currency bar and the common store elements and puts the
 * scene into the bundle that its path names. Positions are in design units and are multiplied by
 * Pane.Unit where a transform or store field is set directly.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The quay with its row of stalls.</summary>
internal sealed class ShopScenes(ShopContent shop, ContentBuild build, Artwork art)
{
    /// <summary>
    /// The row begins 146 units below the top of the screen. Height is the design height on which
    /// the quay, the scenery and the people are laid out.
    /// </summary>
    private const float RowTop = 146, Height = 1000;

    /// <summary>
    /// Four usual stalls with their overhangs take 4 * (400 + 22) = 1688 units. With the left
    /// margin of 20 from Make this comes to 1708, within the width of 1760.
    /// </summary>
    public void Add()
    {
        // Four stalls fit into the narrowest screen.
        var (screen, store) = Make<GlobalStore>(ScenePaths.kGlobalStore, width: 1760);
        AddSign(screen, new Rect(24, 20, 360, 64), "GlobalStore:Title");
        Finish(ScenePaths.kGlobalStore, screen, store);

        var (lacking, icStore) = Make<ICStore>(ScenePaths.kInsufficientCurrencyStore, AddPassers);
        AddLack(lacking, icStore);
        Finish(ScenePaths.kInsufficientCurrencyStore, lacking, icStore);

        var (best, poStore) = Make<POStore>(ScenePaths.kPriorityOfferStore, AddPassers);
        Finish(ScenePaths.kPriorityOfferStore, best, poStore, hasCloseButton: false);
    }

    /// <param name="addPeople">Adds people behind the stalls.</param>
    private (Pane Screen, TStore Store) Make<TStore>(AssetPath path, Action<Pane>? addPeople = null, float width = 1600)
        where TStore : AGlobalStore, new()
    {
        var screen = Pane.Screen(path.name!, build.Kit, width);
        // The quay comes first, then the people, then the row, so that people stand in front of
        // the scenery and behind the stalls.
        AddQuay(screen.With(art));
        addPeople?.Invoke(screen);
        var store = screen.Object.AddComponent<TStore>();
        (store.m_LeftMargin, store.m_SlotSpacing) = (20 * Pane.Unit, 0);
        AddRow(screen, store);
        return (screen, store);
    }

    /// <summary>Two guests beside the few stalls in the middle.</summary>
    private void AddPassers(Pane screen)
    {
        var people = screen.Middle("People", 1600, Height);
        // Hung from the bottom middle like the scenery in AddQuay, so the figures keep their place
        // on the quay when the screen is higher.
        people.Hang(new Vector2(0.5f, 0), new Vector2(0, -Height / 2));
        Add("Finn", 330, build.Get<FinnContent>(), 1.6f);
        Add("Pia", 1270, build.Get<PiaContent>(), -1.6f);

        void Add(string name, float x, GuestContent who, float scale)
        {
            var figure = people.Point(name, x, 900, Math.Abs(scale)).Object.AddComponent<SkeletonGraphic>();
            (figure.Data, figure.TakesRays) = (who.Skeleton, false);
            who.Dress(figure.SceneObject);
            (figure.StartingAnimation, figure.StartingLoop) = (TalkMovements.Listen, true);
            // The sign of the scale sets only the direction: -1.6 becomes x = -1.6 and y = 1.6,
            // which mirrors the figure and keeps it upright.
            figure.Transform.LocalScale = new Vector3(scale, Math.Abs(scale), 1);
        }
    }

    /// <param name="hasCloseButton">False when its offers have their own close buttons.</param>
    private void Finish(AssetPath path, Pane screen, AGlobalStore store, bool hasCloseButton = true)
    {
        var top = screen.Part("Top", new Rect(0, 0, 900, 100));
        // The offset is half the size of the part, 900 by 100, which brings its corner into the
        // upper right corner of the screen.
        top.Hang(Vector2.One, new Vector2(-450, 50));
        var bar = new CurrencyBar(
            top, [StaticCurrencyHud.Energy, StaticCurrencyHud.Coins, StaticCurrencyHud.Gems], offersRefill: true,
            isEnergyOrdinary: true);
        if (hasCloseButton)
            bar.AddCloseButton();
        store.m_CurrencyHud = bar.Hud;
        // Passes on templates that ShopContent.Add assigns before it runs these scenes. In a
        // different order the store would receive null.
        shop.AddCommonElements(screen, store);
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }

    private static void AddRow(Pane screen, AGlobalStore store)
    {
        var row = screen.Layer("Stalls");
        row.Transform.OffsetMax = new Vector2(0, -RowTop * Pane.Unit);
        row.Object.AddComponent<TouchArea>();
        var content = row.Part("Content", new Rect(0, 0, screen.Size.X, 770));
        content.Transform.Pivot = new Vector2(0, 1);
        (content.Transform.AnchorMin, content.Transform.AnchorMax) = (Vector2.Zero, Vector2.Zero);
        // The content hangs by its upper left corner, 1000 - 146 = 854 units above the bottom of
        // the row. On a higher screen the stalls thus stay down on the quay instead of rising with
        // the top edge.
        content.Transform.AnchoredPosition = new Vector2(0, (Height - RowTop) * Pane.Unit);
        var view = row.Object.AddComponent<GlobalStoreScrollRect>();
        (view.Content, view.MovesHorizontally, view.MovesVertically) = (content.Transform, true, false);
        (view.m_GlobalStore, view.WheelStep) = (store, StallLook.Usual * Pane.Unit);
        store.m_ScrollAreaContents = content.Transform;
    }

    /// <summary>Says what is missing, and what for.</summary>
    private void AddLack(Pane screen, ICStore store)
    {
        AddSign(screen, new Rect(24, 20, 420, 64), "GlobalStore:NotEnough");
        var note = screen.Part("Lack", new Rect(456, 20, 290, 66));
        note.Fill("chip");
        store.m_IconHolder = note.Part("Thing", new Rect(8, 3, 60, 60)).Object;
        store.m_IC_Icon = store.m_IconHolder.AddComponent<Image>();
        (store.m_IC_Icon.KeepsAspect, store.m_IC_Icon.TakesRays) = (true, false);
        // Overlaps the lower right corner of the large icon, which covers 8 to 68 across and 3 to
        // 63 down.
        store.m_IC_MiniIcon = note.Part("Kind", new Rect(46, 36, 28, 28)).Object.AddComponent<Image>();
        (store.m_IC_MiniIcon.KeepsAspect, store.m_IC_MiniIcon.TakesRays) = (true, false);
        store.m_IC_ItemQuantityText = note.Label(
            "x30", TextStyle.Count with { Size = 20, Contour = Palette.Ink }, new Rect(4, 40, 72, 24));
        store.m_HeaderLabel = note.Label("100", TextStyle.Number, new Rect(72, 2, 206, 62));
    }

    private static void AddSign(Pane screen, Rect place, string id)
    {
        var sign = screen.Part("Sign", place);
        sign.MoveSkip(0, 73);
        sign.Fill("plate-teal");
        Pane.Localize(
            sign.Label(id, TextStyle.TitleOn(Tone.Teal, 40), new Rect(20, 0, place.Width - 40, place.Height)), id);
    }

    private static void AddQuay(Pane screen)
    {
        // Higher screens show more sky.
        screen.Layer("Sky").Object.AddComponent<Image>().Colour = Colour.Parse("#7ACDEC");
        var quay = screen.Layer("Quay");
        quay.Transform.AnchorMax = new Vector2(1, 0);
        quay.Transform.SizeDelta = new Vector2(0, Height * Pane.Unit);
        // Raised by half its height, so that the lower edge meets the bottom of the screen while
        // the anchors stretch it across the full width.
        quay.Transform.AnchoredPosition = new Vector2(0, Height / 2 * Pane.Unit);
        quay.Fill("quay");
        var scenery = screen.Middle("Scenery", 2000, Height);
        scenery.Hang(new Vector2(0.5f, 0), new Vector2(0, -Height / 2));
        foreach (var (x, y, size) in new[] { (800, 66, 0.7f), (1490, 190, 0.7f), (260, 160, 0.6f), (1800, 90, 0.5f) })
            scenery.Picture("quay-cloud", x, y, size);
        foreach (var x in new[] { 400, 1600 })
            scenery.Picture("quay-hill", x, 330);
        for (var i = 0; i < 10; i++)
        {
            // Posts stand at 60 to 1968, and a wave follows 100 units after each.
            scenery.Picture("quay-post", 60 + i * 212, 948);
            scenery.Picture("quay-wave", 160 + i * 212, 978, 0.9f);
        }
        for (var x = 200; x <= 1800; x += 800)
            scenery.Picture("bunting", x, 96);
        scenery.Picture("quay-ring", 448, 944);
    }
}
