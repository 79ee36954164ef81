/*
 * Sets up the components that animate the town; the movement itself is left to them.
 * AddMovingThings places the traffic, fish, sparkles and sale sign, while helpers such as Moor,
 * AddClock and LetFlicker work on objects handed to them. Positions are given in town pixels, and
 * related objects are then gathered under one parent. That parent is what Cut later assigns to a
 * chunk, so all of this has to run before Cut.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Things that drive, bob, flicker and sparkle.</remarks>
internal sealed partial class Town
{
    /// <summary>Milliseconds after the player has come to town.</summary>
    private const float HourStrikes = 20_000;

    /// <summary>
    /// The index of an entry selects its layer and its drawing, so reordering entries changes both.
    /// </summary>
    private static readonly (float X, float Y, float Size)[] s_Sparkles =
    [
        (1000, 270, 0.7f), (1560, 380, 0.7f), (-330, 300, 0.7f), (2200, 460, 1), (-860, 760, 1), (2450, 980, 1),
        (700, 1540, 1), (1400, 1520, 1), (2150, 1470, 1), (-300, 1480, 1), (480, 272, 0.7f),
    ];

    private void AddMovingThings()
    {
        AddLorry();
        AddFerry();
        AddSparkles();
        AddCirclingFish(600, 1530, 260, 60);
        AddFish((-380, 1450, 1), (-330, 1476, 0.7f), (2380, 1400, -1), (1232, 1586, -0.9f), (-840, 1060, 0.9f));
        AddSaleSign();
    }

    /// <summary>Adds Bruno's lorry, which brings wood along the south lane.</summary>
    private void AddLorry()
    {
        // Holds the lorry and its way points, so that they move into the same chunk. The position
        // of the lane decides which: 1200 is below 1040, hence "south".
        var lane = Spot("South lane", Root, 1500, 1200);
        var lorry = Put("lorry", 1990, 1120, -0.95f).SceneObject;
        lorry.SetParent(lane);
        var car = lorry.AddComponent<CarMovement>();
        // The first way point equals the starting position of the lorry, so it does not jump when
        // it sets off.
        car.wayPoints = [Point(1990, 1120), Point(1880, 1166), Point(1400, 1190), Point(1120, 1192)];
        (car.speed, car.delay, car.movingSound) = (1.6f, 8, "event:/sfx/map/ambience/lorry");
        // Mirrored, since it drives to the left.
        var eyes = lorry.AddComponent<BoxCollider>();
        (eyes.Size, eyes.Offset, eyes.IsTrigger) =
            (new Vector2(90, 30) / Artwork.PixelsPerUnit, Local(110, -10), true);
        // A kinematic body without gravity neither falls nor gets pushed aside, which leaves the
        // position to CarMovement.
        var body = lorry.AddComponent<RigidBody>();
        (body.Kind, body.GravityFactor) = (BodyKind.Kinematic, 0);
        var driver = lorry.AddComponent<MapCar>();
        (driver.detector, driver.carMovement) = (eyes, car);

        Transform Point(float x, float y) => PutPoint(lane, x, y);
    }

    private void AddFerry()
    {
        // The lane lies in the "harbour" quarter and takes both way points along. On its own, the
        // point at x = 1200 would be sorted into "old_town".
        var lane = Spot("Ferry lane", Root, 2740, 352);
        var ferry = Spot("Ferry boat", lane, 0, 0, 0.62f);
        // The hull bobs inside the ferry, which travels. With both on one object, the two
        // movements would compete for the same position.
        var hull = Spot("Hull", ferry, 0, 0);
        Show(hull, m_Build.Art("town/harbour"), "ferry-boat").SortingLayer = s_Ground;
        Bob(hull, 0, 5);
        var way = ferry.AddComponent<LinearMovement>();
        (way.point1, way.point2) = (PutPoint(lane, 2740, 338), PutPoint(lane, 1200, 326));
        (way.speed, way.delay, way.randomDelay) = (0.7f, 12, true);
    }

    /// <summary>
    /// The point is created under Root, so x and y are town coordinates and not offsets from the
    /// lane, and only then moved to the lane.
    /// </summary>
    private Transform PutPoint(SceneObject lane, float x, float y)
    {
        var point = Spot("Way point", Root, x, y);
        point.SetParent(lane);
        return point.Transform;
    }

    /// <summary>Makes a thing bob on the water.</summary>
    /// <param name="reach">Amplitude in pixels.</param>
    /// <param name="period">Seconds.</param>
    private static void Bob(SceneObject thing, float reach, float period, float phase = 0)
    {
        // Reach affects only the sideways movement. The rise of 1.8 pixels and the tilt are fixed,
        // so a thing with reach 0, like the ferry, still bobs. Period is a divisor and must not be
        // zero; 5 gives frequencies of 0.8 up and down and 0.4 sideways.
        var floating = thing.AddComponent<Floating>();
        // The vertical frequency is double the horizontal one, which gives a figure of eight.
        (floating.amplitude_updown, floating.frequency_updown) = (1.8f / Artwork.PixelsPerUnit, 4 / period);
        (floating.amplitude_sideways, floating.frequency_sideways) = (reach / Artwork.PixelsPerUnit, 2 / period);
        (floating.amplitude_rotate, floating.frequency_rotate) = (2.2f, 2 / period);
        // Phase is a fraction of a full turn: 0.5 becomes pi.
        floating.generalOffset = phase * MathF.Tau;
    }

    /// <summary>Ties the boat to the jetty once it is repaired.</summary>
    private void Moor(GroupSelector boat)
    {
        var holder = SceneObject.Draft(GroupSelector.NotDefaultName, boat.SceneObject);
        holder.IsActive = false;
        // The deck bobs and carries the cleat with it, while the post hangs directly on the holder
        // and stays still. The rope is attached to both, so its ends move relative to each other.
        var cleat = Spot("Cleat", Spot("Deck", holder, 0, 0), -44, -12);
        Bob(cleat.Parent!, 5, 5);
        var rope = Spot("Rope", holder, -68, -15, 0.5f);
        var shown = rope.AddComponent<SpriteRenderer>();
        shown.Sprite = m_Art.SpriteOf("rope");
        rope.AddComponent<MapIgnoreForZoomCalculation>();
        var tie = rope.AddComponent<MapTwoPointAttachment>();
        (tie.anchor1, tie.anchor2) = (Spot("Post", holder, -92, -18).Transform, cleat.Transform);
    }

    /// <summary>Adds a clock that shows the player's local time, and spins when it is tapped.</summary>
    private void AddClock(GroupSelector tower, Vector2 middle)
    {
        // The tower must already have a look named "ticking"; without it there is nothing to
        // attach the face and works to.
        var ticking = tower.SceneObject.FindChild("ticking")!;
        ticking.AddComponent<SortingGroup>();
        m_Moving.AddHands(
            tower.SceneObject.AddComponent<RealDeviceTimeAnalogClock>(), Spot("Face", ticking, middle.X, middle.Y));
        // After years of standing still the clock strikes far too often.
        var works = new SkeletonDraft().Bone("hammer", "");
        // The loop lasts 150 seconds. The hammer reaches 30 degrees at 20 seconds, is back 0.4
        // seconds later, and the event comes at 20, 170, 320 seconds and so on.
        works.Loop("Hour", 150_000).Turn("hammer", (0, 0), (HourStrikes, 30), (HourStrikes + 400, 0)).Call(HourStrikes, "strike");
        var figure = SceneObject.Draft("Works", ticking).AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.loop) = (m_Bundle.Add("clock_works", works.Finish()), "Hour", true);
        // The trigger has to match the event name that the animation calls, or the cutscene does
        // not start.
        var strike = figure.SceneObject.AddComponent<SpineTriggeredCutscene>();
        (strike.m_SpineEventTrigger, strike.cutscene) = (["strike"], StoryContent.Named(TownScenes.StrikeHour));
    }

    private static void LetFlicker(SpriteRenderer glow)
    {
        glow.SortingLayer = s_Air;
        glow.SceneObject.AddComponent<LightFlicker>().tapFlickerSfx = "event:/sfx/map/common_ui/lamp_flicker";
        // The collider gives taps on the glow something to hit.
        glow.SceneObject.AddComponent<CircleCollider>().Radius = 20 / Artwork.PixelsPerUnit;
    }

    /// <summary>Four layers that fade in and out, out of step.</summary>
    private void AddSparkles()
    {
        // Must agree with the drawings, which are numbered from "sparkle-1" to "sparkle-4".
        const int layers = 4;
        var water = SceneObject.Draft("Sparkles", Root);
        var shimmer = water.AddComponent<WaterShimmer>();
        shimmer.objectsToPulse = [.. Enumerable.Range(1, layers).Select(i => SceneObject.Draft($"Layer {i}", water))];
        foreach (var (i, (x, y, size)) in s_Sparkles.Index())
        {
            // Entry 5 goes to the layer at index 1 and uses "sparkle-2". Eleven entries give the
            // first three layers three sparkles each and the last one two.
            var sparkle = Put($"sparkle-{i % layers + 1}", x, y, size, s_Ground);
            sparkle.SceneObject.SetParent(shimmer.objectsToPulse[i % layers]);
        }
    }

    private void AddFish(params ReadOnlySpan<(float X, float Y, float Size)> places)
    {
        foreach (var (x, y, size) in places)
        {
            var way = Spot("Fish", Root, x, y);
            // Deriving the phase from x keeps the fish out of step. The remainder is negative for
            // negative x, which does no harm: about -0.92 for x = -380 is the same point of the
            // turn as 0.08.
            Bob(way, 60, 26, phase: x / 97 % 1);
            var shadow = Spot("fish-shadow", way, 0, 0, size).AddComponent<SpriteRenderer>();
            (shadow.Sprite, shadow.SortingLayer) = (m_Art.SpriteOf("fish-shadow"), s_Ground);
            // The sign of the size is dropped for the scales: -0.9 gives 0.9 and 0.63.
            var swims = shadow.SceneObject.AddComponent<FishAlphaAndScale>();
            (swims.scale1, swims.scale2) = (Math.Abs(size), Math.Abs(size) * 0.7f);
            (swims.color1, swims.color2) = (Colour.White, Colour.White.WithAlpha(0.2f));
        }
    }

    /// <summary>Adds parasols in colours that change with each visit.</summary>
    private void AddParasols(params ReadOnlySpan<(float X, float Y, float Size)> places)
    {
        foreach (var (x, y, size) in places)
        {
            Stand("parasol", x, y, size).AddComponent<SetRandomMaterialInstanceColor>().colors =
                [Colour.White, Colour.Parse("#FFE7A8"), Colour.Parse("#D9C7FF")];
        }
    }

    /// <summary>Adds a spot with a random thing that is replaced after a while.</summary>
    private void AddByChance(float x, float y, params ReadOnlySpan<(string Drawing, float Size)> things)
    {
        // The selector chooses among its children, so each thing is placed at the same spot and
        // then moved below it.
        var place = Spot("By chance", Root, x, y);
        place.AddComponent<LocalRandomGroupSelector>();
        foreach (var (drawing, size) in things)
            Stand(drawing, x, y, size).SetParent(place);
    }

    private void HangOutByDay(SceneObject washing)
    {
        // The selector sits on a parent, so it is not switched off together with the washing. The
        // position of the line, with x below zero, puts both into the "farm" chunk.
        var line = Spot("Washing line", Root, -420, 500);
        washing.SetParent(line);
        line.AddComponent<LocalTimeOfDaySelector>().childParams = [new() { obj = washing, timeOn = 7, timeOff = 20 }];
    }

    /// <summary>Sign beside the cupcake while that is on sale.</summary>
    private void AddSaleSign()
    {
        const int bakery = 11;
        var sign = Put("for-sale", 1070, 512).SceneObject;
        // Hidden at first; only the selector shows it, as its object for the closed but
        // purchasable state.
        sign.IsActive = false;
        // BelongsToScene keeps objects with this selector in the scene, and the sign stays there
        // too as its child.
        var bakeryState = SceneObject.Draft("Bakery", Root).AddComponent<VenueOpenClosedSelector>();
        sign.SetParent(bakeryState.SceneObject);
        (bakeryState.venueId, bakeryState.closedPurchasable) = (bakery, sign);
    }
}
