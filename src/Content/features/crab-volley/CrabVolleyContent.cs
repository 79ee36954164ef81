/*
 * Builds the scene of a volleyball mini-game from code: court, ball, two crabs, goal, buttons,
 * hint and score display. Add creates the parts in order of dependence, because later ones take
 * references to earlier ones, and then closes the circle by giving the ball both crabs. The
 * physics works in units and the placing in stage pixels, with MiniGameStage.PixelsPerUnit
 * converting between them. Draw orders run from the walls (1) over marks, goal and shadows (2),
 * the net (3) and the crabs (5) to the ball (8).
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Mini-game: two crabs play volleyball over a fishing net. The left crab is the player's.</summary>
internal sealed class CrabVolleyContent() : FeatureContent("crab-volley")
{
    /// <summary>
    /// Passed to the stage only. The prompt key and the names of the components carry their own 9,
    /// so a change here does not reach them.
    /// </summary>
    private const int Game = 9;

    /// <summary>Height of the ground, in stage pixels.</summary>
    private const float Ground = 836;

    /// <summary>Distance of the walls from the edge of the picture, in units. It leaves room for the claws.</summary>
    private const float Margin = 0.8f;

    /// <summary>
    /// AddCourt must come first, since ball and crabs need its net and walls. Finish must come
    /// before the score display is adjusted, since it returns that display.
    /// </summary>
    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.AssetSets.Add(AssetRequirementNames.kMinigameDLC, $"bundle_{Name}");
        var stage = new MiniGameStage(build, Game, art, "crab-backdrop");
        stage.Root.AddComponent<MG9SeaWaterSplashAudio>();
        var (net, walls) = AddCourt(stage);
        var ball = AddBall(stage, art);
        // AddBall returns the transform, which the rival and the display take, so the controller
        // is fetched from its object. The walls are indexed as AddCourt orders them: 0 left, 1
        // right, 2 top.
        var flight = ball.SceneObject.GetComponent<MG9BallController>()!;
        (flight.m_Net, flight.m_LeftWall, flight.m_RightWall, flight.m_Ceiling) = (net, walls[0], walls[1], walls[2]);
        stage.Put("crab-spot", 450, Ground, order: 2).SceneObject.AddComponent<MG9LandingMark>().m_Ball = flight;
        // The player starts at the x of the ball, 450, and so stands right below it.
        var player = AddCrab<MG9CrabController>(stage, art, "crab-player", 450);
        player.m_Net = net;
        var rival = AddCrab<MG9CrabAIController>(stage, art, "crab-rival", 1160);
        (rival.m_Net, rival.m_Ball) = (net, ball);
        (flight.m_Player, flight.m_Rival) = (player, rival);
        // Set on the rival only, since the player's crab is steered through the buttons and the
        // touch input below.
        rival.m_HorizontalThreshold = 0.5f;
        AddGoal(stage, art);
        AddButtons(stage, art);
        AddHint(stage, flight, player);
        stage.Touch.Object.AddComponent<TouchArea>();
        // Sits on the whole touch layer, unlike the buttons, which have touch areas of their own.
        var court = stage.Touch.Object.AddComponent<MG9CourtInput>();
        (court.m_Crab, court.m_Wall) = (player, walls[0]);
        stage.AddPrompt("minigame:9:prompt");
        var hud = stage.Finish<MG9GamePlayUI, MG9DataCalculator>();
        (hud.m_Ball, hud.m_HeightOfNumbers, hud.m_HeightOfNote) = (ball, 3.8f, 3.1f);
        // Collects one canvas group for each part of the display. The parents of the score, life
        // and timer units get a new one, whereas the note must already have its own.
        hud.m_Numbers =
        [
            .. hud.m_ScoreUnits.Append(hud.m_LifeUnit).Append(hud.m_TimerUnit)
                .Select(static unit => unit.parent!.AddComponent<CanvasGroup>()),
            hud.m_WonNote!.GetComponent<CanvasGroup>()!,
        ];
    }

    /// <summary>
    /// A ball on the left floor costs a life, one on the right floor earns a point. Walls keep everything inside.
    /// </summary>
    /// <returns>The net, and the walls at the left, the right and the top.</returns>
    private static (BoxCollider Net, BoxCollider[] Walls) AddCourt(MiniGameStage stage)
    {
        // All in units. With floors 20 wide and centred 10 to either side of x = 800, the two meet
        // exactly below the net.
        const float depth = 4, wide = 20, netHeight = 2.6f, thick = 4, length = 60;
        // Centre of the floors, half their depth below the ground, so that their upper faces lie
        // at Ground.
        var middle = Ground + depth / 2 * MiniGameStage.PixelsPerUnit;
        // The tag is what tells the floors apart: both have the same size and height.
        AddBox("Left floor", MiniGameTags.Bomb, 800 - wide / 2 * MiniGameStage.PixelsPerUnit, middle, new(wide, depth));
        AddBox("Right floor", MiniGameTags.Food, 800 + wide / 2 * MiniGameStage.PixelsPerUnit, middle, new(wide, depth));
        stage.Put("crab-net", 800, Ground, order: 3);
        // The centre is 1.3 units above the ground, so the box of 2.6 stands on it. The drawing of
        // the net is a separate object without a collider from here.
        var net = AddBox(
            "Net", MiniGameTags.Fence, 800, Ground - netHeight / 2 * MiniGameStage.PixelsPerUnit, new(0.3f, netHeight));
        var edges = stage.Root.AddComponent<MG9SetObjectOnScreenEdge>();
        // Keep the order left, right, top. The loop below and Add pick the walls by index.
        edges.m_ScreenEdgeObjects =
        [
            AddWall(ScreenEdge.Left, MiniGameTags.Fence, new(thick, length), new(-1, 0), Margin),
            AddWall(ScreenEdge.Right, MiniGameTags.Fence, new(thick, length), new(1, 0), Margin),
            AddWall(ScreenEdge.Top, "", new(length, thick), new(0, 1), margin: 0),
        ];
        var boxes = Array.ConvertAll(edges.m_ScreenEdgeObjects, static edge => BoxOf(edge.objects[0].go));
        // The side points from the wall to the court. The drawing is a child of the wall, placed 2
        // units from its centre and thus on the inner face, and it is mirrored for the left wall.
        foreach (var (wall, side) in new[] { (boxes[0], 1), (boxes[1], -1) })
        {
            var seen = stage.Put("crab-wall", side * thick / 2 * MiniGameStage.PixelsPerUnit, 0, order: 1, parent: wall.SceneObject);
            seen.Transform.LocalScale *= new Vector3(-side, 1, 1);
        }
        return (BoxOf(net), boxes);

        static BoxCollider BoxOf(SceneObject made) => made.GetComponent<BoxCollider>()!;

        // Walls start 3000 pixels outside, and the offset says where the centre belongs relative
        // to the screen edge. For the side walls it is 4 / 2 - 0.8 = 1.2 units outwards, so the
        // inner face reaches 0.8 units into the picture. The top wall has no margin and ends right
        // at the edge.
        ScreenEdgeObjects AddWall(ScreenEdge edge, string tag, Vector2 size, Vector2 outwards, float margin)
        {
            const float beyond = 3000;
            // Stage pixels count downwards while the direction counts upwards, hence the minus for
            // y.
            var wall = AddBox($"{edge} wall", tag, 800 + outwards.X * beyond, 500 - outwards.Y * beyond, size);
            return new()
            {
                screenEdge = edge,
                objects = [new() { go = wall, offset = new Vector3(outwards * (thick / 2 - margin), 0) }],
            };
        }

        SceneObject AddBox(string name, string tag, float x, float y, Vector2 size)
        {
            var made = stage.Mark(name, x, y).SceneObject;
            made.Tag = tag;
            // Without friction, a crab or the ball does not stick to a wall or the net when pushed
            // against it.
            var box = made.AddComponent<BoxCollider>();
            (box.Size, box.Friction) = (size, 0);
            return made;
        }
    }

    /// <summary>Lights up the whole field in which the ball has to land, until the first point.</summary>
    private static void AddGoal(MiniGameStage stage, Artwork art)
    {
        const string drawing = "crab-goal";
        var goal = stage.Mark(drawing, 1166, 824).SceneObject;
        goal.AddComponent<MGEnableObjectBasedOnWins>().m_GoesWithFirstPoint = true;
        var look = new SkeletonDraft()
            .Bone("field", "").Slot("field", "field", art.SpriteOf(drawing))
            .Bone("arrows", "").Slot("arrows", "arrows", art.SpriteOf("crab-goal-arrows"));
        // The arrows have their second key at 450, half of the loop, so moving there and back
        // takes the same time.
        look.Loop("Idle", 900).Move("arrows", (0, default), (450, new(0, 0.3f)));
        stage.Figure(goal, drawing, look.Finish(), "Idle", order: 2);
    }

    private static Transform AddBall(MiniGameStage stage, Artwork art)
    {
        var place = stage.Mark("Ball", 450, 260);
        var ball = place.SceneObject.AddComponent<MG9BallController>();
        // The drawing is a child of the moving object, so it can be changed without touching the
        // body or the collider.
        ball.m_Look = stage.Put("crab-ball", 0, 0, order: 8, 1.1f, place.SceneObject).Transform;
        ball.m_Point = stage.MakeMark("Point", art.SpriteOf("plus-one"));
        // The ball weighs 0.1 and a crab 50, so a hit throws the ball and hardly slows the crab.
        ball.m_Body = place.SceneObject.AddComponent<RigidBody>();
        (ball.m_Body.GravityFactor, ball.m_Body.Mass, ball.m_Body.IsFast) = (0.9f, 0.1f, true);
        ball.m_Shape = place.SceneObject.AddComponent<CircleCollider>();
        ball.m_Shape.Radius = 0.72f;
        AddShadow(stage, place.SceneObject, 450, 0.6f);
        return place;
    }

    /// <summary>
    /// Builds either crab. The type parameter chooses what steers it, and the drawing needs a
    /// second sprite with the ending "-sad".
    /// </summary>
    private static T AddCrab<T>(MiniGameStage stage, Artwork art, string drawing, float x)
        where T : AMG9Crab, new()
    {
        const float radius = 0.95f, mass = 50;
        // The object sits at the centre of the shell. Raised by one radius, the shell just touches
        // the ground, and the "Feet" mark below lowers the drawing by the same amount.
        var feet = radius * MiniGameStage.PixelsPerUnit;
        var made = stage.Mark(drawing, x, Ground - feet).SceneObject;
        made.Tag = MiniGameTags.Player;
        var crab = made.AddComponent<T>();
        crab.m_Body = made.AddComponent<RigidBody>();
        (crab.m_Body.Mass, crab.m_Body.FreezesRotation) = (mass, true);
        var shell = made.AddComponent<CircleCollider>();
        (shell.Radius, shell.Friction) = (radius, 0);
        crab.m_Shell = shell;
        // Claws belong to the same body as the shell. They reach 1.15 + 0.5 = 1.65 units sideways,
        // 0.7 beyond the shell, and their top, 0.45 + 0.5, is level with the shell's 0.95.
        foreach (var side in new[] { -1, 1 })
        {
            var claw = made.AddComponent<CircleCollider>();
            (claw.Radius, claw.Offset, claw.Friction) = (0.5f, new(side * 1.15f, 0.45f), 0);
        }
        // Both faces share one slot, so the sad shell replaces the usual one and moves with the
        // same bone.
        var look = new SkeletonDraft { UsualMix = 80 }
            .Bone("crab", "").Slot(AMG9Crab.Shell, "crab", art.SpriteOf(drawing))
            .Picture(AMG9Crab.Shell, AMG9Crab.SadShell, art.SpriteOf($"{drawing}-sad"));
        look.Loop("Idle", 900).Squash("crab", (0, new(1, 1)), (450, new(1.03f, 0.95f)));
        look.Loop("Walk", 260).Turn("crab", (0, -6), (130, 6)).Squash("crab", (0, new(1, 1)), (65, new(0.97f, 1.05f)));
        look.Loop("Glad", 450).Move("crab", (0, default), (225, new(0, 0.9f)))
            .Squash("crab", (0, new(1.08f, 0.9f)), (100, new(0.96f, 1.06f)));
        crab.m_SkeletonAnimation = stage.Figure(
            stage.Mark("Feet", 0, feet, made).SceneObject, drawing, look.Finish(), "Idle", order: 5,
            scale: 0.8f);
        AddShadow(stage, made, x, 0.9f);
        return crab;
    }

    /// <summary>Adds a shadow that stays on the ground below the object.</summary>
    private static void AddShadow(MiniGameStage stage, SceneObject of, float x, float scale)
    {
        var shadow = stage.Put("crab-shadow", x, Ground, order: 2, scale).SceneObject.AddComponent<MainSceneParallaxObject>();
        (shadow.m_TrackingObject, shadow.m_ParallaxFactor) = (of, 0);
    }

    private static void AddHint(MiniGameStage stage, MG9BallController ball, MG9CrabController crab)
    {
        const float middle = 804, height = Ground - 6;
        var shown = stage.AddHint(middle, height).Object;
        shown.GetComponent<MGEnableObjectBasedOnWins>()!.m_GoesWithFirstPoint = true;
        var hint = shown.AddComponent<MG9Hint>();
        (hint.m_Ball, hint.m_Crab) = (ball, crab);
        (hint.m_Middle, hint.m_Next) = (MarkHand(middle), MarkHand(middle + MiniGameStage.PixelsPerUnit));

        Transform MarkHand(float x) => stage.Behind.Point("Target", x, height).Transform;
    }

    private static void AddButtons(MiniGameStage stage, Artwork art)
    {
        // Left and right differ in the sign of the value. Centres are 146 apart and buttons 136
        // wide, which leaves gaps of 10.
        AddButton("crab-left", MiniGameAxis.Left, -1, [Key.Left], 100, 0.95f);
        AddButton("crab-right", MiniGameAxis.Right, 1, [Key.Right], 246, 0.95f);
        AddButton("crab-jump", MiniGameAxis.Jump, 1, [Key.Up, Key.Space], 392, 0.85f);

        void AddButton(string drawing, MiniGameAxis axis, float value, Key[] keys, float x, float scale)
        {
            // Low enough not to cover the mark on the ground.
            const float size = 136, height = -70;
            var button = stage.Touch.Part(drawing, new Rect(0, 0, size, size));
            button.Hang(default, new Vector2(x, height));
            button.With(art).Picture(drawing, size / 2, size / 2, scale);
            button.Object.AddComponent<TouchArea>();
            var detector = button.Object.AddComponent<AxisInputDetector>();
            (detector.m_Axis, detector.m_AxisValue, detector.m_Keys) = (axis, value, keys);
        }
    }
}
