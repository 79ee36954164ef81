/*
 * Builds the intro as one animated template with a single clip, not as recorded footage. Add lays
 * out harbour, door and title on the same stage, and each part writes its own keys into the shared
 * clip, which is finished only after all three. The door layer covers the harbour while the
 * harbour jumps back from its close view, so the two sets of keys depend on each other. Add also
 * makes the scene with the player and returns the film for the caller to register.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Intro film: a gull over the sea, the harbour, Nell turning the sign of the diner, the title. It ends with the
/// picture of the first screen. Positions are pixels of a 1600 by 1000 screen, times milliseconds.
/// </summary>
internal sealed class IntroFilm(BundleDraft bundle, Artwork harbour, Artwork door, SkeletonData nell)
{
    /// <summary>
    /// Keys are written as offsets from these moments, so they have to stay in order with room
    /// between them. The pier, for one, settles at 1700 + 1300 = 3000, which must not pass
    /// NearTheDiner at 4000.
    /// </summary>
    private const float HarbourRises = 1700;
    private const float NearTheDiner = 4000;
    private const float AtTheDoor = 4900;
    private const float SignTurns = 5750;
    private const float Title = 6900;
    private const float End = 8000;

    /// <summary>Milliseconds of a cut from one picture to the next.</summary>
    private const float Cut = 1;

    /// <summary>Door of the diner, as a share of the screen from the lower left.</summary>
    private static readonly Vector2 s_Diner = new(0.75f, 0.285f);

    public VideoClip Add()
    {
        var stage = Pane.Template("Intro", harbour, 1600, 1000);
        (stage.Transform.AnchorMin, stage.Transform.AnchorMax) = (Vector2.Zero, Vector2.One);
        // With the anchors in opposite corners, a size delta of zero makes the stage fill its
        // parent exactly.
        stage.Transform.SizeDelta = Vector2.Zero;
        var clip = new ClipDraft(stage.Object);
        AddHarbour(stage, clip);
        AddDoor(stage, clip);
        AddTitle(stage, clip);
        var film = bundle.Add("IntroVideo", new VideoClip
        {
            Template = bundle.Add("IntroVideo", stage.Object), Movement = clip.Finish(End),
        });

        var screen = SceneObject.Draft("Intro");
        screen.AddComponent<IntroAnimatic>().m_VideoPlayer = screen.AddComponent<VideoPlayer>();
        bundle.AddScene(GameScenes.Intro, screen);
        return film;
    }

    private void AddHarbour(Pane stage, ClipDraft clip)
    {
        var world = stage.Layer("Harbour");
        // Scaling leaves the pivot where it is, so the zoom below runs towards the door of the
        // diner. At 5 times, a point 100 pixels from the door ends up 500 away.
        world.Transform.Pivot = s_Diner;
        LandingScene.AddSky(world);
        LandingScene.AddSea(world);
        var pier = LandingScene.Stage(world, "Pier", 0);
        LandingScene.AddPier(pier);
        LandingScene.AddNell(pier, nell);
        var air = LandingScene.Stage(world, "Gulls", 0.5f);
        var flyer = air.Part("Flyer", new Rect(-340, 640, 2, 2));
        flyer.Transform.LocalScale = new Vector3(2.1f, 2.1f, 1);
        LandingScene.AddGull(flyer, Vector2.One, 1, 1, 0);

        // Way takes pixels downwards, so negative values climb. The gull starts at x = -340, left
        // of the screen, and leaves at 2060, past the right edge and 80 above the top.
        clip.Move(flyer.Object,
            (0, Vector2.Zero), (1300, Way(980, -190)), (2100, Way(1540, -330)), (2900, Way(2400, -720)));
        // The second key repeats the first to hold the pier 620 pixels down until it rises.
        clip.Move(pier.Object,
            (0, Way(0, 620)), (HarbourRises, Way(0, 620)), (HarbourRises + 1300, Vector2.Zero, Ease.OutCubic));
        // The key at Title - Cut holds the scale at 5 until 6899, and 1 ms later it is 1. Without
        // it the harbour would shrink slowly from 4900 on. The door layer is opaque at that moment
        // and hides the jump.
        clip.Scale(world.Object,
            (0, 1.22f), (HarbourRises + 1300, 1), (NearTheDiner, 1), (AtTheDoor, 5, Ease.InCubic),
            (Title - Cut, 5), (Title, 1));
        // Nell is seen at the door meanwhile, so her figure on the pier and the tray stay hidden
        // until just before the door fades. Then they belong to the closing picture.
        foreach (var part in new[] { pier.Object.FindChild("Nell")!, pier.Object.FindChild("Tray")! })
            clip.Set(part, p => p.IsActive, (0, false), (Title - Cut, true));
    }

    private void AddDoor(Pane stage, ClipDraft clip)
    {
        const float floor = 880, middle = 930;
        var all = stage.With(door).Layer("Door");
        all.Object.AddComponent<CanvasGroup>();
        all.Fill("wall");
        var front = LandingScene.Stage(all, "Front", 0);
        // Stripes run from x = -400 to 2000, well past both edges of the screen.
        for (var i = -4; i <= 20; i++)
            front.Picture(i % 2 == 0 ? "awning-coral" : "awning-cream", i * 100, -20);
        front.Picture("window", 250, 470);
        var lamp = front.Picture("window-light", 250, 470);
        front.Picture("window", 1500, 470);
        var otherLamp = front.Picture("window-light", 1500, 470);
        // Both lamps use the same drawing, so this one gets a name of its own to tell them apart.
        otherLamp.SceneObject.Name = "other-light";
        front.Picture("door", middle, floor);
        var light = front.Picture("door-light", middle, floor);
        var step = front.Part("Step", new Rect(-600, floor - 20, 2800, 180));
        step.Fill("step");
        var closed = front.Picture("sign-closed", middle, 470);
        var open = front.Picture("sign-open", middle, 470);
        AddNell(front);

        clip.Fade(all.Object, (0, 0), (AtTheDoor - 220, 0), (AtTheDoor, 1), (Title, 1), (Title + 260, 0));
        // Switched on 20 ms before the fade starts at 4680 and off 40 ms after it ends at 7160, so
        // neither switch can be seen.
        clip.Set(all.Object, a => a.IsActive, (0, false), (AtTheDoor - 240, true), (Title + 300, false));
        clip.Squash(closed.SceneObject,
            (0, Vector2.One), (SignTurns, Vector2.One), (SignTurns + 130, new Vector2(0, 1.03f), Ease.InQuadratic));
        // The two signs look like one that turns: the closed one narrows to nothing by 5880, and
        // from that moment the open one widens, starting at the same height of 1.03.
        clip.Squash(open.SceneObject,
            (0, new Vector2(0, 1)), (SignTurns + 130, new Vector2(0, 1.03f)),
            (SignTurns + 270, new Vector2(1.08f, 0.98f), Ease.OutQuadratic), (SignTurns + 400, Vector2.One));
        // Swings out in smaller and smaller turns, 7, -5, 3 and 0 degrees, and is still at 6650,
        // before the title.
        clip.Turn(open.SceneObject,
            (0, 0), (SignTurns + 270, 7), (SignTurns + 480, -5), (SignTurns + 700, 3), (SignTurns + 900, 0));
        foreach (var glow in new[] { lamp, otherLamp, light })
            clip.Fade(glow.SceneObject, (0, 0), (SignTurns + 200, 0), (SignTurns + 320, 1));
    }

    private void AddNell(Pane front)
    {
        const float size = 2.5f;
        var figure = front.Part("Nell", new Rect(610, 935, 2, 2));
        figure.Transform.LocalScale = new Vector3(size, size, 1);
        // Her movement plays from the skeleton and has no key in the clip, so a change of
        // SignTurns does not shift it.
        var graphic = figure.Object.AddComponent<SkeletonGraphic>();
        (graphic.Data, graphic.StartingAnimation) = (nell, NellMovements.TurningSign.Name);
        graphic.TakesRays = false;
    }

    private static void AddTitle(Pane stage, ClipDraft clip)
    {
        stage.Fill("corners");
        var logo = LandingScene.AddLogo(stage);
        clip.Set(logo.SceneObject, l => l.IsActive, (0, false), (Title, true));
        // Drops from 520 pixels above its place, goes 12 too far at 7230, bounces 14 above and
        // rests at 7540. The squash below ends at 7600, which leaves 400 ms of still picture
        // before End.
        clip.Move(logo.SceneObject,
            (0, Way(0, -520)), (Title, Way(0, -520)), (Title + 330, Way(0, 12), Ease.InQuadratic),
            (Title + 470, Way(0, -14)), (Title + 640, Vector2.Zero));
        clip.Squash(logo.SceneObject,
            (0, Vector2.One), (Title + 330, new Vector2(0.98f, 1.03f)), (Title + 400, new Vector2(1.04f, 0.93f)),
            (Title + 540, new Vector2(0.99f, 1.02f)), (Title + 700, Vector2.One));
    }

    /// <param name="y">Pixels, downwards.</param>
    private static Vector2 Way(float x, float y) => new Vector2(x, -y) * Pane.Unit;
}
