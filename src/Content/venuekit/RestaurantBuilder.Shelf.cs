/*
 * Builds a panel in the world with buttons and a row of sample objects, shown only in one chapter.
 * Shelf makes the root objects and one GalleryKitchen, then passes that component to helpers,
 * which store their samples in its fields; the buttons call its methods on a tap. Positions on the
 * panel count from its upper left corner, those of the samples from its centre, so Cell converts
 * between them. The buttons look up "v1_coffee" and "table_1" among the roots while they are
 * built, so both must have been added before Shelf is called.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Shelf with samples of components that no venue uses yet, for a trial of the server.</remarks>
internal partial class RestaurantBuilder
{
    /// <summary>
    /// In drawing units, as are the positions on the panel. The samples and the floor follow a
    /// change of size, but the buttons do not: their fifth column ends at 24 + 164 * 4 + 156 = 836,
    /// just inside 860.
    /// </summary>
    private const float ShelfWidth = 860;
    private const float ShelfHeight = 244;

    /// <summary>Ids of the stations that the trial adds.</summary>
    private const int CartStation = 33, DanceStation = 35;

    /// <param name="at">Centre of the shelf. Tables at this position should be closed.</param>
    public void Shelf(Vector2 at, int chapter)
    {
        var holder = Root("Shelf", At(at));
        holder.AddComponent<VenueChapterActivatorComponentView>().m_Component.activeInChapters = [chapter];
        // Activated with the chapter, after the rules of the level have started.
        var shelf = Child("All", holder);
        // Set before anything is added below it, so that the components and the fields filled by
        // the helpers are complete when the object becomes active.
        shelf.IsActive = false;
        Child("Delivery", shelf).AddComponent<AutoDeliverSuppliesComponentView>();
        Child("Mood", shelf).AddComponent<InitialHappinessBoostEffectComponentView>().m_Component.value = 20;

        var panel = Pane.InWorld(
            "Panel", m_Build.Kit, new Vector2(ShelfWidth, ShelfHeight), SortingLayer.Named("World Particles"));
        // Without keeping its world position, the panel moves along to the shelf. The samples are
        // separate children of the shelf and line up with the panel only because of this.
        panel.Object.SetParent(shelf, keepWorld: false);
        panel.Object.AddComponent<UIRaycaster>();
        panel.Panel(new Rect(0, 0, ShelfWidth, ShelfHeight));
        // Needed before the helpers run, because they bind buttons to it and store their samples
        // in it. Buttons are bound before the samples exist, which works because the methods run
        // only on a tap.
        var kitchen = shelf.AddComponent<GalleryKitchen>();
        kitchen.m_CartStationId = CartStation;
        AddShelfButtons(panel, kitchen);
        AddShelfThings(shelf, panel, kitchen);
        AddShelfFloor(shelf, kitchen);
        AddShelfSpeaker(shelf, kitchen);
    }

    /// <summary>Blocks the floor below the shelf; its contents are reached from behind.</summary>
    private static void AddShelfFloor(SceneObject shelf, GalleryKitchen kitchen)
    {
        // Used for the mask of blocked layers and for the layer component below, so that both name
        // the same layer.
        const int layer = 2;
        var floor = kitchen.m_Floor = Child("Floor", shelf);
        // The collider is as large as the whole panel; on this layer, raycasts for taps pass it by
        // and reach the buttons.
        floor.Layer = ObjectLayers.Named("Ignore Raycast");
        var area = floor.AddComponent<BoxCollider>();
        area.Size = new Vector2(ShelfWidth, ShelfHeight) / Artwork.PixelsPerUnit;
        floor.AddComponent<Collider2DComponentView>().m_Component.collider = area;
        floor.AddComponent<NavGridAgentComponentView>().m_Component.enabledBlockingLayersMask =
            NavGrid.GetLayerMaskFromIndex(layer);
        floor.AddComponent<NavGridLayerComponentView>().m_Component.layer = layer;
        // Y is -122 - 40 = -162 from the centre, so 40 above the upper edge, outside the blocked
        // area. The shelf's position decides whether this is a grid point: a centre at (300, 482)
        // gives (480, 320), both multiples of GridStep.
        var behind = Child("Waypoint", floor, Offset(180, -ShelfHeight / 2 - 40));
        behind.AddComponent<Waypoint2DComponentView>();
        floor.AddComponent<Collider2DWaypointGroupComponentView>().m_ColliderWaypointViews =
            [new() { collider = area, waypointObjects = [behind] }];
    }

    /// <summary>Adds a speaker whose bubble hangs below.</summary>
    private void AddShelfSpeaker(SceneObject shelf, GalleryKitchen kitchen)
    {
        // At -122 - 106 = -228, well above the upper edge, which leaves room for the bubble
        // between speaker and panel.
        var speaker = kitchen.m_Speaker = Child("Speaker", shelf, Offset(-300, -ShelfHeight / 2 - 106));
        speaker.AddComponent<SpeechBubbleAnchorComponentView>().m_Component.layoutPosition = SpeechBubbleAnchor.TOP;
        SpeechBubbles.AddTo(speaker, ReactionType.Customer, m_InGame, "speech-guest", default, 200, m_SceneBundle);
    }

    private void AddShelfButtons(Pane panel, GalleryKitchen kitchen)
    {
        // Counts the buttons added so far. The local Add advances it, so the order of the calls is
        // the order on the panel, row by row.
        var place = 0;
        Add("Shake").onTapped.Calls(kitchen, k => k.Shake);
        Add("Refill").onTapped.Calls(kitchen, k => k.AskForRefill);
        Add("Path").onTapped.Calls(kitchen, k => k.TogglePath);
        Add("Fly").onTapped.Calls(kitchen, k => k.Fly);
        Add("Drag").onTapped.Calls(kitchen, k => k.ToggleDragging);
        Add("Say").onTapped.Calls(kitchen, k => k.Say);
        // This button and the next get no handler here; the component added to each button's
        // object deals with it.
        Add("Brisko").SceneObject.AddComponent<FrenzyBoostComponentButton>();
        Add("Helper").SceneObject.AddComponent<HelperBoostTapComponentButton>();
        var swipe = Add("Swipe");
        var swiper = swipe.SceneObject.AddComponent<SwipeAllButton>();
        (swiper.m_SwipeAllButton, swiper.m_ObjectsToSwipe) = (swipe, [FindRoot("v1_coffee")]);
        var tap = Add("Tap");
        var scheduler = tap.SceneObject.AddComponent<TappedScheduler>();
        // The first entry leaves its delay at the default. Both objects are looked up now, not
        // when the schedule starts.
        scheduler.m_Schedule =
        [
            new() { tappableObject = FindRoot("table_1") }, new() { delay = 1.5f, tappableObject = FindRoot("v1_coffee") },
        ];
        tap.onTapped.Calls(scheduler, s => s.StartSchedule);

        var refill = panel.Card(new Rect(250, 44, 360, 150));
        var popup = kitchen.m_Refill = refill.Object.AddComponent<MicroboostRefillConfirmPopUp>();
        (popup.leftAlignAnchor, popup.rightAlignAnchor) =
            (refill.Point("Left", 180, 75).Object, refill.Point("Right", 240, 75).Object);
        var ask = refill.Middle("Ask", 340, 130);
        popup.popupRoot = ask.Object;
        ask.Label("Buy one more?", TextStyle.Caption.Centred, new Rect(10, 4, 320, 40));
        popup.m_ConfirmButton = ask.GreenButton("Yes", new Rect(20, 56, 140, 60));
        popup.m_CancelButton = ask.CreamButton("No", new Rect(180, 56, 140, 60));
        // Hidden at first, because the card spans x 250 to 610 and y 44 to 194 and so lies over
        // buttons of both rows.
        refill.Object.IsActive = false;

        ButtonAdv Add(string name)
        {
            const int columns = 5;
            // The column is read before place++ raises the count. The ninth button has place 8, so
            // column 3 and row 1, at (516, 76). An eleventh would open a third row that ends at y
            // 194, among the samples.
            var (column, row) = (place % columns, place++ / columns);
            return panel.CreamButton(name, new Rect(24 + 164 * column, 14 + 62 * row, 156, 56));
        }
    }

    private void AddShelfThings(SceneObject shelf, Pane panel, GalleryKitchen kitchen)
    {
        var dial = panel.With(m_InGame).Picture("brisko-dial-fill", 70, 190, 0.6f);
        (dial.Mode, dial.FillOrigin) = (ImageMode.Radial, Side.Top);
        var matches = dial.SceneObject.AddComponent<ColorMatchCountdown>();
        (matches.m_ProgressFill, matches.m_NumMatchesRemaining) = (dial, 3);

        AddCounted(Cell("Amount", 190), kitchen);
        AddOrdered(Cell("Ordered", 300));
        AddTimed(Cell("Time", 410), kitchen);
        AddTapped(Cell("Tapped", 520));
        AddPlaced(Cell("Placed", 630));
        AddPath(Cell("Way", 740), kitchen);
        kitchen.m_DragAndDrop = Child("Drag", shelf).AddComponent<SceneObjectDragAndDrop>();
        // Off until something enables it; the "Drag" button is bound to the kitchen's
        // ToggleDragging.
        kitchen.m_DragAndDrop.IsEnabled = false;

        // Turns a position on the panel into an offset from its centre: x 190 becomes -240, and y
        // 212 becomes 90, below the buttons.
        SceneObject Cell(string name, float x) => Child(name, shelf, Offset(x - ShelfWidth / 2, 212 - ShelfHeight / 2));
    }

    /// <summary>Adds cups that show a number from one to three by a skin, and hop.</summary>
    private void AddCounted(SceneObject cell, GalleryKitchen kitchen)
    {
        // The index of a skin is the amount it stands for, so the order matters, and the largest
        // amount is 4 - 1 = 3. "none" gets no picture. Zip stops at the shorter list, so a new
        // skin also needs a drawing.
        string[] skins = ["none", "one", "two", "three"];
        var figure = new SkeletonDraft().Bone("cup", "").Slot("cup", "cup");
        foreach (var (skin, drawing) in skins[1..].Zip(["coffee", "coffee_2", "coffee_3"]))
            figure.Picture("cup", "cup", m_Things.SpriteOf(drawing), skin);
        // Both clips end at scale 0.6, so the cup rests at the same size after either: "more"
        // overshoots to 0.75, "fewer" dips to 0.4.
        figure.Clip("more").Show("cup", (0, "cup")).Scale("cup", (0, 0.4f), (120, 0.75f), (220, 0.6f));
        figure.Clip("fewer").Show("cup", (0, "cup")).Scale("cup", (0, 0.6f), (160, 0.4f), (260, 0.6f));
        var cup = cell.AddComponent<SkeletonAnimation>();
        (cup.Data, cup.m_AnimationName, cup.SortingLayer) =
            (m_SceneBundle.Add("shelf_cup", figure.Finish()), "more", SortingLayer.Named("World UI"));
        cell.AddComponent<SkeletonComponentView>().m_Component.animation = cup;
        cell.AddComponent<QuantitySkinView>().m_QuantitySkinNames = skins;
        var motion = cell.AddComponent<QuantityAnimationView>();
        (motion.m_IncreaseAnimationNames, motion.m_DecreaseAnimationNames) = (["more"], ["fewer"]);
        (kitchen.m_Counted, kitchen.m_LargestAmount) = (cell, skins.Length - 1);
    }

    /// <summary>Adds a cup that hops when coffee is ordered, and turns when it is served.</summary>
    private void AddOrdered(SceneObject cell)
    {
        const int coffee = 101, frames = 20;
        cell.AddComponent<MeshRenderer>().SortingLayer = SortingLayer.Named("World UI");
        // Share is the progress through the clip. At 0.5 the hop is at its top, 30 up, and the
        // sine brings it back to 0 at the end; the turn stands at 180 degrees then and ends
        // upright.
        cell.AddComponent<FlashAnimRenderer>().Data = new FrameClips(m_Things, 30)
            .Add("delivered", frames, static frame =>
                frame.Show("coffee", scale: new Vector2(0.6f), angle: 360 * frame.Share))
            .Add("ordered", frames, static frame =>
                frame.Show("coffee", new Vector2(0, -30 * MathF.Sin(MathF.PI * frame.Share)), scale: new Vector2(0.6f)))
            .AddTo(m_SceneBundle, "shelf_orders");
        var player = cell.AddComponent<FlashAnimController>();
        player.LabelToAutoPlay = "ordered";
        // Both entries react only to coffee of level 1. The labels must match the clip names
        // above; the first entry keeps the default request state.
        cell.AddComponent<FlashAnimRequestListener>().m_FlashAnims =
        [
            new() { supplyId = coffee, upgradeLevel = 1, flashAnimLabel = "ordered", controller = player },
            new()
            {
                supplyId = coffee, upgradeLevel = 1, flashAnimLabel = "delivered", controller = player,
                requestState = RequestState.Delivered,
            },
        ];
    }

    /// <summary>Adds a bun that swells during a countdown, and trembles towards its end.</summary>
    private void AddTimed(SceneObject cell, GalleryKitchen kitchen)
    {
        kitchen.m_Timed = cell;
        // One assignment gives the countdown and the kitchen the same duration.
        cell.AddComponent<CountdownComponentView>().m_Component.totalTime = kitchen.m_Seconds = 6;
        var figure = new SkeletonDraft().Bone("bun", "").Slot("bun", "bun", m_Things.SpriteOf("bun"));
        // "start" ends at scale 0.4, where "swell" begins, so the change of clip shows no jump.
        // Index 1 below picks "swell" as the clip to stretch.
        figure.Clip("start").Scale("bun", (0, 0.3f), (300, 0.4f));
        figure.Clip("swell").Scale("bun", (0, 0.4f), (1000, 0.7f));
        var bun = Child("Bun", cell).AddComponent<SkeletonAnimation>();
        (bun.Data, bun.m_AnimationName, bun.SortingLayer) =
            (m_SceneBundle.Add("shelf_bun", figure.Finish()), "start", SortingLayer.Named("World UI"));
        var mixer = cell.AddComponent<SkeletonSequenceMixer>();
        (mixer.m_Skeleton, mixer.m_AnimationSequence, mixer.m_StretchDurationIndex) = (bun, ["start", "swell"], 1);
        cell.AddComponent<OnCountdownSkeletonSequenceMixer>().m_Mixer = mixer;
        var trigger = cell.AddComponent<TimeRemainingAnimationTrigger>();
        trigger.m_Animator = cell.AddComponent<Animator>();
        // These clips turn the bun's object while the skeleton scales its bone, so both can play
        // at once. "calm" sets the angle to 0, and "hurry" begins and ends there, so its loop has
        // no jerk. With 2 of 6 left, "hurry" is due after 4.
        trigger.m_Animator.Data = m_SceneBundle.Add("shelf_time_clips", new AnimatorData()
            .AddState("calm", new ClipDraft(cell).Turn(bun.SceneObject, (0, 0)).Finish(100))
            .AddState("hurry", loops: true, clip: new ClipDraft(cell)
                .Turn(bun.SceneObject, (0, 0), (60, 7), (180, -7), (240, 0)).Finish()));
        (trigger.m_DefaultAnimationName, trigger.m_Triggers) =
            ("calm", [new() { TimeRemaining = 2, AnimationName = "hurry" }]);
    }

    private void AddTapped(SceneObject cell)
    {
        var pie = AddShelfPicture(cell, "berry_pie");
        var area = cell.AddComponent<CircleCollider>();
        area.Radius = 0.4f;
        cell.AddComponent<TappableComponentView>().m_Component.collider = area;
        cell.AddComponent<NavigableComponentView>();
        var player = cell.AddComponent<TappedPurchasableAnimationPlayer>();
        (player.m_NextState, player.m_Animator) = (PurchasableState.Selected, cell.AddComponent<Animator>());
        // The second state bears the name of m_NextState. Its full turn ends at 360, so the pie is
        // upright again; the first state moves nothing.
        player.m_Animator.Data = m_SceneBundle.Add("shelf_tap_clips", new AnimatorData()
            .AddState("None", new ClipDraft(cell).Finish(100))
            .AddState("Selected", new ClipDraft(cell).Turn(pie, (0, 0), (500, 360)).Finish()));
    }

    /// <summary>Adds an object whose position is overridden by the venue, and then by the chapter.</summary>
    private void AddPlaced(SceneObject cell)
    {
        // Starts 400 below its cell, far off the panel. The venue's override brings it to 30 above
        // the cell, and chapter 1 sends it back to 400, so its place tells which override applied
        // last.
        var moved = Child("Moved", cell, Offset(0, 400));
        moved.AddComponent<VenueTransformOverride>().venueTransforms =
            [new() { venueNumbers = [m_Venue.Id], position = Offset(0, -30), scale = new Vector3(0.9f) }];
        var template = m_SceneBundle.Add("shelf_dish", SceneObject.Draft("shelf_dish"));
        AddShelfPicture(template, "lemonade");
        moved.AddComponent<OnEnableEntityInstantiator>().m_ChildrenToInstantiate = [template];
        // Shows the template's drawing as a plain child, listed as active in the editor, where the
        // instance made on enabling may be absent.
        var hint = AddShelfPicture(moved, "lemonade");
        moved.AddComponent<EditorEnabledView>().m_ActiveIfInEditor = [hint];
        moved.AddComponent<ChapterPositioner>().m_ChapterPositions =
            [new() { chapterIds = [1], localPosition = Offset(0, 400) }];
    }

    private void AddPath(SceneObject cell, GalleryKitchen kitchen)
    {
        var path = kitchen.m_Path = cell.AddComponent<CurvePathManager>();
        path.wayPointsLocation = Child("Ways", cell).Transform;
        var way = Child("Way", path.wayPointsLocation.SceneObject);
        Child("Start", way);
        // The bends are children of the end, so their offsets count from there and they move with
        // it. Seen from the start, they lie at (0, -200) and (-140, -340).
        var end = Child("End", way, Offset(-300, -260));
        Child("First bend", end, Offset(300, 60));
        Child("Second bend", end, Offset(160, -80));
        path.lineRenderer = Child("Line", cell).AddComponent<LineRenderer>();
        (path.lineRenderer.Width, path.lineRenderer.Colour, path.layerOrder) =
            (0.05f, Palette.Coral, SortingLayer.Named("World UI Overlay"));

        var heart = Child("Flying", cell);
        var picture = heart.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingLayer) =
            (m_InGame.SpriteOf("guest-heart"), SortingLayer.Named("World UI Overlay"));
        kitchen.m_FlyingTemplate = heart.AddComponent<FlyingToUI>();
        // Only a template for the kitchen, so it stays hidden itself.
        heart.IsActive = false;
    }

    /// <summary>
    /// The scale multiplies with that of the parent: under the object scaled to 0.9 by the venue,
    /// the picture has 0.54. The result is the picture's own object, which AddTapped turns without
    /// turning the cell.
    /// </summary>
    private SceneObject AddShelfPicture(SceneObject parent, string drawing)
    {
        var made = Child(drawing, parent);
        made.Transform.LocalScale = new Vector3(0.6f, 0.6f, 1);
        var picture = made.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingLayer) = (m_Things.SpriteOf(drawing), SortingLayer.Named("World UI"));
        return made;
    }

    /// <summary>
    /// Gives the first root of that name, or null if none has been added yet; the name must match
    /// exactly.
    /// </summary>
    private SceneObject FindRoot(string name) => m_Roots.Find(root => root.Name == name)!;
}
