/*
 * Builds a scene for each of the three prize wheels, which differ in type, scene path and slice
 * colour. Add first makes the settings and the hub skeleton that the scenes share, then AddScene
 * puts together camera, backdrop, wheel, stand and controls. GGWheelUI on the screen pane ties
 * them together: AddWheel fills in its slots and its GGWSpin, AddStand gives that GGWSpin its
 * stopper, and the buttons call its handlers. Sizes are written in drawing pixels and divided by
 * Artwork.PixelsPerUnit for the physics world.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Ship's wheel under a tent. It turns in the physics world, with buttons and counters above it.</summary>
internal sealed class WheelScenes(ContentBuild build, BundleDraft bundle)
{
    private const int Slots = 10;
    /// <summary>
    /// Degrees for one slot, 360 / 10 = 36. Slots, studs and slot areas follow from it, but the
    /// heading in WheelTabs says "ten prizes" in fixed text.
    /// </summary>
    private const float Step = 360f / Slots;

    /// <summary>Distances from the centre of the wheel, in drawing pixels.</summary>
    private const float Rim = 288, Prize = 206, Quantity = 130, PinOfPointer = 334, HubRadius = 66;

    /// <summary>
    /// Sorting orders, from the slice at the bottom to the hub on top. The stand uses 0, the
    /// pointer shares the hub's order, and the sparks use Hub + 1.
    /// </summary>
    private const int Slice = 1, Light = 2, Spokes = 3, Behind = 4, Thing = 5, Words = 6, Hub = 7;

    private static readonly Vector2 s_Middle = new(800, 500);

    private readonly Artwork m_Art = build.Art("wheel");
    /// <summary>
    /// These three are null until Add fills them, so it must do that before the first AddScene. The
    /// scenes then share the same objects.
    /// </summary>
    private GGWheelSpinParams m_SpinParams = null!;
    private CircularSwipeParams m_SwipeParams = null!;
    private SkeletonData m_Hub = null!;

    public void Add()
    {
        m_SpinParams = bundle.Add("wheel_spin", new GGWheelSpinParams { baseTimeToRotate = 2 });
        m_SwipeParams = bundle.Add("wheel_swipe", new CircularSwipeParams { minNumberOfPosForSwipe = 3 });
        m_Hub = bundle.Add("wheel_hub", MakeHub());
        AddScene(GGWType.UncommonWheel, ScenePaths.kGGWUncommonWheel, "uncommon");
        AddScene(GGWType.RareWheel, ScenePaths.kGGWRareWheel, "rare");
        AddScene(GGWType.EpicWheel, ScenePaths.kGGWEpicWheel, "epic");
    }

    /// <summary>
    /// Turns a place on the 1600 by 1000 stage, where y grows downwards, into world coordinates
    /// around the wheel, where y grows upwards. The foot at (800, 958) becomes (0, -458) before the
    /// division.
    /// </summary>
    private static Vector3 At(Vector2 place) =>
        new((place.X - s_Middle.X) / Artwork.PixelsPerUnit, (s_Middle.Y - place.Y) / Artwork.PixelsPerUnit, 0);

    /// <summary>
    /// Raises the new object along its parent's own y axis. Below a turned parent that axis points
    /// outwards at the parent's angle, so studs and prizes get around the circle without any sines.
    /// </summary>
    private static SceneObject Put(string name, SceneObject? parent, float up = 0)
    {
        var made = SceneObject.Draft(name, parent);
        made.Transform.LocalPosition = new Vector3(0, up / Artwork.PixelsPerUnit, 0);
        return made;
    }

    private SpriteRenderer Show(SceneObject place, string drawing, int order)
    {
        var shown = place.AddComponent<SpriteRenderer>();
        (shown.Sprite, shown.SortingOrder) = (m_Art.SpriteOf(drawing), order);
        return shown;
    }

    private void AddScene(GGWType type, AssetPath path, string colour)
    {
        var camera = SceneObject.Draft("MainCamera");
        camera.Tag = "MainCamera";
        camera.AddComponent<Camera>().Background = Palette.Ink;
        camera.AddComponent<CameraFit>().m_Size = new Vector2(1600, 1000) / Artwork.PixelsPerUnit;
        SceneObject.Draft("Listener", camera).AddComponent<SoundListener>();
        // Lets the tutorial continue in this scene.
        camera.AddComponent<MarrowickEntitasController>();
        camera.AddComponent<GGWBlockInput>().m_RayCaster = camera.AddComponent<ColliderRayCaster>();

        var backdrop = Pane.Screen("Backdrop", m_Art);
        backdrop.Fill("wheel-backdrop");
        // Drawing through the scene's camera, on a sorting layer of its own, lets the backdrop be
        // ordered against the sprites of the wheel.
        var canvas = backdrop.Object.GetComponent<Canvas>()!;
        (canvas.Mode, canvas.Camera) = (CanvasMode.Camera, camera.GetComponent<Camera>());
        canvas.SortingLayer = SortingLayer.Named("World BG");

        var screen = Pane.Screen(path.name!, build.Kit);
        var ui = screen.Object.AddComponent<GGWheelUI>();
        ui.m_Type = type;
        // The wheel must come first: AddStand writes the stopper into ui.m_Spin, which AddWheel
        // sets. Tuple elements are evaluated from left to right.
        var (wheel, stand) = (AddWheel(ui, colour), AddStand(ui));
        AddHost(ui, stand);
        // The name of the type becomes part of the text key, as in "ggw:RareWheel:title". The
        // cards in WheelTabs use the same key, so renaming a type affects both.
        AddButtons(screen, ui, $"ggw:{type}:title");
        bundle.AddScene(path.name!, camera, backdrop.Object, wheel, stand, screen.Object, WheelContent.MakeSoundLoader());
    }

    private SceneObject AddWheel(GGWheelUI ui, string colour)
    {
        var all = SceneObject.Draft("Wheel");
        var disc = SceneObject.Draft("Disc", all);
        var body = disc.AddComponent<RigidBody>();
        // A kinematic body ignores forces, so the studs can push the pointer without the pointer
        // slowing the wheel.
        body.Kind = BodyKind.Kinematic;
        Show(SceneObject.Draft("Rim", disc), "wheel-rim", Spokes);
        for (var i = 0; i < Slots; i++)
        {
            var border = SceneObject.Draft("Border", disc);
            // The extra half step puts the studs between the slots, at 18, 54, 90 degrees and so
            // on, while the slots are centred on multiples of 36.
            border.Transform.LocalAngles = new Vector3(0, 0, (i + 0.5f) * Step);
            Put("Stud", border, Rim).AddComponent<CircleCollider>().Radius = 10 / Artwork.PixelsPerUnit;
        }
        ui.m_Slots = [.. Enumerable.Range(0, Slots).Select(i => AddSlot(disc, i))];
        ui.m_JackpotSlotBG = m_Art.SpriteOf("wheel-slice-jackpot");
        ui.m_CommonSlotBGs = [m_Art.SpriteOf("wheel-slice-paper"), m_Art.SpriteOf($"wheel-slice-{colour}")];
        ui.m_NonTokenRewardBG = m_Art.SpriteOf("wheel-prize-light");

        // The hub hangs from the whole wheel and not from the disc, so the turning body does not
        // carry it along.
        var hub = SceneObject.Draft("Hub", all).AddComponent<SkeletonAnimation>();
        (hub.Data, hub.m_AnimationName, hub.loop, hub.SortingOrder) = (m_Hub, "Wheel_Off", true, Hub);
        var spin = ui.m_Spin = all.AddComponent<GGWSpin>();
        (spin.m_Params, spin.m_Slots, spin.m_Wheel, spin.m_WheelAnimation) = (m_SpinParams, ui.m_Slots, body, hub);
        all.AddComponent<GGWSpinAudio>().m_Wheel = body;

        // The touch area reaches 50 pixels beyond the pin, to 384. It has to be a trigger, since
        // the pointer lies inside it and a solid circle would push against it.
        var touch = SceneObject.Draft("Touch", all);
        var shape = touch.AddComponent<CircleCollider>();
        (shape.Radius, shape.IsTrigger) = ((PinOfPointer + 50) / Artwork.PixelsPerUnit, true);
        var detector = touch.AddComponent<CircularSwipeDetector>();
        (detector.m_Params, detector.m_Collider) = (m_SwipeParams, shape);
        touch.AddComponent<SwipeInjector>();

        ui.m_ShuffleParticles = AddParticles(all);
        return all;
    }

    private GGWSlotUI AddSlot(SceneObject disc, int number)
    {
        var place = SceneObject.Draft($"Slot {number + 1}", disc);
        // Slot 1 stays upright and slot 2 is turned by -36 degrees. Everything below is placed as
        // if the slot pointed straight up.
        place.Transform.LocalAngles = new Vector3(0, 0, -number * Step);
        place.Layer = ObjectLayers.Named("Ignore Raycast");
        // The hub belongs to no slot.
        var area = place.AddComponent<PolygonCollider>();
        area.Points = [Corner(-1, HubRadius), Corner(-1, Rim), Corner(1, Rim), Corner(1, HubRadius)];
        area.IsTrigger = true;

        var slot = place.AddComponent<GGWSlotUI>();
        slot.m_SlotBG = Show(SceneObject.Draft("Slice", place), "wheel-slice-paper", Slice);
        slot.m_SlotHighlighter = Show(SceneObject.Draft("Light", place), "wheel-slice-light", Light);
        slot.m_SlotHighlighter.SceneObject.IsActive = false;
        slot.m_SlotRewardBG = Show(Put("Behind", place, Prize), "wheel-prize-light", Behind);
        // The outer object carries the distance and the enlargement of 1.24, which leaves the
        // position and scale of the picture itself at their defaults.
        slot.m_SlotRewardImage = Put("Prize", Put("Place", place, Prize)).AddComponent<SpriteRenderer>();
        slot.m_SlotRewardImage.SceneObject.Parent!.Transform.LocalScale = new Vector3(1.24f);
        slot.m_SlotRewardImage.SortingOrder = Thing;
        slot.m_QuantityText = Put("Quantity", place, Quantity).AddComponent<WorldLabel>();
        slot.m_QuantityText.SortingOrder = Words;
        slot.m_QuantityText.Size = new Vector2(110, 60) / Artwork.PixelsPerUnit;
        slot.m_QuantityText.Colour = Palette.White;
        (TextStyle.Number with { Size = 28, Colour = Palette.White, Contour = Palette.Ink, ContourWidth = 4 })
            .ApplyTo(slot.m_QuantityText.Block, 1 / Artwork.PixelsPerUnit);
        slot.m_QuantityText.Block.Vertical = VerticalAlignment.Middle;
        // Lies on the slot's centre line, 18 degrees from the studs with colliders on either side.
        slot.studTransform = Put("Middle of the edge", place, Rim).Transform;
        return slot;

        // Gives a corner on the border of the slot: at height up, the border is tan(18°) * up to
        // the side. At the rim that is about 0.325 * 288 = 94 pixels, at the hub about 21.
        static Vector2 Corner(int side, float up) =>
            new Vector2(side * MathF.Tan(float.DegreesToRadians(Step / 2)) * up, up) / Artwork.PixelsPerUnit;
    }

    /// <summary>Hub that stands still and twinkles while the wheel turns.</summary>
    private SkeletonData MakeHub()
    {
        var hub = new SkeletonDraft().Bone("hub", "").Slot("hub", "hub", m_Art.SpriteOf("wheel-hub"));
        // Each loop has its largest size at half its length, 300 of 600 and 1500 of 3000. AddWheel
        // starts the hub with "Wheel_Off" by name, so the names must stay in step.
        hub.Loop("Wheel_Idle", 600).Squash("hub", (0, Vector2.One), (300, new(1.06f)));
        hub.Loop("Wheel_Off", 3000).Squash("hub", (0, Vector2.One), (1500, new(1.015f)));
        return hub.Finish();
    }

    /// <summary>Adds the stand with the pointer, which the studs push aside and which falls back.</summary>
    private SceneObject AddStand(GGWheelUI ui)
    {
        var all = SceneObject.Draft("Stand");
        var foot = SceneObject.Draft("Foot", all);
        foot.Transform.LocalPosition = At(new Vector2(800, 958));
        Show(foot, "wheel-stand", 0);

        // Pin and pointer share one place, so the hinge turns the pointer around its upper end.
        // The pin is static and holds it there.
        var pin = Put("Pin", all, PinOfPointer);
        pin.AddComponent<RigidBody>().Kind = BodyKind.Static;
        var pointer = Put("Pointer", all, PinOfPointer);
        Show(pointer, "wheel-pointer", Hub);
        var body = pointer.AddComponent<RigidBody>();
        body.AngularDrag = 3;
        // Triangle with its tip 62 pixels below the pin, at 334 - 62 = 272 from the centre. The
        // studs reach from 278 to 298, so each one has to push the tip aside to pass. Changing the
        // rim, the pin or the tip can break this contact.
        pointer.AddComponent<PolygonCollider>().Points =
        [
            new Vector2(-20, -20) / Artwork.PixelsPerUnit, new Vector2(0, -62) / Artwork.PixelsPerUnit,
            new Vector2(20, -20) / Artwork.PixelsPerUnit,
        ];
        var hinge = pin.AddComponent<HingeJoint>();
        (hinge.ConnectedBody, hinge.HasLimits) = (body, true);
        var stopper = ui.m_Spin.m_Stopper = pin.AddComponent<GGWStopperHinge>();
        (stopper.m_Hinge, stopper.m_Body) = (hinge, body);
        return all;
    }

    private void AddHost(GGWheelUI ui, SceneObject stand)
    {
        var place = SceneObject.Draft("Admiral", stand);
        place.Transform.LocalPosition = At(new Vector2(470, 946));
        ui.m_Host = place.AddComponent<SkeletonAnimation>();
        (ui.m_Host.Data, ui.m_Host.m_AnimationName, ui.m_Host.loop) =
            (build.Get<AdmiralContent>().Skeleton, AdmiralContent.Idle, true);
    }

    private ParticleEmitter AddParticles(SceneObject all)
    {
        var sparks = SceneObject.Draft("Sparks", all).AddComponent<ParticleEmitter>();
        (sparks.Sprites, sparks.SortingOrder, sparks.StartsByItself) = ([build.Kit.SpriteOf("confetti")], Hub + 1, false);
        (sparks.Bursts, sparks.Life, sparks.Gravity) = ([new Burst(0, 60)], new Spread(0.6f, 1.2f), 4);
        (sparks.Speed, sparks.Size, sparks.Angle) = (new Spread(2, 6), new Spread(1, 1.8f), new Spread(0, 180));
        // The last two keys have the same colour and differ only in alpha, so the sparks fade out
        // over the last 40 percent of their life instead of vanishing at once.
        sparks.ColourOverLife = new ColourRow(
            new ColourKey(0, Palette.Butter), new ColourKey(0.6f, Palette.Mint), new ColourKey(1, Palette.Mint.WithAlpha(0)));
        return sparks;
    }

    private static void AddButtons(Pane screen, GGWheelUI ui, string title)
    {
        // Has the size that the camera is fitted to, with its middle at s_Middle, so places here
        // and places given to At use the same coordinates. The spin button, for example, is
        // centred at 630 + 170 = 800, below the hub.
        var stage = screen.Middle("Stage", 1600, 1000);
        var sign = stage.Part("Sign", new Rect(560, 12, 480, 84));
        sign.Fill("plate-honey");
        Pane.Localize(sign.Label("Prize wheel", TextStyle.TitleOn(Tone.Honey, 46), new Rect(20, 0, 440, 78)), title);
        var spin = stage.GreenButton("Spin", new Rect(630, 846, 340, 88));
        spin.SceneObject.Name = "Turn the wheel";
        Pane.Localize(spin, "ggw:spin:buy");
        spin.onTapped.Calls(ui, u => u.OnSpinButtonPressed);
        ui.m_SpinButton = spin.SceneObject;
        ui.m_SwipeHint = stage.Label(
            "or drag it in a circle", TextStyle.Number, new Rect(600, 960, 400, 36));
        Pane.Localize(ui.m_SwipeHint, "ggw:wheel:swipe");

        var shuffle = stage.Part("Mix", new Rect(1040, 854, 260, 74));
        var (button, price) = shuffle.BuyButton(Tone.Cream, "Mix", "1", new Rect(0, 0, 260, 74));
        Pane.Localize(button, "ggw:wheel:shuffle");
        button.onTapped.Calls(ui, u => u.OnManualShufflePressed);
        ui.m_ManualShufflePrice = button.SceneObject.AddComponent<PriceDisplay>();
        ui.m_ManualShufflePrice.m_PriceLabel = price;

        var left = screen.Part("Money", new Rect(0, 0, 460, 96));
        // The offset is half the size of the part, 460 / 2 and 96 / 2. It has to change together
        // with that size.
        left.Hang(new Vector2(0, 1), new Vector2(230, 48));
        ui.m_CurrencyHud = new CurrencyBar(left, [StaticCurrencyHud.Coins, StaticCurrencyHud.Gems]).Hud;
        var right = screen.Part("Way out", new Rect(0, 0, 96, 96));
        right.Hang(Vector2.One, new Vector2(-52, 50));
        var close = right.RoundButton(Tone.Coral, "icon-close", 48, 48, 33);
        close.onTapped.Calls(ui, u => u.OnCloseButtonPressed);
        ui.m_CloseButton = close.SceneObject;
        // The back key shares the handler of the close button, so both ways out behave alike.
        screen.BackKey().Calls(ui, u => u.OnCloseButtonPressed);
    }
}
