/*
 * Builds the scene of the mini-game, in which the surroundings stream past the boat. Banks and
 * rocks are strips that slide down a path and start again from above, the water is one repeating
 * texture, and starfish and jellyfish come from spawners in the three lanes. Add calls a helper
 * for each larger part; the boat has to exist before the dolphin and the hint, and the lanes
 * before the hint. Places are given in pixels with heights growing downwards, while colliders,
 * offsets and cloud bounds are in world units with Y upwards.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Mini-game: a dinghy runs up a channel of three lanes with a dolphin beside it. Starfish earn points, jellyfish and
/// rocks hurt.
/// </summary>
internal sealed class DolphinRunContent() : FeatureContent("dolphin-run")
{
    private const int Game = 7;
    private const float Boat = 780, HintHeight = 560;

    /// <summary>Height at which starfish and jellyfish surface, just below the numbers.</summary>
    private const float Surfacing = 230;

    /// <summary>Distance between lanes.</summary>
    private const float Lane = 3.2f * MiniGameStage.PixelsPerUnit;

    /// <summary>
    /// Factors for the distance from the middle at 800: lane -1 lies at 800 - Lane, lane 1 at 800 +
    /// Lane. Keep them from left to right, as lanes[1] is used as the middle and lanes[2] as the
    /// right one.
    /// </summary>
    private static readonly int[] s_Lanes = [-1, 0, 1];

    /// <summary>
    /// Things on both banks from far to near, also beyond the edges of a usual window. They are repeated after
    /// <see cref="SceneryHeight"/>.
    /// </summary>
    private static readonly (string Drawing, float X, float Y, float Scale)[] s_Scenery =
    [
        ("run-bollard", 263, 120, 1), ("tree-autumn", -90, 180, 1.6f), ("tree", 1530, 200, 1.6f),
        ("pine", 1860, 240, 1.5f), ("townhouse-rose", 62, 250, 1.4f), ("townhouse-sky", -290, 300, 1.4f),
        ("tree", 146, 300, 1), ("run-parasol", 1376, 300, 1), ("townhouse-rose", 1700, 300, 1.4f),
        ("pine", -40, 360, 1.4f), ("run-bollard", 263, 420, 1), ("townhouse-butter", -110, 430, 1.4f),
        ("bench", 186, 440, 1), ("tree-blossom", 1690, 460, 1.5f), ("tree", -260, 470, 1.6f),
        ("townhouse-mint", 1524, 480, 1.4f), ("townhouse-butter", 1870, 540, 1.4f), ("townhouse-sky", 62, 545, 1.4f),
        ("bush", 1440, 560, 1.3f), ("bush", 120, 600, 1.1f), ("tree", -100, 620, 1.7f), ("tree-blossom", 44, 700, 1.4f),
        ("pine", 1470, 700, 1.4f), ("townhouse-rose", -290, 720, 1.4f), ("run-bollard", 263, 720, 1),
        ("run-parasol", 1372, 720, 1), ("tree", 1690, 720, 1.7f), ("tree-autumn", 1850, 720, 1.6f),
        ("cargo", 188, 790, 1), ("tree-autumn", 1548, 860, 1.6f), ("townhouse-butter", 62, 870, 1.4f),
        ("townhouse-mint", -110, 880, 1.4f), ("tree", 1880, 880, 1.6f), ("tree-blossom", -250, 900, 1.5f),
        ("townhouse-sky", 1700, 900, 1.4f),
    ];

    /// <summary>
    /// Also the length of the strip's path. The spacing should run on over the seam: bollards stand
    /// at 120, 420 and 720, and the next copy's first comes at 900 + 120 = 1020, again 300 on.
    /// </summary>
    private const float SceneryHeight = 900;

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.AssetSets.Add(AssetRequirementNames.kMinigameDLC, $"bundle_{Name}");
        // Drawing order from below: water -60, banks -40, quay and beach -35, scenery -30, rocks
        // 4, starfish and jellyfish 5, wake 8, splash 9, boat 10, blow 11, dolphin 12, clouds 41,
        // shade 60.
        var stage = new MiniGameStage(build, Game, art, "run-backdrop");
        AddWater(build, stage, art);
        stage.PutAcross("run-banks", order: -40);
        AddScenery(stage);
        AddClouds(stage);
        stage.PutAcross("run-shade", order: 60);
        var boat = AddBoat(stage, art);
        AddDolphin(stage, art, boat);
        AddSight(stage);
        var lanes = AddPowers(stage, art);
        AddStones(stage);
        stage.Root.AddComponent<SwipeDetector>();
        var hint = stage.AddHint(800, HintHeight).Object.AddComponent<MG7Hint>();
        (hint.m_Boat, hint.m_Lanes) = (boat.Transform, lanes);
        // The same three x as the lanes, but at the height of the hint, so the index of a place
        // equals that of its lane in m_Lanes.
        hint.m_Places =
            [.. s_Lanes.Select(lane => stage.Behind.Point("Target", 800 + lane * Lane, HintHeight).Transform)];
        stage.AddPrompt("minigame:7:prompt");
        stage.Finish<MG7GamePlayUI, MG7DataCalculator>();
    }

    /// <summary>Adds ripples that stream towards the player.</summary>
    private static void AddWater(ContentBuild build, MiniGameStage stage, Artwork art)
    {
        const float tile = 1000, width = 1600, height = 1800;
        var (sprite, bundle) = (art.SpriteOf("run-water"), build.Bundle(MiniGameStage.Bundle));
        var area = sprite.Area;
        // The sprite is an area of a texture, and repeating works on whole textures, so the area
        // is copied into a texture of its own. Otherwise whatever lies beside the sprite would
        // show in the water too.
        var picture = sprite.Texture!.Read((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        var ripples = bundle.Add("ripples_picture", new Texture(picture.Width, picture.Height, picture.Pixels) { IsRepeating = true });
        var water = stage.Mark("Water", width / 2, 500).SceneObject.AddComponent<MeshRenderer>();
        water.Mesh = bundle.Add("ripples_mesh", Mesh.Rectangle(
            width / MiniGameStage.PixelsPerUnit, height / MiniGameStage.PixelsPerUnit, Colour.White));
        // 1600 / 1000 = 1.6 repeats across and 1800 / 1000 = 1.8 down, so a tile stays square on
        // the mesh. From its middle at 500 the mesh reaches 900 up and down, from -400 to 1400.
        water.Material = bundle.Add("ripples", new Material
        {
            Texture = ripples, TextureScale = new Vector2(width, height) / tile,
        });
        water.SortingOrder = -60;
        water.SceneObject.AddComponent<MGTextureOffset>();
    }

    private static void AddScenery(MiniGameStage stage)
    {
        const float leftLine = 658, rightLine = 942;
        var strip = stage.Mark("Banks", 0, 0).SceneObject;
        // Four copies, at -1800, -900, 0 and 900. When the strip has moved 900 down they begin at
        // -900, 0, 900 and 1800, so the view is still covered above and below.
        for (var top = -2 * SceneryHeight; top <= SceneryHeight; top += SceneryHeight)
        {
            stage.Put("run-quay", 0, top, order: -35, parent: strip);
            stage.Put("run-beach", 0, top, order: -35, parent: strip);
            stage.Put("run-floats", leftLine, top, order: -35, parent: strip);
            stage.Put("run-floats", rightLine, top, order: -35, parent: strip);
            foreach (var (drawing, x, y, scale) in s_Scenery)
                stage.Put(drawing, x, top + y, order: -30, scale, strip);
        }
        // The way is exactly one SceneryHeight, so at the jump back each copy lands where the one
        // above it stood, and the picture in view doesn't change. Another length would show as a
        // jerk.
        Move(strip, stage.Mark("Banks begin", 0, 0), stage.Mark("Banks end", 0, SceneryHeight));
    }

    /// <summary>Moves the strip down, and restarts it from above.</summary>
    private static void Move(SceneObject strip, params Transform[] path)
    {
        var mover = strip.AddComponent<MG7MoveAlongPath>();
        (mover.m_Path, mover.m_SortDirection) = (path, -Vector3.UnitY);
    }

    /// <summary>Adds the shadows of clouds, as the channel is seen from above.</summary>
    private static void AddClouds(MiniGameStage stage)
    {
        const float top = 5, bottom = -5, beyond = 16;
        // The bounds are in world units around the middle, so bottom is the negative one. Order 41
        // puts the shadows over boat and dolphin, but under the shade.
        var clouds = stage.Mark("Clouds", 800, 500).SceneObject.AddComponent<MG7CloudsMovement>();
        clouds.m_Clouds = [AddCloud(3.4f), AddCloud(2.8f), AddCloud(2.2f)];
        (clouds.m_Speed, clouds.m_MinX, clouds.m_MaxX, clouds.m_MinY, clouds.m_MaxY) = (0.12f, -beyond, beyond, bottom, top);

        SpriteRenderer AddCloud(float scale)
        {
            var cloud = stage.Put("run-cloud", 800, 500, order: 41, scale);
            cloud.Colour = Colour.White.WithAlpha(0.18f);
            return cloud;
        }
    }

    private static SceneObject AddBoat(MiniGameStage stage, Artwork art)
    {
        var boat = stage.Mark("Boat", 800, Boat).SceneObject;
        boat.Tag = MiniGameTags.Player;
        // Kinematic, so it is moved by code and not by gravity or impacts; the trigger reports
        // contacts without pushing. Half the hull and a rock's radius make 0.6 + 0.6 = 1.2, less
        // than the 3.2 between lanes, so a rock one lane away isn't touched.
        boat.AddComponent<RigidBody>().Kind = BodyKind.Kinematic;
        var hull = boat.AddComponent<BoxCollider>();
        (hull.Size, hull.IsTrigger) = (new Vector2(1.2f, 2.1f), true);
        stage.Put("run-wake", 0, 10, order: 8, scale: 0.86f, parent: boat);
        var player = boat.AddComponent<MG7Player>();
        var dinghy = new SkeletonDraft { UsualMix = 80 }.Bone("boat", "").Slot("boat", "boat", art.SpriteOf("run-dinghy"));
        dinghy.Loop(MG7Player.kIdle, 1200).Turn("boat", (0, -2), (600, 2)).Squash("boat", (0, new(1, 1)), (600, new(1.02f, 0.98f)));
        dinghy.Clip(MG7Player.kCorrect)
            .Squash("boat", (0, new(1, 1)), (90, new(0.94f, 1.08f)), (220, new(1.06f, 0.96f)), (340, new(1, 1)));
        dinghy.Clip(MG7Player.kInCorrect).Turn("boat", (0, 0), (80, -14), (200, 12), (320, -8), (440, 5), (560, 0));
        player.m_Character = stage.Figure(boat, "dinghy", dinghy.Finish(), MG7Player.kIdle, order: 10, scale: 0.76f);
        var blow = stage.Put("run-blow", 0, -130, order: 11, parent: boat);
        player.m_Blow = blow.SceneObject.AddComponent<MGSpriteBlink>();
        (player.m_Blow.m_SpriteRenderer, player.m_Blow.m_BlinkTime, player.m_Blow.m_NoofBlinks) = (blow, 0.12f, 2);
        blow.SceneObject.IsActive = false;
        return boat;
    }

    private static void AddDolphin(MiniGameStage stage, Artwork art, SceneObject boat)
    {
        // 1.6 is half of the 3.2 between lanes, so the dolphin swims on the line to the boat's
        // left and not in a lane. It is no child of the boat but has it as a target, so it moves
        // on its own. The start at 658 is on that line for a boat in the middle.
        var offset = new Vector3(-1.6f, 0.04f, 0);
        var dolphin = stage.Mark("Dolphin", 658, 776).SceneObject;
        var follower = dolphin.AddComponent<MG7Follower>();
        (follower.m_Target, follower.m_Offset) = (boat.Transform, offset);
        (follower.m_FollowSpeed, follower.m_RotateSpeed, follower.m_RotationAxis) = (2.4f, 1, new Vector3(0, 0, 0.2f));
        stage.Put("run-splash", -18, 82, order: 9, scale: 0.8f, parent: dolphin);
        var swimming = new SkeletonDraft().Bone("dolphin", "").Slot("dolphin", "dolphin", art.SpriteOf("run-dolphin"));
        swimming.Loop("Swim", 1100).Turn("dolphin", (0, 6), (550, -6)).Move("dolphin", (0, default), (550, new(0, 0.22f)));
        // Needs the MG7Player that AddBoat put on the boat; without it this fails on null. The
        // field m_Shark holds the dolphin.
        boat.GetComponent<MG7Player>()!.m_Shark =
            stage.Figure(dolphin, "dolphin", swimming.Finish(), "Swim", order: 12, scale: 0.9f);
    }

    /// <summary>Objects that leave this area are removed.</summary>
    private static void AddSight(MiniGameStage stage)
    {
        var sight = stage.Mark("Sight", 800, 520).SceneObject;
        sight.Tag = MiniGameTags.Sight;
        // 9 to either side of the middle holds the outer lanes at 3.2; the height where starfish
        // surface has to stay inside as well.
        var area = sight.AddComponent<BoxCollider>();
        (area.Size, area.IsTrigger) = (new Vector2(18, 12), true);
    }

    /// <returns>The lanes from left to right.</returns>
    private static Transform[] AddPowers(MiniGameStage stage, Artwork art)
    {
        var lanes = s_Lanes.Select(lane => stage.Mark($"Lane {lane + 2}", 800 + lane * Lane, Surfacing)).ToArray();
        var (starfish, jellyfish) = (
            MakePower(stage, art, "run-starfish", MG7Player.kFood, PowerType.energy),
            MakePower(stage, art, "run-jellyfish", MG7Player.kBomb, PowerType.mine));
        var energy = stage.Mark("Starfish", 800, Surfacing).SceneObject.AddComponent<MG7PowerSpawner>();
        (energy.m_PowerSpawnPoints, energy.m_EnergyPowerPrefab) = (lanes, [starfish]);
        // Not in the middle, where the boat is: so the player learns to steer.
        energy.m_FirstSpawnPoint = lanes[2];
        // Listing lanes[1] twice makes it two of four entries: with even picks, half of the
        // jellyfish come in the middle and a quarter on either side.
        var mines = stage.Mark("Jellyfish", 800, Surfacing).SceneObject.AddComponent<MG7PowerSpawner>();
        // More often in the middle, where no rocks are and the boat begins: whoever stays there should not win.
        (mines.m_PowerSpawnPoints, mines.m_MinePowerPrefab, mines.m_UseParameters) = ([.. lanes, lanes[1]], [jellyfish], false);
        (mines.m_MinInterval, mines.m_MaxInterval) = (2.5f, 4);
        return lanes;
    }

    private static SceneObject MakePower(MiniGameStage stage, Artwork art, string drawing, string tag, PowerType type)
    {
        var look = new SkeletonDraft { UsualMix = 0 }.Bone("thing", "").Slot("thing", "thing", art.SpriteOf(drawing));
        look.Loop("Idle", 900).Turn("thing", (0, -7), (450, 7)).Squash("thing", (0, new(1, 1)), (450, new(1.05f, 0.95f)));
        look.Clip(MG7Power.kTap).Scale("thing", (0, 1), (220, 1.7f)).Fade("thing", (0, 1), (220, 0));
        return stage.Template(drawing, made =>
        {
            made.Tag = tag;
            made.AddComponent<RigidBody>().Kind = BodyKind.Kinematic;
            var shape = made.AddComponent<CircleCollider>();
            (shape.Radius, shape.IsTrigger) = (0.55f, true);
            var power = made.AddComponent<MG7Power>();
            // The drawing grows on a child of its own, so the circle on the parent keeps its
            // radius of 0.55 meanwhile.
            var growing = SceneObject.Draft("Growing", made);
            growing.AddComponent<MGScaleChanger>().m_ScaleSpeed = 1.6f;
            power.m_PowerType = type;
            power.m_Animation = stage.Figure(growing, drawing, look.Finish(), "Idle", order: 5);
        });
    }

    /// <summary>Only on the outer lanes and far apart, so that there is always a way through.</summary>
    private static void AddStones(MiniGameStage stage)
    {
        const int places = 8;
        const float apart = 5.2f * MiniGameStage.PixelsPerUnit, above = -60, unseen = -200;
        var strip = stage.Mark("Rocks", 800, above).SceneObject;
        strip.AddComponent<RigidBody>().Kind = BodyKind.Kinematic;
        var front = strip.AddComponent<BoxCollider>();
        (front.Size, front.IsTrigger) = (new Vector2(1, 0.4f), true);
        var stones = strip.AddComponent<MG7StoneSpawner>();
        stones.m_VisibleHeight = stage.Mark("Rocks visible", 800, unseen).SceneObject;
        // i * 3 % 4 runs 0, 3, 2, 1 and again, which gives left, right, right, left, twice over. A
        // rock has a radius of 0.6, so from one rock to the next there are 5.2 - 1.2 = 4 free in
        // height, more than the hull's 2.1.
        stones.m_SpawnPoints =
        [
            .. Enumerable.Range(0, places).Select(i => stage.Mark(
                $"Place {i + 1}", i * 3 % 4 < 2 ? -Lane : Lane, -(i + 0.6f) * apart, strip).SceneObject),
        ];
        stones.m_StonePrefabs =
        [
            stage.Template("Rock", made =>
            {
                made.Tag = MG7Player.kStone;
                made.AddComponent<RigidBody>().Kind = BodyKind.Kinematic;
                var shape = made.AddComponent<CircleCollider>();
                (shape.Radius, shape.IsTrigger) = (0.6f, true);
                var look = stage.Put("run-rock", 0, 0, order: 4, parent: made);
                var rising = look.SceneObject.AddComponent<MGAlphaChanger>();
                (rising.m_SpriteRenderer, rising.m_AlphaChangeTime) = (look, 0.6f);
            }),
        ];
        // At the end the last rock, 7.6 * apart above the strip, lies at 1100 + 0.4 * apart, well
        // below the boat at 780. So the rocks have passed the boat when the strip jumps back. With
        // more places the path grows too.
        Move(strip, stage.Mark("Rocks begin", 800, above), stage.Mark("Rocks end", 800, 1100 + places * apart));
    }
}
