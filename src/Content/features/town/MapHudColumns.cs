using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Two columns of buttons that appear when they are needed, and a row for the rest of them beside the dock. A feature with
/// a button there sets its definition: see the rows of "freshStartPlacements" in hud.json.
/// </summary>
internal sealed partial class MapHudColumns(ContentBuild build, Pane screen)
{
    public const float Width = 126, Pitch = 140, Radius = 34;

    /// <summary>Distance of the button's centre and of the remaining time from the upper edge.</summary>
    public const float Middle = 42, TimeTop = 110;

    private const float Top = 112;

    /// <summary>Number of visible buttons in each column.</summary>
    private const int Seen = 4;

    public LeftHudContentMgr Left { get; private set; } = null!;

    public RightHudContentMgr Right { get; private set; } = null!;

    /// <param name="dock">Row of the other buttons at the lower edge.</param>
    public void AddAll(Pane dock)
    {
        var link = MakeLinkButton();
        var left = AddColumn("Left", 0);
        Left = left.SceneObject.AddComponent<LeftHudContentMgr>();
        (Left.m_HudItemContainer, Left.m_DeepLinkButtonDefaultPrefab, Left.m_Room) = (left, link, Seen);
        var right = AddColumn("Right", 1);
        Right = right.SceneObject.AddComponent<RightHudContentMgr>();
        (Right.m_HudItemContainer, Right.m_DeepLinkButtonDefaultPrefab) = (right, link);
        Right.m_HudItemDef_StorePackageButton = new PlacementHudItemDef
        {
            ViewPrefab = MakeOfferButton(), Name = "store_package", PlacementName = "hud_store_package_default",
        };
        Left.m_Rest = Right.m_Rest = AddRest(dock);
        AddEpisode();
        AddEvents();
        AddVip();
        AddGifts();
    }

    /// <summary>Adds the row for buttons that are shown with the rest of the dock, so that the columns stay as they are.</summary>
    private HudItemContainer AddRest(Pane dock)
    {
        const int most = 8;
        var row = screen.Part("Rest", new Rect(0, 0, most * Width, Pitch));
        row.Hang(Vector2.Zero, Vector2.Zero);
        row.Transform.Pivot = Vector2.Zero;
        row.FadeWhenCovered(staysBelowRewards: true).m_MakesRoomForCard = true;
        var plate = row.Part("Plate", new Rect(0, 0, Width, ShopButton.Height));
        (plate.Transform.Pivot, plate.Transform.AnchoredPosition) = (new Vector2(0, 1), Vector2.Zero);
        plate.Fill("hud-plate");
        plate.Object.AddComponent<SignCover>();
        var buttons = row.Layer("Buttons");
        var container = row.Object.AddComponent<HudItemContainer>();
        (container.m_LayoutAxis, container.m_ContentRect) = (HudLayoutAxis.X, buttons.Transform);
        container.m_ItemSortMode = HudItemSortMode.Ascending;
        var behind = row.Object.AddComponent<HudStripPlate>();
        (behind.m_Container, behind.m_Plate) = (container, plate.Transform);

        const float dockTop = MapHudScreen.DockBottom + ShopButton.Height, gap = 8;
        var place = row.Object.AddComponent<HudRowPlace>();
        (place.m_Dock, place.m_Row) = (dock.Transform, container);
        place.m_Above = new Vector2(MapHudScreen.DockLeft, dockTop + gap) * Pane.Unit;
        place.m_Gap = gap * Pane.Unit;
        place.m_HeightBeside = (dockTop - Pitch) * Pane.Unit;
        place.m_KeptFree = MapPlayButton.Reach * Pane.Unit;
        return container;
    }

    /// <param name="side">0 for the left edge, 1 for the right one.</param>
    public HudItemContainer AddColumn(string name, int side)
    {
        const float height = Seen * Pitch;
        var column = screen.Part(name, new Rect(0, 0, Width, height + 100));
        column.Hang(
            new Vector2(side, 1), new Vector2((side == 0 ? 1 : -1) * (Width / 2 + 4), Top + (height + 100) / 2));
        column.FadeWhenCovered(staysBelowRewards: true);
        var plate = column.Part("Plate", new Rect(2, 0, Width - 4, Pitch));
        (plate.Transform.Pivot, plate.Transform.AnchoredPosition) =
            (new Vector2(0.5f, 1), new Vector2(Width / 2, 0) * Pane.Unit);
        plate.Fill("hud-plate");
        plate.Object.AddComponent<SignCover>();

        var (content, view) = column.MakeView<ScrollView>("Buttons", new Rect(0, 0, Width, height), isRow: false);
        view.Viewport = (CanvasTransform)view.SceneObject.Transform;
        // The column ends with a whole button.
        view.Fade = 0;
        var container = column.Object.AddComponent<HudItemContainer>();
        (container.m_LayoutAxis, container.m_LayoutType) = (HudLayoutAxis.Y, HudLayoutType.Scrollable);
        (container.m_ItemSortMode, container.m_ScrollableLayoutDir) =
            (HudItemSortMode.Ascending, HudScrollableLayoutDir.MaxToMin);
        (container.m_ContentRect, container.m_ScrollRect) = (content.Transform, view);
        container.m_MaxItemOutOfBoundsPercent = 0.8f;
        var behind = column.Object.AddComponent<HudStripPlate>();
        (behind.m_Container, behind.m_Plate) = (container, plate.Transform);

        var scroller = view.SceneObject.AddComponent<MapHudAutoScroller>();
        (scroller.m_ScrollRect, scroller.m_ItemContainer) = (view, container);
        // A single arrow is centred.
        var arrows = column.Part("Arrows", new Rect(0, height + 10, Width, 48));
        arrows.Line(gap: 6);
        arrows.Object.GetComponent<RowLayout>()!.ControlsWidth = false;
        var up = arrows.RoundButton(Tone.Cream, "icon-up", 0, 0, 21);
        up.onTapped.Calls(scroller, s => s.ScrollToNextPage);
        var down = arrows.RoundButton(Tone.Cream, "icon-down", 0, 0, 21);
        down.onTapped.Calls(scroller, s => s.ScrollToPrevPage);
        (scroller.m_NextPageButton, scroller.m_PrevPageButton) = (up.SceneObject, down.SceneObject);
        return container;
    }

    private SceneObject MakeLinkButton()
    {
        var (item, view, icon, _) = MakeButton<Hud_DeepLinkButton>("HudLinkButton", v => v.OnTapped);
        (view.m_IconImage, view.m_TimeLeftLabel) = (icon, AddTime(item));
        // Each link brings its own name.
        view.m_NameLabel = AddName(item);
        return Add(item);
    }

    private HudItemView MakeOfferButton()
    {
        var (item, view, icon, usual) =
            MakeButton<RightHud_StorePackageButton>("HudOfferButton", v => v.OnTapped);
        (view.m_CustomIcon, view.m_DefaultIcon, view.m_ExpirationTimeLabel) = (icon, usual, AddTimeInRow(item));
        Store(item);
        return view;
    }

    /// <returns>Usual is shown when there is no icon.</returns>
    private (Pane Item, T View, AsyncImageLAF Icon, SceneObject Usual) MakeButton<T>(string name, Func<T, Action>? tapped)
        where T : HudItemView, new()
    {
        const float size = 54;
        var item = Pane.Template(name, build.Kit, Width, Pitch).HoverHint($"Hint:{name}");
        var view = item.Object.AddComponent<T>();
        view.m_RootRect = item.Transform;
        item.Object.AddComponent<MapHudItemOutOfBoundsEffect>().m_FadeCanvasGroup =
            item.Object.AddComponent<CanvasGroup>();
        var button = item.RoundButton(ShopButton.Tone, "icon-gift", Width / 2, Middle, Radius);
        if (tapped is not null)
            button.onTapped.Calls(view, tapped);
        var face = button.SceneObject.FindChild("Face")!;
        var usual = face.FindChild("icon-gift")!;
        usual.IsActive = false;
        var place = item.Part("Icon", new Rect(Radius - size / 2, Radius - size / 2, size, size));
        place.Object.SetParent(face, keepWorld: false);
        var image = place.Layer("Image").Object.AddComponent<Image>();
        (image.KeepsAspect, image.TakesRays) = (true, false);
        var icon = place.Object.AddComponent<AsyncImageLAF>();
        (icon.m_NewImageSlot, icon.m_SizeImagesToNativeOnLoad) = (image, false);
        return (item, view, icon, usual);
    }

    /// <summary>Adds the name below the button.</summary>
    private static Label AddName(Pane item) => item.AddName(
        item.Object.FindBelow<ButtonAdv>(withInactive: true)!, "", TextStyle.Number with { Size = 21 },
        new Rect(10, 85, Width - 20, 26));

    /// <summary>Sparkles for a button with a waiting reward.</summary>
    private SceneObject AddSparks(Pane item)
    {
        var sparks = item.Point("Sparks", Width / 2, Middle - 4).With(build.Art("town"));
        var near = sparks.Picture("sparkle-2", 0, -22, 0.8f).SceneObject;
        var far = sparks.Picture("sparkle-4", 0, 18, 0.8f).SceneObject;
        var twinkle = new ClipDraft(sparks.Object)
            .Fade(near, (0, 0), (500, 1), (1000, 0), (5000, 0)).Fade(far, (0, 0), (1000, 0), (1500, 1), (2000, 0), (5000, 0));
        sparks.Object.AddComponent<Animator>().Data = build.Bundle(ScenePaths.kMap.bundle!).Add(
            $"{item.Object.Name}_sparks", new AnimatorData().AddState("Twinkle", twinkle.Finish(), loops: true));
        return sparks.Object;
    }

    /// <summary>Adds the remaining time below the name.</summary>
    private static Label AddTime(Pane item) => AddTime(item, new Vector2(Width / 2, -TimeTop));

    /// <summary>Adds the remaining time above the name, because the row beside the dock ends at the screen's edge.</summary>
    private static Label AddTimeInRow(Pane item) => AddTime(item, new Vector2(Width / 2, -60));

    /// <param name="top">Middle of its upper edge.</param>
    public static Label AddTime(Pane item, Vector2 top)
    {
        var label = item.Pill("3d 9h", 0, 0);
        var pill = (CanvasTransform)label.SceneObject.Parent!.Transform;
        (pill.Pivot, pill.AnchoredPosition) = (new Vector2(0.5f, 1), top * Pane.Unit);
        return label;
    }

    /// <summary>Stores a finished button under its name, which is also that of the text on it.</summary>
    private SceneObject Store(Pane item)
    {
        Pane.Localize(AddName(item), $"Map:{item.Object.Name}");
        return Add(item);
    }

    private SceneObject Add(Pane item) => build.Bundle(ScenePaths.kMap.bundle!).Add(item.Object.Name, item.Object);
}
