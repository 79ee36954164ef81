/*
 * Lays out a page of labelled examples in the game world and adds it to the bundle as one scene.
 * Add makes the camera and the page first, then runs the group methods, and each call to Cell
 * inside them takes the next place in the grid, so the order of calls decides where an example
 * appears. Put, Point, PutBuoy and Write hang drawings, bare positions, figures and text below a
 * cell. What belongs at the top of the scene is collected in m_Roots, which is copied into the
 * scene at the very end.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>One example of each component for pieces of the town.</summary>
internal sealed partial class GalleryTownScene(BundleDraft bundle, ContentBuild build, SkeletonData buoy)
{
    /// <summary>
    /// In page units. A page 1000 high holds seven rows: the seventh has its origin at 6 * 140 +
    /// 112 = 952, and an eighth would start at 1092, below the edge. That makes 56 cells the limit
    /// unless these sizes or the page change.
    /// </summary>
    private const int Columns = 8;
    private const float CellWidth = 176, CellHeight = 140;

    private readonly Artwork m_Town = build.Art("town");
    private readonly MovingThings m_Moving = new(build, bundle);
    /// <summary>
    /// Top objects of the scene. Children of a cell come along with it and must not be added here
    /// as well.
    /// </summary>
    private readonly List<SceneObject> m_Roots = [];
    /// <summary>
    /// Null until Add creates it; Cell writes its label here, so no cell can be made earlier.
    /// </summary>
    private Pane m_Page = null!;
    /// <summary>
    /// Number of cells handed out so far, which is also the index of the next one.
    /// </summary>
    private int m_Cells;

    public void Add()
    {
        var camera = GalleryThings.MakeCamera(Colour.Parse("#A9D98C"));
        // Half of the page's height of 1000, turned into world units, so the view is exactly as
        // high as the page.
        camera.GetComponent<Camera>()!.HalfHeight = 500 / Artwork.PixelsPerUnit;
        // In the world, like the examples it labels, so that the camera can leave it.
        m_Page = Pane.InWorld("Page", build.Kit, new Vector2(1600, 1000), SortingLayer.Named("World UI"));
        m_Roots.AddRange(camera, m_Page.Object);
        AddMovement();
        AddColours();
        AddFigures();
        AddFrames();
        AddSwitches();
        AddSmallPieces();
        AddTaps();
        AddParts(camera);
        AddButtons();
        // Has to stay last: the spread copies the list, and a root added later would be missing
        // from the scene.
        bundle.AddScene("GalleryTown", [.. m_Roots]);
    }

    /// <returns>Position of the example.</returns>
    private SceneObject Cell(string label)
    {
        // The column is the remainder and the row the whole quotient. Index 9, for example, gives
        // column 1 and row 1, so x = 176 + 96 = 272 and y = 140 + 112 = 252. The origin is the
        // middle of the cell, and the label starts 8 units below it.
        var (x, y) = (m_Cells % Columns * CellWidth + 96, m_Cells / Columns * CellHeight + 112);
        m_Cells++;
        m_Page.Label(label, TextStyle.Small.Centred, new Rect(x - CellWidth / 2 + 4, y + 8, CellWidth - 8, 24));
        var place = GalleryThings.Place(label, x, y);
        m_Roots.Add(place);
        return place;
    }

    /// <summary>
    /// Position is in page units relative to the parent. A negative size mirrors the drawing left
    /// to right, since the height takes the absolute value and stays upright. Whatever is hung
    /// below the result inherits its scale, which is why waypoints and partners are hung on the
    /// cell instead.
    /// </summary>
    private SpriteRenderer Put(SceneObject parent, string drawing, float x = 0, float y = 0, float size = 1)
    {
        var made = Point(parent, x, y);
        made.Name = drawing;
        made.Transform.LocalScale = new Vector3(size, Math.Abs(size), 1);
        return made.Show(m_Town.SpriteOf(drawing));
    }

    /// <summary>
    /// Makes an empty child at a position in page units. Page y grows downwards and world y
    /// upwards, hence the minus sign: a y of -30 lies above the parent's origin. The caller gives
    /// it components or uses its transform as a waypoint.
    /// </summary>
    private static SceneObject Point(SceneObject parent, float x, float y)
    {
        var made = SceneObject.Draft("Point", parent);
        made.Transform.LocalPosition = new Vector3(x, -y, 0) / Artwork.PixelsPerUnit;
        return made;
    }

    /// <summary>
    /// Makes a looping buoy figure 12 units above the cell's origin. The clip is a plain string, so
    /// a misspelt name is not caught when compiling.
    /// </summary>
    private SkeletonAnimation PutBuoy(SceneObject parent, string clip, float x = 0)
    {
        var figure = Point(parent, x, -12).AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.loop, figure.SortingOrder) = (buoy, clip, true, 2);
        figure.Transform.LocalScale = new Vector3(0.5f, 0.5f, 1);
        return figure;
    }

    private void AddMovement()
    {
        var road = Cell("Drives");
        var car = Put(road, "lorry", 0, 0, 0.5f).SceneObject.AddComponent<CarMovement>();
        car.wayPoints = [Point(road, -50, 0).Transform, Point(road, 0, -30).Transform, Point(road, 50, 0).Transform];
        (car.speed, car.delay, car.onlyStartIfOffscreen, car.fadeTime) = (0.3f, 1, false, 0.4f);

        // Both end points hang on the cell, so they stay put while the trawler moves between them.
        var line = Cell("Passes");
        var way = Put(line, "trawler", 0, 0, 0.5f).SceneObject.AddComponent<LinearMovement>();
        (way.point1, way.point2) = (Point(line, -70, 0).Transform, Point(line, 70, 0).Transform);
        (way.speed, way.delay, way.onlyStartIfOffscreen, way.fadeTime) = (0.3f, 1, false, 0.4f);
        // Cannot be tapped while the movement waits.
        LetGive(way.SceneObject).AddComponent<MovementMapCondition>().linearMovement = way;

        var floating = Put(Cell("Floats"), "rowing-boat").SceneObject.AddComponent<Floating>();
        (floating.amplitude_updown, floating.amplitude_rotate) = (0.04f, 5);
        var wobble = Put(Cell("Wobbles"), "cloud").SceneObject.AddComponent<WobbleEffect>();
        wobble.root = wobble.Transform;
        (wobble.amplitude_PosX, wobble.amplitude_PosY, wobble.amplitude_ScaleX, wobble.amplitude_ScaleY) =
            (0.1f, 0.02f, 0.1f, 0.06f);

        var rod = Cell("Keeps its distance");
        // With the up and down movement at zero, the post sways just sideways; the sheep gets its
        // motion from KeepFixedDistanceFrom.
        var post = Put(rod, "buoy", -30).SceneObject.AddComponent<Floating>();
        (post.amplitude_updown, post.amplitude_sideways) = (0, 0.2f);
        var kept = Put(rod, "sheep", 30).SceneObject.AddComponent<KeepFixedDistanceFrom>();
        (kept.target, kept.radius) = (post.SceneObject, 0.6f);

        var rain = Cell("Follows a particle");
        var stars = Point(rain, 0, -10).AddComponent<ParticleEmitter>();
        (stars.Loops, stars.Rate, stars.Life, stars.Sprites) = (true, 1, 2, [m_Town.SpriteOf("star-17")]);
        (stars.Speed, stars.SortingOrder) = (0.4f, 2);
        Put(rain, "far-gull").SceneObject.AddComponent<ParticleFollower>().targetParticleSystem = stars;

        var copy = Cell("Follows another");
        var model = Put(copy, "buoy").SceneObject.AddComponent<Floating>();
        (model.amplitude_sideways, model.amplitude_rotate) = (0.3f, 12);
        Put(copy, "star-17").SceneObject.AddComponent<SlaveTransformSync>().target = model.SceneObject;
        var size = Put(Cell("Any size"), "tree").SceneObject.AddComponent<SetRandomScale>();
        (size.minScale, size.maxScale) = (0.3f, 0.8f);

        var tied = Cell("A rope");
        var end = Put(tied, "rowing-boat", 40, 0, 0.6f).SceneObject.AddComponent<Floating>();
        end.amplitude_sideways = 0.15f;
        // One end is a buoy without any movement and the other a boat that sways, so the rope has
        // to adapt to a changing distance.
        var rope = Put(tied, "rope", 0, -10, 0.6f).SceneObject.AddComponent<MapTwoPointAttachment>();
        (rope.anchor1, rope.anchor2) = (Put(tied, "buoy", -50, 0, 0.6f).Transform, end.Transform);
    }

    private void AddColours()
    {
        var lamp = Put(Cell("Flickers"), "diner-glow", 0, -30, 0.4f).SceneObject;
        lamp.AddComponent<CircleCollider>().Radius = 0.3f;
        lamp.AddComponent<LightFlicker>().onTimeMax = 6;
        var water = Cell("Shimmers");
        water.AddComponent<WaterShimmer>().objectsToPulse =
            [.. Enumerable.Range(1, 4).Select(i => Put(water, $"sparkle-{i}", 0, -30, 0.8f).SceneObject)];
        var fish = Put(Cell("Dives"), "fish-shadow", 0, -20).SceneObject.AddComponent<FishAlphaAndScale>();
        (fish.color1, fish.sineSpeed) = (Colour.White, 1);
        Put(Cell("Any colour"), "parasol").SceneObject.AddComponent<SetRandomMaterialInstanceColor>().colors =
            [Colour.White, Palette.Butter, Palette.Teal];

        var fade = Put(Cell("Fades"), "flower-bed").SceneObject.AddComponent<GalleryFade>();
        // GalleryFade works on the FadeInOut that it is handed here, so the two have to be linked
        // explicitly even though they share an object.
        fade.m_Fade = fade.SceneObject.AddComponent<FadeInOut>();
        fade.m_Fade.pingPong = true;
        var bank = Cell("Fog that clears");
        var fog = Point(bank, 0, -40);
        // Starts switched off, and the DelayedEnabler below turns it on with a delay of 4. That
        // component sits on the cell, which stays active, and not on the fog.
        fog.IsActive = false;
        // Spreads the three drawings to x -30, 0 and 30, with the middle one 10 units higher than
        // its neighbours (y 10, 0, 10).
        for (var i = 1; i <= 3; i++)
            Put(fog, $"fog-{i}", (i - 2) * 30, i % 2 * 10, 0.3f);
        fog.AddComponent<FogOfWarAnimateOut>();
        var later = bank.AddComponent<DelayedEnabler>();
        (later.objectToEnable, later.delaySeconds) = (fog, 4);
        Put(Cell("Fog before the town"), "fog-2", 0, -30, 0.2f).SceneObject.AddComponent<FogOfWarParallax>()
            .parallaxFactor = 0.02f;
        var loading = Put(Cell("Fog until it is loaded"), "fog-1", 0, -30, 0.3f);
        loading.SceneObject.AddComponent<MapLoadingFog>().bundles = ["bundle_credits_ui_scene"];
        var grid = Cell("A field of copies").AddComponent<MapInstancedGrid>();
        // Drafted without a parent and stored in the bundle as a prefab, so it is no root of the
        // scene; the grid holds the reference.
        var tuft = SceneObject.Draft("gallery_tuft");
        tuft.Show(m_Town.SpriteOf("tuft"), -1);
        (grid.prefab, grid.gridSize) = (bundle.Add("gallery_tuft", tuft), new Vector2(1.76f, 1.62f));
    }

    private void AddFigures()
    {
        var clock = Cell("A clock");
        m_Moving.AddHands(clock.AddComponent<RealDeviceTimeAnalogClock>(), Point(clock, 0, -40), 2.5f);
        var moved = Cell("Gets a movement");
        // The figure starts with the clip "Still", so the change to "Rock" can be seen.
        var setter = moved.AddComponent<SetSpineAnimation>();
        (setter.targetSpineObject, setter.animationName) = (PutBuoy(moved, "Still"), "Rock");
        var dressed = Cell("Gets a body");
        var body = dressed.AddComponent<SetSpineSkeleton>();
        (body.targetSpineObject, body.skeletonDataAsset) = (PutBuoy(dressed, "Rock"), buoy);

        var placed = Cell("Placed by a movement");
        var star = Put(placed, "star-17").SceneObject;
        var mover = placed.AddComponent<SetTransformBySpineAnim>();
        (mover.targetGameObject, mover.sourceSkeletonAnimations) = (star, [PutBuoy(placed, "Hop")]);
        // The name has to match the clip that the figure plays, or the mapping has nothing to
        // apply to. The position is relative to the cell, because the star is a child of the cell
        // and not of the figure.
        mover.mappings = [new() { animName = "Hop", localPosition = new Vector3(0.4f, 0.5f, 0), localScale = new Vector3(1.5f) }];

        var status = Cell("Only while it rocks");
        var enabler = status.AddComponent<EnableBySpineStatus>();
        enabler.skeletonAnimation = PutBuoy(status, "Rock");
        enabler.rule = new()
        {
            affectedObjects = [Put(status, "star-17", 30, -60).SceneObject], animationNames = ["Rock"], setEnable = true,
        };
        var pair = Cell("In step");
        var leader = PutBuoy(pair, "Rock", -30);
        // The random start is given to the leader alone, so if the two agree it comes from the
        // synchronisation and not from equal starting points.
        leader.SceneObject.AddComponent<MapAnimRandomInitializer>();
        PutBuoy(pair, "Rock", 30).SceneObject.AddComponent<SlaveSpineAnimationSync>().target = leader;

        var grey = PutBuoy(Cell("Other material"), "Rock").SceneObject.AddComponent<SetSpineMaterial>();
        grey.m_Material = bundle.Add("gallery_buoy_grey", new Material("gallery_buoy_grey", Shader.Parse("Greyscale")));
        var skin = Cell("Other clothes");
        var guest = Point(skin, 0, 0).AddComponent<SkeletonAnimation>();
        (guest.Data, guest.m_AnimationName, guest.loop) = (build.Get<MiloContent>().Skeleton, "WaitingInLine", true);
        guest.Transform.LocalScale = new Vector3(0.22f, 0.22f, 1);
        guest.SceneObject.AddComponent<SetSpineSkin>().skinName = Colouring.Second;
        var follower = Cell("On a bone");
        var bone = Put(follower, "star-17").SceneObject.AddComponent<BoneFollower>();
        bone.Bone = "bell";
        // The star is no child of the buoy; it learns which skeleton to follow from this
        // component, while the bone's name is set on the follower itself.
        var assigner = follower.AddComponent<SetBoneFollowerSkeleton>();
        (assigner.targetBoneFollower, assigner.sourceSkeletonRenderer) = (bone, PutBuoy(follower, "Rock"));
    }

    private void AddFrames()
    {
        var tester = Cell("Again after a while");
        m_Moving.AddStrengthTester(Point(tester, 0, 0)).Transform.LocalScale = new Vector3(0.5f);
        var loop = Point(Cell("Comes and goes"), 0, 0);
        loop.Transform.LocalScale = new Vector3(0.5f);
        loop.AddComponent<MeshRenderer>();
        loop.AddComponent<FlashAnimRenderer>().Data = m_Moving.Strength;
        loop.AddComponent<FlashAnimController>().LabelToAutoPlay = "strike";
        var loops = loop.AddComponent<LoopAnimations>();
        (loops.onTime, loops.animationSequences) = (3, [new() { labels = ["strike"] }]);

        var late = Cell("Begins later");
        var shown = Put(late, "hedge", 0, 0, 0.4f).SceneObject;
        var animator = late.AddComponent<Animator>();
        // The clip is drafted relative to the cell that carries the animator. It begins and ends
        // at 0.4, which is also the size the hedge was put at, so there is no jump when the delay
        // ends or when the loop starts over.
        animator.Data = bundle.Add("gallery_late_clips", new AnimatorData().AddState(
            "Grow", new ClipDraft(late).Scale(shown, (0, 0.4f), (700, 0.6f), (1400, 0.4f)).Finish(), loops: true));
        late.AddComponent<DelayAnimation>().delay = 2;
        late.AddComponent<AnimatorEventHandler>();

        var effect = Cell("A new look");
        var place = Put(effect, "fountain", 0, 0, 0.6f).SceneObject;
        var stars = place.AddComponent<MapItemEnableFx>();
        (stars.particleFxPrefab, stars.offset, stars.sortOrder) = (m_Moving.NewLook, new Vector2(0, 0.5f), 5);
        place.AddComponent<BoxCollider>().Size = new Vector2(1);
        // This GalleryFade gets an effect and no m_Fade, while the one in AddColours gets a fade
        // and no m_Effect, so the component has to cope with either being unset.
        place.AddComponent<GalleryFade>().m_Effect = stars;
    }

    private void AddSwitches()
    {
        var chance = Cell("By chance");
        // The three drawings share one spot as children of the cell, and the selector receives no
        // list. Anything else put into this cell would therefore sit among its choices.
        foreach (var drawing in new[] { "tree", "pine", "tree-autumn" })
            Put(chance, drawing, 0, 0, 0.5f);
        chance.AddComponent<LocalRandomGroupSelector>().randomPhaseLengthSeconds = 10;
        var hours = Cell("By the hour");
        // The two ranges complement each other. The second has a timeOn later than its timeOff and
        // so runs across midnight: at 21 the glow is due and the parasol is not, and at 12 it is
        // the other way round.
        hours.AddComponent<LocalTimeOfDaySelector>().childParams =
        [
            new() { obj = Put(hours, "parasol", 0, 0, 0.6f).SceneObject, timeOn = 7, timeOff = 20 },
            new() { obj = Put(hours, "diner-glow", 0, -40, 0.3f).SceneObject, timeOn = 20, timeOff = 7 },
        ];
        var venue = Cell("Closed, for sale, open");
        // Both drawings stand on the same spot and would overlap if shown together. The dimmer
        // below uses the same venue id, so the two examples change along with one venue.
        var selector = venue.AddComponent<VenueOpenClosedSelector>();
        selector.venueId = 11;
        selector.closedPurchasable = Put(venue, "for-sale").SceneObject;
        selector.closedNotPurchasable = Put(venue, "bakery-closed", 0, 0, 0.4f).SceneObject;
        var dim = Put(Cell("Dark until it opens"), "diner", 0, 0, 0.4f);
        var dimmer = dim.SceneObject.AddComponent<VenueOpenCloseDim>();
        (dimmer.m_VenueId, dimmer.m_SpriteRenderers) = (11, [dim]);

        var slaves = Cell("There while another is");
        var source = Put(slaves, "buoy", -30).SceneObject;
        var slave = slaves.AddComponent<SlaveEnabler>();
        (slave.source, slave.target) = (source, Put(slaves, "sheep", 30).SceneObject);
        // Mind the names: target here is the buoy, the very object that SlaveEnabler calls its
        // source.
        slaves.AddComponent<SlaveAnimatorEnable>().target = source;
        Put(Cell("Letters"), "bottle", 0, -20).SceneObject.AddComponent<VisibleOnInbox>();
        var preview = Cell("Only for a quest");
        preview.AddComponent<QuestPreview>().ObjEnabledByQuest = Put(preview, "cargo").SceneObject;
        Write(Cell("Stars of a restaurant"), "0").SceneObject.AddComponent<VenueButtonStarCounter>().venueId = 1;
    }

    private void AddSmallPieces()
    {
        var bubble = Cell("Says something");
        bubble.AddComponent<MapSpeechBubble>().text = Write(bubble, "Ahoy!");
        var drop = Write(Cell("Letters that drop"), "Harbour").SceneObject.AddComponent<TextMeshDrop>();
        (drop.DropHeight, drop.autoPlay) = (0.4f, true);
        var wall = Cell("A wall of copies").AddComponent<RepeatedWallSorter>();
        // The tile is a child of the cell that carries the sorter, and its copies are spaced by
        // offsetPerTile.
        wall.genesisWallTile = Put(wall.SceneObject, "fence", 0, 0, 0.4f).SceneObject;
        (wall.amountOfTiles, wall.offsetPerTile) = (3, new Vector2(0.28f, 0));

        // Markers that only other components look for.
        var marks = Cell("Marked for others");
        var thing = Put(marks, "cargo", 0, 0, 0.6f).SceneObject;
        thing.AddComponent<RegionSwitch>();
        thing.AddComponent<DanceFloorManager>();
        thing.AddComponent<MapItemServerData>().uiIcon = m_Town.SpriteOf("cargo");
        thing.AddComponent<MapGroupServerData>();
        thing.AddComponent<MapBuildStepEnable>();
        thing.AddComponent<IgnoreForChunkBoundsCalc>();
        thing.AddComponent<MapItemUIButtonSettings>();
        thing.AddComponent<SpineStatusOverride>();
        thing.AddComponent<MapScreenshotter>();
        thing.AddComponent<MapCharacterReparentingZone>();
        thing.AddComponent<MapCharacterAnimationNameLookups>();
        thing.AddComponent<SpawnRuleQuestOverride>().characterPrefabName = "nell";
    }

    /// <summary>
    /// Puts text 30 units above the place and returns the label, so that a caller can add a
    /// component to the same object or hand it to one.
    /// </summary>
    private static WorldLabel Write(SceneObject place, string text)
    {
        // Converts page units to world units for both the box and the text style. It has to be a
        // floating point division: with a whole-number PixelsPerUnit above one the result would be
        // 0 and the text would vanish.
        const float unit = 1 / Artwork.PixelsPerUnit;
        var label = Point(place, 0, -30).AddComponent<WorldLabel>();
        (label.Size, label.Colour, label.SortingOrder) = (new Vector2(160, 50) * unit, Palette.Ink, 5);
        TextStyle.Headline.ApplyTo(label.Block, unit);
        label.Text = text;
        return label;
    }
}
