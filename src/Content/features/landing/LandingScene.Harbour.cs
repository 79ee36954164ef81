/*
 * Builds the scenery of the landing screen, mostly from still pictures that Sway components move
 * without a clip. AddHarbour sets the order from back to front: sky, sea, pier with Nell, gulls,
 * corners. Stage supplies the layers that the positions refer to, each tied to the top, middle or
 * bottom of the screen. Glitter and waves are placed by Scatter, a fixed sequence, so each build
 * gives the same picture. The static pieces take what they need as parameters and work without a
 * LandingScene.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The harbour and its animals. Positions are pixels of a 1600 by 1000 screen.</summary>
internal sealed partial class LandingScene
{
    private const float Width = 1600;
    private const float Height = 1000;

    /// <summary>How far the scenery extends beyond both sides of the screen.</summary>
    private const float Overhang = 320;

    private static readonly (float X, float Y, float Size, float Alpha)[] s_Clouds =
    [
        (150, 360, 1.5f, 0.85f), (1010, 352, 0.8f, 0.8f), (1490, 120, 1.7f, 0.95f), (60, 120, 1.2f, 0.7f),
        (610, 420, 0.9f, 0.8f),
    ];

    private static readonly Vector2 s_Sun = new(812, 470);

    private void AddHarbour(Pane screen)
    {
        AddSky(screen);
        AddSea(screen);
        var pier = Stage(screen, "Pier", 0);
        AddPier(pier);
        AddNell(pier, nell);
        AddGulls(Stage(screen, "Gulls", 0.5f));
        screen.Fill("corners");
    }

    /// <summary>
    /// Adds a layer of 1600 by 1000. On a higher screen it is anchored to the bottom (0), the middle or the top (1).
    /// </summary>
    public static Pane Stage(Pane screen, string name, float anchor)
    {
        var stage = screen.Part(name, new Rect(0, 0, Width, Height));
        // The offset counts downwards from the anchor to the middle of the layer: -500, so 500 up,
        // for the bottom, 0 for the middle and 500 for the top.
        stage.Hang(new Vector2(0.5f, anchor), new Vector2(0, (anchor - 0.5f) * Height));
        return stage;
    }

    public static void AddSky(Pane screen)
    {
        var sky = screen.Layer("Sky");
        // The sky takes the upper half and the sea the lower one, so the horizon is the middle of
        // the screen, y = 500 of a stage with anchor 0.5. Sun, shores and water need that anchor
        // to stay in line with it.
        sky.Transform.AnchorMin = new Vector2(0, 0.5f);
        sky.Fill("sky");
        var air = Stage(screen, "Air", 0.5f);
        var beams = air.Part("Beams", new Rect(s_Sun.X - 1, s_Sun.Y - 1, 2, 2));
        // Eleven beams from -82 to 82 degrees. They hang from one small part at the sun, so
        // tilting that part swings the whole fan.
        for (var i = -5; i <= 5; i++)
            beams.Picture("sunbeam", 1, 1, angle: i * 16.4f);
        Sway(beams.Object, default, 36, tilt: 5);
        air.Picture("sunlight", s_Sun.X, s_Sun.Y);
        air.Picture("sun", s_Sun.X, s_Sun.Y);
        foreach (var (i, (x, y, size, alpha)) in s_Clouds.Index())
        {
            var cloud = air.Picture("cloud", x, y, size);
            cloud.Colour = Colour.White.WithAlpha(alpha);
            Sway(cloud.SceneObject, new Vector2(30 * size, 0), 50 + 9 * i, phase: i * 0.37f);
        }
        air.Picture("shore-left", 0, 500);
        air.Picture("shore-right", 1000, 500);
    }

    public static void AddSea(Pane screen)
    {
        var sea = screen.Layer("Sea");
        sea.Transform.AnchorMax = new Vector2(1, 0.5f);
        sea.Fill("sea");
        var water = Stage(screen, "Water", 0.5f);
        AddGlitter(water);
        AddWaves(water);
        foreach (var (x, y, size) in new[] { (930, 540, 0.66f), (700, 596, 0.8f) })
        {
            var boat = water.Picture("boat", x, y, size);
            Sway(boat.SceneObject, new Vector2(16, 1.5f) * size, 9 * size, tilt: 2.5f);
        }
    }

    /// <summary>Reflection of the sun on the water.</summary>
    private static void AddGlitter(Pane water)
    {
        for (var i = 0; i < 30; i++)
        {
            // Towards the viewer the glints get thicker, fainter and on the whole wider. From i =
            // 0 to 29 the y goes from 508 to about 920 and the alpha from 0.95 to 0.34. From i =
            // 46 the alpha would be negative, so many more glints need a smaller decrease.
            var width = 24 + 3 * i + 46 * Scatter(i, 0.618f);
            var x = s_Sun.X + (Scatter(i, 0.755f) - 0.5f) * (30 + 3 * i);
            var glint = water.Part("Glint", new Rect(x - width / 2, 508 + 0.49f * i * i, width, 3 + 0.27f * i));
            var paint = glint.Fill("glint");
            paint.Colour = Colour.White.WithAlpha(0.95f - 0.021f * i);
            var period = 2.2f + Scatter(i, 0.57f);
            Sway(paint.SceneObject, new Vector2(3 + 0.4f * i, 0), period, fade: 0.5f, phase: Scatter(i, 0.38f));
        }
    }

    /// <summary>Small waves far away, larger ones near the pier.</summary>
    private static void AddWaves(Pane water)
    {
        for (var i = 0; i < 74; i++)
        {
            // The two steps differ, so that x and depth do not rise together. Depth runs from 0 at
            // the horizon to just below 1 near the pier, and sets both y, from 528 to 948, and
            // size, from 0.43 to 1.28.
            var (x, depth) = (Scatter(i, 0.7549f) * (Width + 2 * Overhang) - Overhang, Scatter(i, 0.5698f));
            // Keeps the reflection of the sun free.
            if (Math.Abs(x - s_Sun.X) < 60 + 60 * depth)
                continue;
            var size = 0.43f + 0.85f * depth;
            var wave = water.Picture("wave", x, 528 + 420 * depth, size);
            wave.Colour = Colour.White.WithAlpha(0.5f);
            var period = 4 + 2 * Scatter(i, 0.31f);
            Sway(wave.SceneObject, new Vector2(14, 2) * size, period, fade: 0.6f, phase: Scatter(i, 0.83f));
        }
    }

    public static void AddPier(Pane pier)
    {
        // Distance between the posts of a pair, which a rope spans. The outer posts, at -220 and
        // 1830, lie beyond the 1600 pixels and come into view on wider screens.
        const float way = 290;
        pier.Picture("shack", 1216, 792, 1.84f);
        foreach (var x in new[] { 70 - way, 70, 1540, 1540 + way })
            pier.Picture("post", x, 852);
        pier.Picture("rope", 70 - way, 776);
        pier.Picture("rope", 1540, 776);
        pier.Picture("pier", Width / 2, Height);
        pier.Picture("pier", Width / 2, Height).Transform.LocalScale = new Vector3(-1, 1, 1);
        pier.Picture("crate", 1313, 876);
        var gull = pier.Picture("gull-stand", 1482, 884, 1.15f);
        gull.Transform.LocalScale = new Vector3(-1, 1, 1);
        Sway(gull.SceneObject, default, 5, tilt: 2);
    }

    public static void AddNell(Pane pier, SkeletonData nell)
    {
        const float size = 1.92f;
        var figure = pier.Part("Nell", new Rect(395, 917, 2, 2));
        figure.Transform.LocalScale = new Vector3(size, size, 1);
        var graphic = figure.Object.AddComponent<SkeletonGraphic>();
        (graphic.Data, graphic.StartingAnimation, graphic.StartingLoop) = (nell, NellMovements.Greeting.Name, true);
        graphic.TakesRays = false;

        // The tray is no child of the figure but follows its hand bone, so it has to copy the
        // scale itself. It does not turn with the hand and so stays level.
        var tray = pier.Part("Tray", new Rect(0, 0, 2, 2));
        tray.Transform.LocalScale = figure.Transform.LocalScale;
        var hand = tray.Object.AddComponent<BoneFollower>();
        (hand.Source, hand.Bone, hand.Turns) = (graphic, "near-hand", false);
        tray.Picture("tray-full", -19, -5, 0.8f);
        tray.Picture("dish-coffee-on-tray", -61, -41, 0.5f);
        tray.Picture("dish-cupcake", 23, -42, 0.5f);
        tray.Picture("dish-pancakes", -19, -37, 0.56f);
    }

    private static void AddGulls(Pane air)
    {
        foreach (var (x, y, size) in new[] { (520, 392, 1), (566, 372, 0.8f), (920, 300, 0.9f) })
            Sway(air.Picture("far-gull", x + 18 * size, y, size).SceneObject, new Vector2(24, 4), 17, phase: size);
        AddGull(air, new Vector2(640, 470), -0.95f, 0.95f, 0);
        AddGull(air, new Vector2(1500, 262), 0.7f, 0.7f, 0.4f);
    }

    /// <param name="width">Negative for a gull that flies to the left.</param>
    public static void AddGull(Pane air, Vector2 place, float width, float height, float phase)
    {
        var gull = air.Part("Gull", new Rect(place.X - 1, place.Y - 1, 2, 2));
        gull.Transform.LocalScale = new Vector3(width, height, 1);
        Sway(gull.Object, new Vector2(34, 9), 11, phase: phase);
        // Far wing, body and near wing are added from back to front. The wings tilt in opposite
        // directions and share the phase of the gull.
        Flap(gull.Picture("gull-wing-far", 13, -3), -9);
        gull.Picture("gull-body", 1, 1);
        Flap(gull.Picture("gull-wing-near", 5, 1), 9);

        void Flap(Image wing, float tilt) => Sway(wing.SceneObject, default, 1.5f, tilt, phase: phase);
    }

    /// <summary>Low-discrepancy sequence from 0 to 1: evenly spread, but without a visible pattern.</summary>
    private static float Scatter(int number, float step) => (number + 1) * step % 1;

    private static void Sway(
        SceneObject target, Vector2 reach, float period, float tilt = 0, float fade = 0, float phase = 0)
    {
        // The reach is cut to three quarters for each caller, so a gull's 34 by 9 becomes 25.5 by
        // 6.75. Tilt and fade are passed on as given.
        var sway = target.AddComponent<Sway>();
        (sway.m_Reach, sway.m_Period, sway.m_Phase) = (reach * 0.75f, period, phase);
        (sway.m_Tilt, sway.m_Fade) = (tilt, fade);
    }
}
