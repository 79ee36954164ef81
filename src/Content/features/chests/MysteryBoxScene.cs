/*
 * Builds the screen on which a box is opened: two backgrounds, the chest with its light, the place
 * for an item, the summary, hints and templates. Add makes the parts from back to front and stores
 * them in the modal's fields. What the clips fade lies in the All layer, in groups whose names
 * MakeMotion looks up, so the motion is made after them. Templates, the burst, the tap layer and
 * the button to buy again lie outside All and are not faded with it.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>A chest on a jetty, with room for its contents.</summary>
internal sealed partial class MysteryBoxScene(BundleDraft bundle, Artwork kit, Artwork art)
{
    /// <summary>Ground below the chest, from the centre of the screen.</summary>
    private const float Floor = 280;

    /// <summary>Centre of a single item, and the middle of the light behind it.</summary>
    private const float Prize = -195, Light = -312;

    /// <summary>
    /// The prize size is shared by the item templates and the summary line, so that copies fit
    /// there. ChestSize scales both the figure and the distance of its badge.
    /// </summary>
    private const float PrizeWidth = 256, PrizeHeight = 300, ChestSize = 1.3f;

    /// <summary>Colours behind the name of an item, by quality.</summary>
    private static readonly Colour[] s_Qualities =
        [Palette.Ink, Palette.Ink, Tone.Grape.Contour, Tone.Honey.Contour, Tone.Teal.Contour];

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kMysteryBoxModal.name!, kit);
        var modal = screen.Object.AddComponent<MysteryBoxModal>();
        var all = screen.Layer("All");
        // Lets the outro clips fade everything in this layer at once.
        all.Object.AddComponent<CanvasGroup>();
        modal.m_Background_Red = AddJetty(all, "Red", isNight: false);
        modal.m_Background_Blue = AddJetty(all, "Blue", isNight: true);
        // Both backgrounds are always built; the one at dusk is visible until the active states
        // are swapped.
        modal.m_Background_Blue.IsActive = false;

        // Comes before the chest, because later children are drawn on top and the light belongs
        // behind it.
        modal.m_MysteryBoxLightAnimController = AddPlayer(
            Group(all, "Light", Light), new ChestClips(art).DrawLights(), ChestClips.LightArea, "light");
        var chest = Group(all, "Chest", Floor);
        // Has its own CanvasGroup because the intro keeps the shadow hidden until the chest has
        // nearly landed, while the chest is already visible.
        chest.With(art).Picture("cove-shadow", 2, -2).SceneObject.AddComponent<CanvasGroup>();
        modal.m_MysteryBoxAnimController = AddPlayer(
            chest.Point("Figure", 2, 2, ChestSize), new ChestClips(art).DrawChests(), ChestClips.ChestArea, "chests");
        AddCount(modal, chest);
        modal.m_MysteryBoxItemTransform = Group(all, "Prize", Prize).Object;
        AddInfo(modal, all);
        AddSummary(modal, all);
        AddHint(all, "Open", "MysteryBoxModal:TapToOpen", 420);
        AddHint(all, "Leave", "MysteryBoxModal:TapToLeave", 460);

        // Made on the screen and not in All, so no clip changes the templates. The two for
        // upgrades differ in name alone.
        modal.m_MysteryBoxItemPrefab_Regular = AddItem(screen, "Item", isUpgrade: false);
        modal.m_MysteryBoxItemPrefab_SupplyUpgrade = AddItem(screen, "Better dish", isUpgrade: true);
        modal.m_MysteryBoxItemPrefab_StationUpgrade = AddItem(screen, "Better machine", isUpgrade: true);
        var burst = screen.Middle("Burst", ChestClips.LightArea.Width, ChestClips.LightArea.Height);
        // The controller that AddPlayer returns is not needed here, as the modal gets the whole
        // burst object. It stays switched off until it is wanted.
        AddPlayer(burst, new ChestClips(art).DrawBursts(), ChestClips.LightArea, "bursts");
        (modal.m_MysteryBoxItemEffect, burst.Object.IsActive) = (burst.Object, false);
        // Select also passes the index, so the order of s_Qualities decides which material belongs
        // to which quality: entry 2 becomes quality_text_2 with the grape contour.
        modal.m_QualityTextMaterial = [.. s_Qualities.Select(MakeTextMaterial)];

        modal.m_Animator = screen.Object.AddComponent<Animator>();
        // Must follow every group above, since MakeMotion looks them up by name while it builds
        // the clips.
        modal.m_Animator.Data = bundle.Add("mystery_box_motion", MakeMotion(all.Object, modal));
        // Covers the whole screen and so has to come after All, but before the button to buy
        // again, which could not be tapped below it.
        screen.Layer("Tap").AsButton().onTapped.Calls(modal, m => m.OnClicked);
        AddBuyAgain(modal, screen);
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    /// <summary>Extends beyond the picture, for screens with another aspect ratio.</summary>
    private SceneObject AddJetty(Pane all, string name, bool isNight)
    {
        const float horizon = 560, boards = 790;
        var jetty = all.Layer(name).With(art);
        jetty.Fill(isNight ? "cove-night" : "cove-dusk");
        var scenery = jetty.Middle("Scenery", 1600, 1000);
        if (isNight)
            scenery.Picture("cove-stars", 800, 150);
        // The sun stands in the middle, right on the horizon; the moon is high up at the right.
        scenery.Picture(isNight ? "cove-moon" : "cove-sun", isNight ? 1500 : 800, isNight ? 130 : horizon);
        // The scenery is 1600 wide, so the hills at -140 and 1760 are centred outside it and fill
        // wider screens.
        foreach (var x in new[] { -140, 330, 1290, 1760 })
            scenery.Picture("cove-hill", x, horizon);
        foreach (var x in new[] { 60, 800, 1500 })
            scenery.Picture("cove-glints", x, horizon + 36);
        // A side of -1 mirrors the lamp, so the two at the right face the two at the left.
        foreach (var (x, side) in new[] { (-320, 1), (60, 1), (1560, -1), (1920, -1) })
            scenery.Picture("cove-lamp", x, boards - 30).Transform.LocalScale = new Vector3(side, 1, 1);
        scenery.Picture("cove-crates", 254, boards + 30, 1.2f);
        scenery.Picture("cove-crates", 1390, boards + 60, 1.1f);
        return jetty.Object;
    }

    /// <summary>Adds a group that animations can fade.</summary>
    private static Pane Group(Pane all, string name, float y)
    {
        // The group is almost a point, 4 by 4, so its middle is at (2, 2). Children are placed
        // around that: the chest's figure is at 2, 2, and a hint 800 wide starts at -398.
        var made = all.Middle(name, 4, 4);
        made.Hang(new Vector2(0.5f), new Vector2(0, y));
        made.Object.AddComponent<CanvasGroup>();
        return made;
    }

    /// <summary>
    /// The same area gives the player its size and tells AddTo what the frames cover, so drawings
    /// keep their scale. The name is that of the data in the bundle and has to differ between
    /// players.
    /// </summary>
    private CanvasFlashAnimController AddPlayer(Pane place, FrameClips clips, Rect area, string name)
    {
        var player = place.Middle("Player", area.Width, area.Height);
        player.Object.AddComponent<CanvasMesh>().TakesRays = false;
        player.Object.AddComponent<CanvasFlashAnimRenderer>().Data = clips.AddTo(bundle, name, area);
        return player.Object.AddComponent<CanvasFlashAnimController>();
    }

    /// <summary>Number of items still in the chest.</summary>
    private static void AddCount(MysteryBoxModal modal, Pane chest)
    {
        // Both distances are multiplied by ChestSize, 170 * 1.3 = 221, so the badge stays at the
        // same corner of the chest if that size changes.
        var count = Group(chest, "Count", -170 * ChestSize).Point("Badge", 170 * ChestSize, 0, 2);
        modal.m_CTABadge = count.Object.AddComponent<LootBoxCounter>();
        // Reaches from -14 to 14 in both directions, which centres the number on the point.
        var badge = count.Part("Number", new Rect(-14, -14, 28, 28));
        badge.Fill("badge");
        modal.m_CTABadge.m_Label = badge.Label("3", TextStyle.Count);
    }

    private static void AddInfo(MysteryBoxModal modal, Pane all)
    {
        var below = Group(all, "Below", 365);
        var info = below.Middle("Info", 620, 130);
        // Allows the details to be faded apart from Below, which the other animator layer
        // controls.
        info.Object.AddComponent<CanvasGroup>();
        modal.m_MysteryBoxInfoDetailText = info.Label(
            "Energy", TextStyle.TitleOn(Tone.Grape, 40) with { Contour = Palette.Ink }, new Rect(0, 0, 620, 56));
        // Centred in Info, with 120 units free on both sides. The line inside leaves 14 at each
        // end and sets the picture, number and text side by side.
        var bar = info.Part("Bar", new Rect(120, 62, 380, 62));
        bar.Fill("chip");
        modal.m_ItemBarContainer = bar.Object;
        var line = bar.Part("Line", new Rect(14, 4, 352, 54));
        line.Line(gap: 12);
        modal.m_MysteryBoxInfoItemImage = line.Slot("Thing", 50, 50).Object.AddComponent<Image>();
        (modal.m_MysteryBoxInfoItemImage.KeepsAspect, modal.m_MysteryBoxInfoItemImage.TakesRays) = (true, false);
        modal.m_MysteryBoxInfoCountText = line.Write("10", TextStyle.Number);
        modal.m_MysteryBoxInfoQuantityDescriptionText = line.Write("Energy for you", TextStyle.Body);
        // Keeps number and text on one line, as the bar has room for no second one.
        modal.m_MysteryBoxInfoCountText.Block.Wraps = modal.m_MysteryBoxInfoQuantityDescriptionText.Block.Wraps = false;
    }

    private static void AddSummary(MysteryBoxModal modal, Pane all)
    {
        var summary = Group(all, "Summary", 0);
        var title = summary.Middle("Heading", 620, 500).Ribbon("For you!", top: -182);
        Pane.Localize(title, "MysteryBoxModal:Summary");
        // All in one line above the chest.
        var line = summary.Middle("Line", 6 * PrizeWidth, PrizeHeight);
        // Six prizes side by side take 6 * 256 = 1536 units, and the line hangs 86 above the
        // middle of the screen.
        line.Hang(new Vector2(0.5f), new Vector2(0, -86));
        var layout = line.Object.AddComponent<RowLayout>();
        (layout.ChildAlignment, layout.ControlsWidth) = (new Vector2(0.5f), true);
        // The rows lie next to each other in spite of their names, because the line that holds
        // them is a RowLayout.
        modal.m_SummarylItemList = [AddRow("Top"), AddRow("Middle"), AddRow("Bottom")];

        SceneObject AddRow(string name)
        {
            // Starts with no width, since the outer layout controls it and gives each row what its
            // items ask for. An empty row thus takes no room.
            var row = line.Middle(name, 0, PrizeHeight);
            row.Object.AddComponent<RowLayout>().ChildAlignment = new Vector2(0.5f);
            return row.Object;
        }
    }

    /// <summary>Button for boxes of the van, above the layer that blocks all other taps.</summary>
    private static void AddBuyAgain(MysteryBoxModal modal, Pane screen)
    {
        var again = screen.Middle("Buy again", 320, 180);
        // Hangs from the bottom right corner, 200 to the left and 130 up, so it stays there on
        // screens of another shape.
        again.Hang(new Vector2(1, 0), new Vector2(-200, -130));
        var slot = again.Object.AddComponent<CookingStoreItemSlot>();
        slot.m_CostDisplay = KitchenStoreScene.AddPrice(again.Layer("Price"), y: 0);
        var style = TextStyle.On(Tone.Grape, 26) with { Contour = Palette.Ink, ContourWidth = 4 };
        Pane.Localize(again.Label("The next one costs", style, new Rect(-20, -46, 360, 40)), "cooking-store:next-price");
        var button = again.GreenButton("Once more", new Rect(10, 84, 300, 84));
        Pane.Localize(button, "cooking-store:buy-again");
        button.onTapped.Calls(modal, m => m.OnCookingStoreBuyAgainButtonPressed);
        (modal.m_CookingStoreBuyAgainButtonRoot, modal.m_CookingStoreBuyAgainButtonItemSlot) = (again.Object, slot);
        again.Object.IsActive = false;
    }

    /// <summary>
    /// Named groups, because the clips show Open and Leave at different times. The text is a
    /// placeholder that the id replaces.
    /// </summary>
    private static void AddHint(Pane all, string name, string id, float y)
    {
        var hint = Group(all, name, y);
        var style = TextStyle.TitleOn(Tone.Grape, 38) with { Contour = Palette.Ink };
        Pane.Localize(hint.Label("Tap!", style, new Rect(-398, -38, 800, 80)), id);
    }

    /// <summary>Template that is copied to the place where items appear, and into the summary.</summary>
    private static SceneObject AddItem(Pane screen, string name, bool isUpgrade)
    {
        var pane = screen.Middle(name, PrizeWidth, PrizeHeight);
        pane.Object.AddComponent<CanvasGroup>();
        // Tells a layout how much room a copy needs; without it, the rows of the summary could not
        // work out their width.
        pane.Object.AddComponent<LayoutInputs>().Preferred = pane.Transform.SizeDelta;
        var item = pane.Object.AddComponent<MysteryBoxModalItem>();
        // A description needs room above the open lid. That of an upgrade has two lines.
        var top = isUpgrade ? -80 : -46;
        // A negative top lies above the edge of the pane. The rest is placed from top, so an
        // upgrade moves up by 34 as a whole. The side margin is (256 - 180) / 2 = 38.
        var place = new Rect((PrizeWidth - 180) / 2, top, 180, 180);
        // Extends 8 beyond the icon at each side and 14 above it, and ends level with its lower
        // edge.
        var frame = pane.Part("Frame", new Rect(place.X - 8, top - 14, 196, 194));
        frame.Fill("tile");
        (item.m_PortraitFrame, frame.Object.IsActive) = (frame.Object, false);
        item.m_Icon = pane.Part("Icon", place).Object.AddComponent<AsyncImageLAF>();
        // Otherwise a loaded picture could replace the 180 by 180 of its place with its own size.
        item.m_Icon.m_SizeImagesToNativeOnLoad = false;
        item.m_Icon.m_NewImageSlot = pane.Part("Picture", place).Object.AddComponent<Image>();
        (item.m_Icon.m_NewImageSlot.KeepsAspect, item.m_Icon.m_NewImageSlot.TakesRays) = (true, false);
        var style = TextStyle.On(Tone.Grape, 30) with { Contour = Palette.Ink, ContourWidth = 4 };
        item.m_NameLabel = pane.Label("Energy", style, new Rect(6, top + 180, PrizeWidth - 12, 44));
        item.m_QuantityIncreaseLabel = pane.Label("+5", style with { Size = 46 }, new Rect(0, top + 216, PrizeWidth, 56));
        var description = pane.Label("+2", style with { Size = 24, ContourWidth = 5 }, new Rect(2, top + 274, PrizeWidth - 4, 120));
        // Keeps the first line in place when a second one follows.
        description.Block.Vertical = VerticalAlignment.Top;
        // An upgrade shows its level in the large label, so the quantity field is null there and
        // the description holds the benefits. Other items have no level or benefits label set, and
        // the description holds their effect.
        if (isUpgrade)
        {
            item.m_LevelLabel = item.m_QuantityIncreaseLabel;
            item.m_QuantityIncreaseLabel = null;
            item.m_UpgradeBenefitsLabel = description;
        }
        else
        {
            item.m_EffectLabel = description;
        }
        pane.Object.IsActive = false;
        return pane.Object;
    }

    /// <summary>
    /// Select calls this with a colour and its index. The material is added to the bundle under
    /// that index, and the colour becomes the outline of the text.
    /// </summary>
    private Material MakeTextMaterial(Colour colour, int quality)
    {
        var material = new Material("Text", Shader.Parse("Text"));
        material.Set("_OutlineColor", colour);
        return bundle.Add($"quality_text_{quality}", material);
    }
}
