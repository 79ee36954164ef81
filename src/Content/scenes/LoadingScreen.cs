/*
 * Makes the prefab "SceneTransitionUI", a canvas with a curtain, a panel with progress bar and
 * tip, and a waitress who walks along the bar. Draw loads the artwork of the "shell" folder, with
 * the waitress's pictures written as SVG in code. Add builds the canvas and hands the parts to the
 * SceneTransitionUI component, which refers to the curtain's clips by the labels "close" and
 * "open". Curtain and waitress are frame animations, set up alike by Play.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What the player sees between two places.</summary>
internal sealed class LoadingScreen(BundleDraft bundle, Artwork kit, Artwork art)
{
    /// <summary>Above all that scenes show. Whoever has to be heard while places change lies higher.</summary>
    private const int Order = 1000;

    /// <summary>
    /// Keys of texts, not the texts themselves; a new tip needs its text under the same key.
    /// </summary>
    private static readonly string[] s_Tips =
    [
        "Loading:Tip:Coffee", "Loading:Tip:Hands", "Loading:Tip:Route", "Loading:Tip:Bin", "Loading:Tip:Table",
        "Loading:Tip:Mood", "Loading:Tip:Guests", "Loading:Tip:Energy",
    ];

    /// <param name="drawings">The folder with those of the whole game.</param>
    public static Artwork Draw(string drawings, DrawingCache cache) => Artwork.Load(
        Path.Combine(drawings, "shell"),
        cache,
        [WaitressDrawings.Write()],
        [
            BodyDrawings.Write(People.Nell),
            .. new[] { "characters-nell/nell.svg", "ui/icons.svg", "ui/dishes.svg" }
                .Select(file => File.ReadAllText(Path.Combine(drawings, file))),
        ]);

    public void Add()
    {
        var screen = Pane.Screen("SceneTransitionUI", art, 4000f / 3);
        screen.Object.GetComponent<Canvas>()!.SortingOrder = Order;
        // Spans the screen to take touches, as the curtain's own mesh is told to take no rays.
        screen.Layer("Cover").Object.AddComponent<TouchArea>();
        var view = screen.Object.AddComponent<SceneTransitionUI>();
        view.m_FlashAnimation = AddCurtain(screen);
        (view.m_AnimIntroSequence, view.m_AnimOutroSequence) = (["close"], ["open"]);
        view.m_LoadingTipLocIds = [.. s_Tips];
        view.m_NormalTextColor = Palette.Ink;
        view.m_ErrorTextColor = Palette.Brick;
        AddContent(screen, view);
        bundle.Add("Prefabs/SceneTransitionUI", screen.Object);
    }

    private SceneObject AddCurtain(Pane screen)
    {
        var curtain = screen.Middle("Curtain", CurtainClips.Area.Width, CurtainClips.Area.Height);
        // As high as the screen, whatever that is.
        (curtain.Transform.AnchorMin, curtain.Transform.AnchorMax) = (new Vector2(0.5f, 0), new Vector2(0.5f, 1));
        // With anchors at the lower and upper edge, this is what is added to the height of the
        // screen, so it has to be 0. Width stays that of the clips.
        curtain.Transform.SizeDelta = curtain.Transform.SizeDelta with { Y = 0 };
        Play(curtain, CurtainClips.Make(art), "curtain", CurtainClips.Area);
        return curtain.Object;
    }

    private void AddContent(Pane screen, SceneTransitionUI view)
    {
        var all = screen.Layer("Content");
        // Starts hidden; the view gets hold of it through m_Content, set at the end.
        all.Object.IsActive = false;
        all.Fill("vignette");
        var panel = all.Middle("Panel", 1600, 1000);
        panel.Picture("logo", 822, 196, 0.6f);

        // Surrounds the bar evenly: 38 at the left and right, 18 above and below. Frame, bar and
        // percentage have to be moved together.
        panel.Part("Frame", new Rect(362, 594, 876, 88)).Fill("loading-frame");
        var bar = panel.Bar("loading-trough", "loading-filling", new Rect(400, 612, 800, 52));
        view.m_ProgressBar = bar;
        panel.Picture("loading-goal", 1202, 632);
        view.m_ProgressPercent =
            panel.With(kit).Label("0%", TextStyle.On(Tone.Green, 36), new Rect(700, 612, 200, 52));
        AddWaitress(panel, bar);

        var tip = panel.Part("Tip", new Rect(480, 886, 640, 70));
        tip.Fill("loading-tip");
        tip.With(kit).Picture("dish-coffee", 54, 36, 0.5f);
        view.m_Message = tip.With(kit).Label("", TextStyle.Body with { Size = 28 }, new Rect(96, 0, 510, 70));

        var motion = all.Object.AddComponent<WindowMotion>();
        motion.m_All = all.Object.AddComponent<CanvasGroup>();
        motion.m_Panel = panel.Transform;
        motion.m_Cover = all.Layer("Cover").Object;
        view.m_Content = motion;
    }

    /// <summary>She walks on the bar, at the end of what is filled.</summary>
    private void AddWaitress(Pane panel, FillBar bar)
    {
        var area = new Rect(-100, -280, 240, 300);
        var waitress = panel.Part("Waitress", area);
        // Once she is a child of the filling, her place is measured from its corner, and she moves
        // along as it grows. Hang has to come after this, since it sets her place relative to the
        // new parent.
        waitress.Object.SetParent(bar.m_Filling!.SceneObject, keepWorld: false);
        // The middle of the area, raised by 20: (20, -150) from the corner.
        waitress.Hang(Vector2.One, new Vector2(area.X + area.Width / 2, area.Y + area.Height / 2 - 20));
        var walk = new FrameClips(art, WaitressDrawings.PerSecond).Add("walk", WaitressDrawings.Count, frame =>
            frame.Show(WaitressDrawings.NameOf((int)MathF.Round(frame.Share * WaitressDrawings.Count))));
        var player = Play(waitress, walk, "waitress", area);
        (player.LabelToAutoPlay, player.AutoPlayLooped) = ("walk", true);
    }

    /// <summary>
    /// Stores the clips in the bundle under the name and returns the player, so that the caller can
    /// choose what starts by itself. The waitress loops "walk"; the curtain gets no such label and
    /// waits for the view.
    /// </summary>
    private CanvasFlashAnimController Play(Pane pane, FrameClips clips, string name, Rect area)
    {
        pane.Object.AddComponent<CanvasMesh>().TakesRays = false;
        pane.Object.AddComponent<CanvasFlashAnimRenderer>().Data = clips.AddTo(bundle, name, area);
        return pane.Object.AddComponent<CanvasFlashAnimController>();
    }
}
