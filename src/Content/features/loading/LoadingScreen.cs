/*
 * Builds the prefab that hides a change of scenes and hands its parts to a SceneTransitionUI
 * component. Add makes the screen, then a touch cover, the curtain and the content, in that order.
 * The curtain plays the clips made by CurtainClips, while the content holds the progress bar,
 * percentage, tip and walking figure. The bar must exist before AddNell, which hangs the figure on
 * its filling. The bundle receives the screen last, once everything is attached.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Screen that covers a change of scenes.</summary>
internal sealed class LoadingScreen(BundleDraft bundle, Artwork art, SkeletonData nell)
{
    /// <summary>Sorting order above all scenes. Messages that may appear during loading are higher.</summary>
    public const int Order = 1000;

    /// <summary>In the order in which players need them.</summary>
    private static readonly string[] s_Tips =
    [
        "Loading:Tip:Route", "Loading:Tip:Hands", "Loading:Tip:Bin", "Loading:Tip:Mood", "Loading:Tip:Closing",
        "Loading:Tip:Energy", "Loading:Tip:Stars", "Loading:Tip:Match", "Loading:Tip:Mouse",
    ];

    private static readonly string[] s_CookingTips = ["Loading:Tip:Barrel", "Loading:Tip:Pan"];

    public void Add()
    {
        var screen = Pane.Screen("SceneTransitionUI", art, 4000f / 3);
        screen.Object.GetComponent<Canvas>()!.SortingOrder = Order;
        var cover = screen.Layer("Cover").Object;
        cover.AddComponent<TouchArea>();
        var view = screen.Object.AddComponent<SceneTransitionUI>();
        view.m_Cover = cover;
        // The sequences below name clips that CurtainClips.Make adds, so a renamed clip must
        // change in both places. Closing runs through close and rest, 9 + 6 frames; open also has
        // 15, a quarter of a second at 60 frames per second.
        view.m_FlashAnimation = AddCurtain(screen);
        (view.m_AnimIntroSequence, view.m_AnimOutroSequence) = (["close", "rest"], ["open"]);
        (view.m_LoadingTipLocIds, view.m_CookingTipLocIds) = ([.. s_Tips], [.. s_CookingTips]);
        view.m_NormalTextColor = Palette.Ink;
        view.m_ErrorTextColor = Palette.Brick;
        AddContent(screen, view);
        bundle.Add("Prefabs/SceneTransitionUI", screen.Object);
    }

    private SceneObject AddCurtain(Pane screen)
    {
        var curtain = screen.Middle("Curtain", CurtainClips.Area.Width, CurtainClips.Area.Height);
        // Stretches the curtain to the full height of any screen.
        (curtain.Transform.AnchorMin, curtain.Transform.AnchorMax) = (new Vector2(0.5f, 0), new Vector2(0.5f, 1));
        // With anchors at the bottom and top, this height is an offset from the parent's height,
        // so 0 fills it exactly. The width keeps its 1600 because both horizontal anchors are at
        // 0.5.
        curtain.Transform.SizeDelta = curtain.Transform.SizeDelta with { Y = 0 };
        // The drawing takes no touches and leaves them to the cover layer.
        curtain.Object.AddComponent<CanvasMesh>().TakesRays = false;
        curtain.Object.AddComponent<CanvasFlashAnimRenderer>().Data =
            CurtainClips.Make(art).AddTo(bundle, "curtain", CurtainClips.Area);
        curtain.Object.AddComponent<CanvasFlashAnimController>();
        return curtain.Object;
    }

    private void AddContent(Pane screen, SceneTransitionUI view)
    {
        var all = screen.Layer("Content");
        all.Object.IsActive = false;
        all.Fill("vignette");
        var panel = all.Middle("Panel", 1600, 1000);
        panel.Picture("lamplight-on-cloth", 800, 370);
        panel.Picture("logo", 822, 196, 0.6f);

        panel.Part("Frame", new Rect(362, 594, 876, 88)).Fill("loading-frame");
        // Spans 400 to 1200, which leaves 38 of the frame at each end and 18 above and below; the
        // goal is placed at 1202, by its right end.
        var bar = panel.Bar("loading-trough", "loading-filling", new Rect(400, 612, 800, 52));
        view.m_ProgressBar = bar;
        panel.Picture("loading-goal", 1202, 632);
        panel.Picture("icon-cloche", 1202, 634, 1.36f);
        view.m_ProgressPercent =
            panel.Label("0%", TextStyle.On(Tone.Green, 36) with { Contour = Palette.Ink }, new Rect(700, 612, 200, 52));
        AddNell(panel, bar);

        view.m_Message = AddTip(panel);

        var motion = all.Object.AddComponent<WindowMotion>();
        motion.m_All = all.Object.AddComponent<CanvasGroup>();
        motion.m_Panel = panel.Transform;
        motion.m_Cover = all.Layer("Cover").Object;
        motion.m_Cover.AddComponent<TouchArea>();
        view.m_Content = motion;
    }

    /// <summary>Adds a tip whose box fits the width of its text.</summary>
    private static Label AddTip(Pane panel)
    {
        var tip = panel.Part("Tip", new Rect(480, 886, 640, 70));
        // The background is left out of the line's layout, so it is not placed in a row with the
        // cup and the text.
        tip.Fill("loading-tip").SceneObject.AddComponent<LayoutInputs>().IsIgnored = true;
        tip.Line(air: 24, gap: 24);
        tip.Slot("Cup", 60, 70).Picture("dish-coffee", 30, 36, 0.5f);
        tip.Object.AddComponent<ContentFitter>().FitsWidth = true;
        return tip.Write("", TextStyle.Body with { Size = 28 });
    }

    /// <summary>Nell walks on the bar, at the end of its filled part.</summary>
    private void AddNell(Pane panel, FillBar bar)
    {
        var feet = panel.Part("Nell", new Rect(0, 0, 2, 2));
        // As a child of the filling, hung from its far corner, the figure moves along as the
        // filling grows.
        feet.Object.SetParent(bar.m_Filling.SceneObject, keepWorld: false);
        feet.Hang(Vector2.One, new Vector2(-5, -20));
        var figure = feet.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.StartingAnimation, figure.StartingLoop) = (nell, NellMovements.Serving.Name, true);
        figure.TakesRays = false;

        var tray = panel.Part("Tray", new Rect(0, 0, 2, 2));
        // The tray stays a child of the panel and follows the hand without turning with it.
        var hand = tray.Object.AddComponent<BoneFollower>();
        (hand.Source, hand.Bone, hand.Turns) = (figure, "near-grip", false);
        tray.Picture("tray", 19, -3, 0.56f);
        tray.Picture("dish-burger", 21, -38, 0.5f);

        // A gull has the burger while Nell wears something that this small figure does not have.
        var gull = panel.Part("Gull", new Rect(0, 0, 2, 2));
        gull.Object.SetParent(bar.m_Filling.SceneObject, keepWorld: false);
        gull.Hang(Vector2.One, new Vector2(-5, -20));
        gull.Picture("dish-burger", -14, -66, 0.5f);
        gull.Picture("gull-stand", 0, 0, 1.1f);
        // Nell's side lists the tray too: it is no child of her feet, so hiding those alone would
        // leave it on the screen.
        var choice = panel.Object.AddComponent<UsualClothesOnly>();
        (choice.m_Nell, choice.m_Other) = ([feet.Object, tray.Object], gull.Object);
    }
}
