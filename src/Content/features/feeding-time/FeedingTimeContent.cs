/*
 * Sets up a mini-game in which a fish swims between two marks while buns and boots sink towards it
 * from above. Add creates the stage first, since everything else is placed on it, and calls its
 * Finish last. The fish carries one controller, and the detectors on its body, tail and nose all
 * point to it, so what they touch ends up in one place. Buns and boots are templates from
 * MakeItem, handed to the spawner. Outlines are drawn in pixels with y downwards and pass through
 * Trace to become colliders in units.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Mini-game under the pier: a puffer fish swims to and fro, and the player drops buns. Old boots sink too.
/// </summary>
internal sealed class FeedingTimeContent() : FeatureContent("feeding-time")
{
    private const int Game = 1;
    private const float SinkingSpeed = 0.22f, FishScale = 1.1f, BootScale = 1.2f;

    /// <summary>Share of the boot's drawing that can be touched, in favour of the player.</summary>
    private const float TouchableShare = 0.92f;

    /// <summary>Outline of the boot's drawing.</summary>
    private static readonly Vector2[] s_Boot = [new(-42, -56), new(14, -56), new(60, 4), new(62, 46), new(-42, 46)];

    /// <summary>Outline of the tail in the fish's drawing.</summary>
    private static readonly Vector2[] s_Tail = [new(-95, -12), new(-95, 12), new(-158, 48), new(-164, 0), new(-158, -48)];

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.AssetSets.Add(AssetRequirementNames.kMinigameDLC, $"bundle_{Name}");
        var stage = new MiniGameStage(build, Game, art, "feeding-backdrop");
        AddFish(stage, art);
        AddGround(stage);
        // Boots appear below the planks of the pier.
        var spawner = stage.Mark("Above", 800, 428).SceneObject.AddComponent<FoodSpawner>();
        spawner.m_FoodPrefab = MakeItem(stage, "Bun", "feeding-bun", MiniGameTags.Food, 1.1f, static item =>
            item.AddComponent<CircleCollider>().Radius = 0.45f);
        // The collider is the outline at 1.2 * 0.92 = 1.104 times its drawn size, while the
        // picture has the full 1.2. The corner (60, 4) becomes (66.24, -4.416) divided by
        // PixelsPerUnit; y changes sign because drawings count downwards and units upwards.
        spawner.m_BombPrefab = MakeItem(stage, "Boot", "feeding-boot", MiniGameTags.Bomb, BootScale, static item =>
            item.AddComponent<PolygonCollider>().Points = Trace(s_Boot, BootScale * TouchableShare));
        stage.HearTaps();
        stage.AddNell<CharacterWalkInSpeechBubble>(196, 322, 0.95f, bubble: new(250, -116)).locId = "minigame:1:hello";
        // Later it would cover what sinks.
        stage.AddHint(800, 640).Object.GetComponent<MGEnableObjectBasedOnWins>()!.m_GoesWithFirstTap = true;
        stage.AddPrompt("minigame:1:prompt");
        stage.Finish<MG1GamePlayUI, MG1DataCalculator>();
    }

    private static void AddFish(MiniGameStage stage, Artwork art)
    {
        // The marks stand at 800 - 711 = 89 and 800 + 711 = 1511, both at the depth of the fish,
        // so its way is level.
        const float depth = 820, turn = 711;
        var fish = stage.Mark("Fish", 800, depth).SceneObject;
        fish.Tag = MiniGameTags.Player;
        var controller = fish.AddComponent<MG1NibbetController>();
        (controller.m_LeftTarget, controller.m_RightTarget) =
            (stage.Mark("Left", 800 - turn, depth), stage.Mark("Right", 800 + turn, depth));
        controller.anim = stage.Figure(fish, "puffer", MakePuffer(art), "Swim", order: 10, FishScale);
        // Kinematic, so gravity does not pull the fish down as it does the buns and boots.
        fish.AddComponent<RigidBody>().Kind = BodyKind.Kinematic;
        var body = fish.AddComponent<BoxCollider>();
        (body.Size, body.IsTrigger) = (new Vector2(3.3f, 2.1f), true);
        // Body and tail are separate parts because their detectors differ in m_Hurts. The tail
        // outline starts at x = -95, inside the ellipse that reaches -103, so no gap lies between
        // the two.
        AddTouchable("Body", MakeEllipse(new Vector2(103, 83)), hurts: true);
        AddTouchable("Tail", s_Tail, hurts: false);

        // Stands 190 pixels above the middle of the fish, so food is noticed on its way down,
        // before it reaches the body.
        var nose = stage.Mark("Nose", 0, -190, fish).SceneObject;
        var smell = nose.AddComponent<BoxCollider>();
        (smell.Size, smell.IsTrigger) = (new Vector2(3.4f, 1), true);
        nose.AddComponent<RigidBody>().Kind = BodyKind.Kinematic;
        nose.AddComponent<MG1FoodDetector>().m_Controller = controller;

        void AddTouchable(string name, Vector2[] outline, bool hurts)
        {
            // Placed at the middle of the fish, since both outlines are measured from the middle
            // of its drawing.
            var part = stage.Mark(name, 0, 0, fish).SceneObject;
            var shape = part.AddComponent<PolygonCollider>();
            (shape.Points, shape.IsTrigger) = (Trace(outline, FishScale), true);
            part.AddComponent<RigidBody>().Kind = BodyKind.Kinematic;
            var detector = part.AddComponent<MG1BootDetector>();
            (detector.m_Controller, detector.m_Hurts) = (controller, hurts);
        }
    }

    private static Vector2[] MakeEllipse(Vector2 radii)
    {
        // Corners lie 22.5 degrees apart: corner 0 is (103, 0) for the body and corner 4 is (0,
        // 83). The first corner is not repeated at the end.
        const int corners = 16;
        return [.. Enumerable.Range(0, corners).Select(i => MathF.SinCos(i * MathF.Tau / corners)).Select(
            turn => radii * new Vector2(turn.Cos, turn.Sin))];
    }

    /// <summary>Turns the outline of a drawing into units.</summary>
    private static Vector2[] Trace(Vector2[] outline, float scale) =>
        Array.ConvertAll(outline, point => point * new Vector2(1, -1) * scale / MiniGameStage.PixelsPerUnit);

    /// <summary>Opens its mouth for food. Is a blinking ball of spikes while no boot can hurt it.</summary>
    private static SkeletonData MakePuffer(Artwork art)
    {
        // One slot holds three drawings, and the clips below swap them by name, so a name given to
        // Show has to be one listed here.
        var fish = new SkeletonDraft { UsualMix = 60 }.Bone("fish", "").Slot("fish", "fish", art.SpriteOf("puffer-swim"))
            .Picture("fish", "gape", art.SpriteOf("puffer-gape"))
            .Picture("fish", "puffed", art.SpriteOf("puffer-puffed"));
        fish.Clip("Intro").Squash("fish", (0, new(0.6f, 0.6f)), (260, new(1.08f, 1.04f)), (420, new(1, 1)));
        fish.Loop("Swim", 600).Turn("fish", (0, -2.5f), (300, 2.5f)).Squash("fish", (0, new(1, 1)), (300, new(1.03f, 0.97f)));
        fish.Clip("Eating_Happy").Show("fish", (0, "gape"), (300, "fish"))
            .Squash("fish", (0, new(1, 1)), (140, new(0.94f, 1.08f)), (320, new(1.1f, 0.93f)), (460, new(1, 1)));
        // Taken from the controller, so that the puffed look lasts just as long as the fish is
        // safe. The squash keys below keep their order only while safe is above 200.
        const int safe = (int)(MG1NibbetController.SecondsSafe * 1000), blink = 125;
        // Fade keys come every 125 ms, even ones opaque and odd ones at 0.4. With 2 seconds there
        // would be 2000 / 125 + 1 = 17 keys, the last one even and so opaque; an odd quotient
        // would end on 0.4, so look at this when SecondsSafe changes.
        fish.Clip("Eating_Sad").Show("fish", (0, "puffed"), (safe, "fish"))
            .Squash("fish", (0, new(0.8f, 0.8f)), (120, new(1.25f, 1.25f)), (safe - 80, new(1.15f, 1.15f)), (safe, new(1, 1)))
            .Fade("fish", [.. Enumerable.Range(0, safe / blink + 1).Select(static i => (i * blink, i % 2 == 0 ? 1 : 0.4f))]);
        return fish.Finish();
    }

    private static void AddGround(MiniGameStage stage)
    {
        // A wide trigger along the bottom, below the fish. It does not hold items up, it only
        // tells by its tag that they have arrived.
        var ground = stage.Mark("Ground", 800, 985).SceneObject;
        ground.Tag = MiniGameTags.Ground;
        var floor = ground.AddComponent<BoxCollider>();
        (floor.Size, floor.IsTrigger) = (new Vector2(24, 0.6f), true);
    }

    /// <param name="addShape">Adds its collider.</param>
    private static SceneObject MakeItem(
        MiniGameStage stage, string name, string drawing, string tag, float scale, Action<SceneObject> addShape) =>
        stage.Template(name, item =>
        {
            var look = stage.Put(drawing, 0, 0, order: 5, scale, item);
            item.Tag = tag;
            var body = item.AddComponent<RigidBody>();
            (body.GravityFactor, body.Drag) = (SinkingSpeed, 0.6f);
            // Has to run before the next line, which looks up the collider by its base type and so
            // works for circle and polygon alike. Without a shape the lookup gives null and the
            // line throws.
            addShape(item);
            item.GetComponent<Collider>()!.IsTrigger = true;
            var food = item.AddComponent<FoodObject>();
            (food.body, food.m_Look) = (body, look);
        });
}
