/*
 * Builds the shop screen as a tree of panes, points the fields of its view components at the
 * parts, and adds the finished tree to the bundle as a scene. Add is the way in: it lays the room
 * first, then puts host, shelves and milestones on one stage of fixed size, and hangs the sign,
 * counters and cards on the screen itself. The helpers either fill the component they create or
 * return a part that Add stores in the view. Labels to be translated gather in m_Texts on the way,
 * so the list is handed over near the end.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Shop with its host in the window, recommendations on a shelf, and all upgrades below.</summary>
internal sealed partial class VenueStoreScene(
    ContentBuild build, BundleDraft bundle, Artwork store, VenueCharacterAnimConfig hosts)
{
    /// <summary>
    /// Size of the shared stage in layout units, in which y grows downwards. Positions in AddHost
    /// and AddMilestones are measured inside it, so a change here means moving those too.
    /// </summary>
    private const float Width = 1600;
    private const float Height = 1000;

    /// <summary>Pictures that replace the host and mark the goods during limited-time events.</summary>
    public required LimitedTimeVenueStoreAssetsConfig LimitedTimeWindows { get; init; }

    /// <summary>
    /// Has the same type as LimitedTimeWindows, so swapping the two in an initializer would still
    /// compile. AddHost reads the other one.
    /// </summary>
    public required LimitedTimeVenueStoreAssetsConfig LimitedTimeMarks { get; init; }

    /// <summary>
    /// Art for the common parts. Methods switch to the shop's own art through With(store) and have
    /// to switch back before they ask for a common picture.
    /// </summary>
    private readonly Artwork m_Kit = build.Kit;
    /// <summary>
    /// One command for each label passed to Translate, in the order of building.
    /// </summary>
    private readonly List<StringSetterCmd> m_Texts = [];

    /// <summary>
    /// The view is created first because the later steps store their results in it. Parts that a
    /// step returns, such as the upgrades or the info button, are wired here and not in the
    /// helpers.
    /// </summary>
    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kVenueStore.name!, m_Kit);
        var view = screen.Object.AddComponent<VenueStoreView>();
        AddRoom(screen);
        // A button over a whole layer, added between the room and the shelves, so that a tap
        // beside the goods has a receiver of its own.
        var beside = screen.Layer("Beside");
        beside.AsButton().onTapped.Calls(view, v => v.OnFullScreenButtonPressed);

        // Keeps the parts together on screens with another aspect ratio.
        var shelves = screen.Middle("Shelves", Width, Height);
        AddHost(shelves);
        var upgrades = AddShelves(shelves);
        AddMilestones(shelves);
        view.titleTMP = AddSign(screen);
        var info = screen.RoundButton(Tone.Teal, "icon-info", 482, 50, 28);
        info.onTapped.Calls(view, v => v.OnEventInfoClicked);
        view.m_EventInfoButton = info.SceneObject;
        var top = screen.Part("Top", new Rect(0, 0, 900, 100));
        // The offset is half the size of the part, 900 / 2 and 100 / 2, so that it ends at the
        // corner instead of lying across it. Change both together.
        top.Hang(Vector2.One, new Vector2(-450, 50));
        var counters = new CurrencyBar(
            top, [StaticCurrencyHud.Energy, StaticCurrencyHud.Coins, StaticCurrencyHud.Gems],
            offersRefill: true, leadsToShop: true, isEnergyOrdinary: true);
        view.m_CurrencyHud = counters.Hud;
        counters.AddCloseButton().onTapped.Calls(view, v => v.OnClosePressed);
        counters.AddWayOn().onTapped.Calls(view, v => v.OnWayOnPressed);
        view.m_SupplyStationUpgradeModal = AddCard(screen);
        var library = build.Get<LibraryContent>().Parts;
        view.m_CharacterLoyaltyCard = new LoyaltyCardPane(library).Add(screen, isInStore: true);
        // Searches inactive objects too, so the view is found even while the card is hidden. The
        // card has to be stored first, and it must contain such a view, as a null result is not
        // handled here.
        view.m_LoyaltyCardCharacterView =
            view.m_CharacterLoyaltyCard.FindBelow<NewCharacterLibraryCharacterView>(withInactive: true)!;
        view.m_LevelUpFlourishObject = new LevelUpFlourishPane(library).Add(screen);
        build.Get<ShopContent>().AddCommonElements(screen, view);
        var bubble = build.Get<KitContent>().Bubble;
        var bubbles = screen.BubblePool(bubble);
        // A copy of the kit's bubble, so that the display time and width set below belong to this
        // tip alone and not to the bubble that the pool uses.
        upgrades.m_QuickTipBubble = bubble.CopyUnder(bubbles.m_BubbleParent).GetComponent<MessageBubble>()!;
        // Appears by itself, while the player looks around.
        upgrades.m_QuickTipBubble.m_DisplayTime = 8;
        // Two lines, so that it stays below the counters.
        upgrades.m_QuickTipBubble.m_Bubble.SetSize(Axis.Horizontal, 440 * Pane.Unit);
        // Stands after the building steps, so that the commands they queue, like the one from
        // AddMilestones, are in the list.
        screen.Object.AddComponent<StringSetter>().m_SetCommands = m_Texts;
        bundle.AddScene(ScenePaths.kVenueStore.name!, screen.Object);
    }

    private void AddRoom(Pane screen)
    {
        const float slice = 320, cloth = 192;
        // Both rows are 2880 units wide, 9 * 320 and 15 * 192, which reaches far beyond the stage
        // of 1600 and so fills wider screens. Odd counts put one piece exactly in the middle.
        const int slices = 9, cloths = 15;
        var room = screen.Layer("Room").With(store);
        for (var i = 0; i < slices; i++)
        {
            var part = room.Part("Wall", new Rect(0, 0, slice, Height));
            part.Fill("wall");
            (part.Transform.AnchorMin, part.Transform.AnchorMax) = (new Vector2(0.5f, 0), new Vector2(0.5f, 1));
            // The integer division gives 4, so the offsets run from -4 * 320 = -1280 to 1280, and
            // the outer edges lie at 1440 on both sides. Transforms take engine units, hence the
            // factor Pane.Unit.
            part.Transform.AnchoredPosition = new Vector2((i - slices / 2) * slice * Pane.Unit, 0);
            // The anchors span the room from bottom to top, so a height of 0 here means exactly as
            // tall as the room. The Height given to the part above no longer counts.
            part.Transform.SizeDelta = new Vector2(slice * Pane.Unit, 0);
        }
        for (var i = 0; i < cloths; i++)
        {
            var part = room.Part("Fascia", new Rect(0, 0, cloth, 124));
            part.Fill("fascia");
            // 62 is half the height of 124, which brings the upper edge of the cloth to the top of
            // the room. Hang takes layout units, so there is no factor Pane.Unit as for the walls.
            part.Hang(new Vector2(0.5f, 1), new Vector2((i - cloths / 2) * cloth, 62));
        }
    }

    private Label AddSign(Pane screen)
    {
        var sign = screen.Part("Sign", new Rect(20, 45, 420, 10));
        sign.MoveSkip(0, 73);
        return sign.Title("Nell’s Diner", Tone.Coral, 420);
    }

    /// <summary>
    /// Fills one slot component with two alternatives, the host and an offer of clothes, plus a
    /// picture and a title for limited-time events. Everything but the host's side starts inactive.
    /// </summary>
    private void AddHost(Pane shelves)
    {
        var place = shelves.Part("Window", new Rect(28, 130, 368, 720));
        var slot = place.Object.AddComponent<VenueStoreHeroSlot>();
        slot.m_CharacterAnimConfig = hosts;
        const float scale = 0.96f;
        place.With(store).Picture("window", 184, 192, scale);
        slot.m_LimitedTimeHeroSlotSpriteConfig = LimitedTimeWindows;
        slot.m_HeroSlotImage = AddImage(place, new Rect(8, 23, 352, 676));
        // The same scale as the window picture, so that a picture for an event keeps its fit with
        // the frame. Its rectangle is centred at 8 + 352 / 2 = 184, the middle of the window.
        slot.m_HeroSlotImage.Transform.LocalScale = new Vector3(scale, scale, 1);
        slot.m_HeroSlotImage.SceneObject.IsActive = false;
        var host = place.Layer("Host");
        // Light, figure and name all hang below this object, so they can be hidden in one go when
        // something else takes the window.
        slot.m_NoOfferParent = host.Object;
        host.Light(new Rect(70, 610, 230, 70));
        // An empty point: the slot receives it as the root for a character, together with the
        // configuration in hosts.
        slot.m_NoOfferCharacterRoot = host.Point("Figure", 184, 648, 1.5f).Object;

        var name = host.Part("Name", new Rect(94, 700, 180, 10));
        slot.m_CharacterName = name.Title("Odette", Tone.Grape, 200);
        slot.m_LimitedTimeTitle = place.Label("", TextStyle.TitleOn(Tone.Grape, 34), new Rect(38, 584, 292, 100));
        slot.m_LimitedTimeTitle.SceneObject.IsActive = false;
        (slot.m_DynamicBundleParent, slot.m_DynamicBundleSlot) = AddOffer(place);

        // Above whoever stands in the window.
        var bubble = place.Part("Advice", new Rect(30, 0, 308, 60));
        // A pivot on the lower edge keeps that edge in place when the height of the bubble
        // changes, so longer advice grows upwards and not over the figure.
        bubble.Transform.Pivot = new Vector2(0.5f, 0);
        bubble.Transform.AnchoredPosition = new Vector2(184, -244) * Pane.Unit;
        bubble.Fill("bubble");
        var tip = bubble.Picture("bubble-tip", 0, 0).Transform;
        // Tied to the middle of the lower edge, the tip follows the bubble at whatever size it
        // takes.
        tip.AnchorMin = tip.AnchorMax = new Vector2(0.5f, 0);
        tip.AnchoredPosition = Vector2.Zero;
        bubble.Column(top: 13, side: 18, bottom: 15, gap: 0);
        slot.m_NoOfferTitle = bubble.Paragraph("", TextStyle.Body);
        slot.m_Advice = bubble.Object;
    }

    /// <summary>Adds an offer of clothes for the cook, who wears them in the place of the host.</summary>
    private static (SceneObject Parent, VenueStoreDynamicBundleSlot Slot) AddOffer(Pane window)
    {
        var offer = window.Layer("Offer");
        var slot = offer.Object.AddComponent<VenueStoreDynamicBundleSlot>();
        // The clothes have a layer of their own, so that the item can be switched separately from
        // the buy button, which hangs directly below the offer.
        var group = offer.Layer("Clothes");
        group.Light(new Rect(70, 462, 230, 70));
        slot.m_SuperHelperChefItemNode = group.Object;
        var display = group.Object.AddComponent<SuperHelperChefItemDisplay>();
        var figure = group.Point("Figure", 184, 498, 0.88f);
        display.m_ItemIcon = figure.Object.AddComponent<Image>();
        var plate = group.Card(new Rect(34, 522, 300, 88));
        display.m_NameLabel = plate.Label("", TextStyle.Headline.Centred, new Rect(10, 6, 280, 44));
        display.m_DescriptionLabel = plate.Label("", TextStyle.Caption.Centred, new Rect(10, 46, 280, 34));
        var buy = offer.HoneyButton("60", new Rect(64, 620, 240, 78));
        buy.SceneObject.Name = "Buy clothes";
        buy.onTapped.Calls(slot, s => s.OnBuyButtonPressed);
        slot.m_BuyButton = buy;
        slot.m_PriceDisplay = buy.SceneObject.AddComponent<PriceDisplay>();
        // Takes the label that the button already has, so the price replaces the sample 60. The
        // button must contain a label, as null is not handled.
        slot.m_PriceDisplay.m_PriceLabel = buy.SceneObject.FindBelow<Label>(withInactive: true)!;
        // Starts hidden, so that the host is seen until the offer is switched on.
        offer.Object.IsActive = false;
        return (offer.Object, slot);
    }

    private void AddMilestones(Pane shelves)
    {
        var strip = shelves.With(store).Part("Milestones", new Rect(24, 886, 1552, 104));
        strip.Fill("strip");
        // Back to the common art after the strip's own background. The category icons below ask
        // for the shop's art one by one.
        strip = strip.With(m_Kit);
        var bar = strip.Object.AddComponent<VenueStoreCompletionRewardBar>();
        // Hearts are not counted.
        strip.With(store).Picture("icon_efficiency_category", 32, 34, 0.48f);
        strip.With(store).Picture("icon_coin_category", 58, 60, 0.48f);
        Translate(strip.Label("Dishes and machines", TextStyle.Caption with { Size = 18 }, new Rect(86, 8, 132, 44)), "VenueStore:Count");
        bar.m_CompletionText = strip.Label("0/14", TextStyle.Headline.Left, new Rect(86, 48, 132, 40));
        bar.m_BarSlider = strip.ProgressBar(Tone.Green, new Rect(226, 28, 1302, 32), 0);
        // Shares the left edge 226 and the width 1302 with the progress bar, so that a fraction of
        // the bar and a place for a reward fall on the same x. Move both together.
        bar.m_MilestonePlacement = strip.Part("Rewards", new Rect(226, 38, 1302, 10)).Transform;
        bar.m_MilestonePrefab = AddMilestone();
    }

    private SceneObject AddMilestone()
    {
        var reward = Pane.Template("VenueStoreMilestone", m_Kit, 92, 92);
        // A position given to the marker therefore sets the middle of its left edge, not its
        // centre.
        reward.Transform.Pivot = new Vector2(0, 0.5f);
        var marker = reward.Object.AddComponent<VenueStoreCompletionRewardsMilestoneUI>();
        marker.m_Button = reward.AsButton();
        marker.m_Button.Clicked.Calls(marker, m => m.OnButtonPressed);
        // Holds what is seen of the marker, so that the shake can scale it as a whole while the
        // button and the point for the bubble stay still.
        var thing = reward.Layer("Thing");
        marker.m_Plate = thing.With(store).Picture("milestone-locked", 46, 46);
        // The order is locked, ready, had, and the plate starts with the first of them.
        marker.m_Plates =
            [store.SpriteOf("milestone-locked"), store.SpriteOf("milestone-ready"), store.SpriteOf("milestone-had")];
        marker.m_Icon = thing.Middle("Icon", 66, 66).Object.AddComponent<Image>();
        (marker.m_Icon.KeepsAspect, marker.m_Icon.TakesRays) = (true, false);
        // Equal limits leave just one size, 64 units in both directions, whatever the sprite
        // measures.
        marker.m_IconMinSizeConstraints = marker.m_IconMaxSizeConstraints = new Vector2(64 * Pane.Unit);
        marker.m_QuantityText = thing.Pill("10", 96, 72);
        marker.m_CollectedCheckmark = thing.Picture("tick", 84, 8).SceneObject;
        // Tick, badge and lock share the spot at 84, 8, so two of them shown together would
        // overlap.
        var waits = thing.Point("Waits", 84, 8);
        waits.Badge("!");
        marker.m_BadgeIcon = waits.Object;
        marker.m_LockIcon = thing.Picture("icon-lock", 84, 8, 0.66f).SceneObject;
        marker.m_MissingText = thing.Pill("1 to go", 100, -12);
        marker.m_BubbleAttachPoint = reward.Point("Bubble", 46, 0).Object;

        // Only the icon turns: a tilted number looks like a mistake.
        var icon = marker.m_Icon.SceneObject;
        marker.m_Animator = reward.Object.AddComponent<Animator>();
        // The shake is over at 520, with the icon upright since 450. The last keys at 1400 only
        // hold that pose, so the loop pauses for 880 before it shakes again.
        marker.m_Animator.Data = bundle.Add("milestone_clips", new AnimatorData()
            .AddState("Rest", new ClipDraft(reward.Object).Turn(icon, (0, 0)).Finish(100))
            .AddState("CompletionRewardShake", new ClipDraft(reward.Object)
                .Turn(icon, (0, 0), (90, 8), (180, -8), (270, 6), (360, -6), (450, 0), (1400, 0))
                .Scale(thing.Object, (0, 1), (120, 1.1f), (420, 1.1f), (520, 1), (1400, 1))
                .Finish(), loops: true));
        return bundle.Add(reward.Object.Name, reward.Object);
    }

    /// <summary>
    /// Translates nothing by itself: it ties the label to a text id and leaves the rest to the
    /// StringSetter that Add creates.
    /// </summary>
    private void Translate(Label label, string id) =>
        m_Texts.Add(new StringSetterCmd { gameObject = label.SceneObject, stringLocId = id });
}
