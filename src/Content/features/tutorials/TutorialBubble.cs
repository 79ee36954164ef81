/*
 * Builds the canvas that tutorials show over the rest of the game, and puts it in the tutorials'
 * bundle as an object, not as a scene. Add creates the layers from back to front: pointers, a
 * button over the whole screen, the bubble, and the corner for skipping. TutorialCanvas receives
 * the taps outside the bubble's own button, and TutorialSpeechBubble holds the parts that change
 * with each text. The measures at the top fix the bubble's smallest shape, and GrowToRight relies
 * on them.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Canvas of a tutorial: Nell in a lifebuoy, her speech bubble, and the buttons to continue.</summary>
internal sealed class TutorialBubble(ContentBuild build)
{
    /// <summary>Sorting order above all windows, but below urgent questions.</summary>
    private const int Order = 900;

    /// <summary>Radius of the lifebuoy.</summary>
    private const float Radius = 108;

    // Minimum width of the text, and the margins before and behind it.
    private const float TextWidth = 400, Before = 134, Behind = 76;

    /// <summary>
    /// Twice the radius makes 216, so the box of 184 is centred with 16 above and below.
    /// </summary>
    private const float Height = 2 * Radius, HeightOfBox = 184;

    private readonly Artwork m_Art = build.Art("tutorials");

    public void Add()
    {
        var screen = Pane.Screen(TutorialCanvas.kTutorialCanvasPrefabName, build.Kit);
        screen.Object.GetComponent<Canvas>()!.SortingOrder = Order;
        screen.Object.AddComponent<AlwaysEnableRaycaster>();
        var canvas = screen.Object.AddComponent<TutorialCanvas>();
        AddPointers(screen);
        // Must come before the bubble and the skip buttons. Added after them, this button would
        // lie on top and take their taps.
        AddAnyTap(screen, canvas);
        canvas.SpeechBubble = AddBubble(screen, canvas);
        // An empty part at the origin, so the places of the buttons count as if on the screen
        // itself, while moving this one transform moves both.
        var corner = screen.Part("Skip corner", new Rect(0, 0, 0, 0));
        canvas.m_SkipCorner = corner.Transform;
        canvas.SkipButton = AddSkip(corner, canvas, "Skip", Pane.SkipPlace);
        canvas.DebugSkipButton = AddSkip(corner, canvas, "Debug skip", Pane.SkipPlace with { Y = 89 });
        TutorialLights.PutOnLayer(screen.Object);
        build.Bundle(TutorialConfigLoader.BundleName).Add(screen.Object.Name, screen.Object);
    }

    private static void AddPointers(Pane screen)
    {
        var pointers = screen.Layer("Pointers");
        var picture = pointers.Object.AddComponent<RawImage>();
        // The picture covers the whole screen and would otherwise swallow the taps meant for what
        // is below.
        picture.TakesRays = false;
        // Outside of the canvas, which is scaled.
        var camera = SceneObject.Draft("Camera", screen.Object).AddComponent<Camera>();
        (camera.Background, camera.Layers) = (Colour.Clear, LayerMask.Of(TutorialLights.Layer));
        var component = pointers.Object.AddComponent<TutorialPointers>();
        (component.m_Camera, component.m_Picture) = (camera, picture);
    }

    private static void AddAnyTap(Pane screen, TutorialCanvas canvas)
    {
        var all = screen.Layer("Any tap");
        canvas.AnyTapButton = all.AsButton();
        all.Object.GetComponent<ButtonAdv>()!.onTapped.Calls(canvas, c => c.OnAnyTapButtonClicked);
    }

    /// <summary>
    /// Adds a button to skip, for a corner that is free in shifts, in town and in windows. See <see cref="ScreenSign"/>
    /// for exceptions.
    /// </summary>
    private static ButtonAdv AddSkip(Pane corner, TutorialCanvas canvas, string name, Rect place)
    {
        // Both buttons are made with the same word and handler, so the object's name is what tells
        // them apart.
        var skip = corner.CreamButton("Skip", place);
        skip.SceneObject.Name = name;
        Pane.Localize(skip, "Tutorials:Skip");
        skip.onTapped.Calls(canvas, c => c.OnSkipTutorialButtonClicked);
        return skip;
    }

    private TutorialSpeechBubble AddBubble(Pane screen, TutorialCanvas canvas)
    {
        // 108 + 134 + 400 + 76 = 718, counted from the left edge of the lifebuoy to the right edge
        // of the paper.
        const float width = Radius + Before + TextWidth + Behind;
        var place = screen.Middle("Bubble", 0, 0);
        var bubble = place.Object.AddComponent<TutorialSpeechBubble>();
        var all = place.Middle("All", width, Height);
        bubble.m_SpeechBubbleObjects = all.Object;
        place.Object.AddComponent<TutorialSpeechBubblePositioner>().m_Bubble = bubble;
        AddWords(all, bubble);
        AddHead(all, canvas, bubble);

        var next = all.Middle("Next corner", 160, 66);
        next.Hang(new Vector2(1, 0), new Vector2(-70, -18));
        var button = next.GreenButton("Next", new Rect(0, 0, 160, 66));
        button.SceneObject.Name = "Next";
        Pane.Localize(button, "Tutorials:Next");
        button.onTapped.Calls(bubble, b => b.OnSpeechBubbleNextButton);
        // The corner is handed over and not the button, because the corner is what starts inactive
        // below.
        bubble.m_SpeechBubbleNextButtonObject = next.Object;

        var hint = all.Part("Any tap hint", new Rect(Radius + 200, Height - 22, 300, 42));
        hint.Transform.Pivot = new Vector2(1, 0.5f);
        hint.Fill("pill-42").Colour = Palette.Ink;
        Pane.Localize(
            hint.Label("Click anywhere", TextStyle.Count with { Size = 22 }, new Rect(14, 0, 272, 42)), "Tutorials:AnyTap");
        bubble.m_AnyTapText = hint.Object;
        // Only the parts inside are hidden. The object with the bubble's components stays active,
        // so they can run before anything is shown.
        all.Object.IsActive = next.Object.IsActive = hint.Object.IsActive = false;
        return bubble;
    }

    /// <summary>Bubble and text grow to the right.</summary>
    private void AddWords(Pane all, TutorialSpeechBubble bubble)
    {
        const float top = (Height - HeightOfBox) / 2;
        var back = all.Part("Back", new Rect(Radius + Before, top, TextWidth, HeightOfBox));
        bubble.m_SpeechBubbleTextBgTransform = back.Transform;
        GrowToRight(back.Transform);
        var paper = back.Layer("Paper").With(m_Art);
        // The paper stretches with its parent, so these margins stay the same when the text grows.
        // At first it reaches from 242 - 134 = 108, the middle of the lifebuoy, to 642 + 76 = 718.
        // AddHead comes later and covers the paper's left end.
        paper.Transform.OffsetMin = new Vector2(-Before, 0) * Pane.Unit;
        paper.Transform.OffsetMax = new Vector2(Behind, 0) * Pane.Unit;
        paper.Fill("box");

        const float air = 14;
        var text = bubble.m_SpeechBubbleText = all.Label(
            "Tap the machine, and I will fetch it while it is hot!", TextStyle.Body.Left with { Size = 30 },
            new Rect(Radius + Before, top + air, TextWidth, HeightOfBox - 2 * air));
        text.SceneObject.Name = "Text";
        GrowToRight(text.Transform);
    }

    /// <summary>
    /// Moves the pivot to the left edge, so that a greater width extends only to the right. The
    /// pivot was in the middle, so the part would jump right by half its width, and the second line
    /// takes those 200 back. It must therefore be exactly TextWidth wide when it comes here.
    /// </summary>
    private static void GrowToRight(CanvasTransform part)
    {
        part.Pivot = new Vector2(0, 0.5f);
        part.AnchoredPosition -= new Vector2(TextWidth / 2, 0) * Pane.Unit;
    }

    private void AddHead(Pane all, TutorialCanvas canvas, TutorialSpeechBubble bubble)
    {
        const float size = 1.1f, feet = 319, above = 42;
        var head = all.Part("Head", new Rect(0, 0, 2 * Radius, 2 * Radius)).With(m_Art);
        bubble.m_SpeechBubbleHeadBgTransform = head.Transform;
        head.Picture("lifebuoy", Radius, Radius);
        // Her curls overlap the ring, her shoulders do not.
        var window = head.Part("Window", new Rect(0, -above, 2 * Radius, Radius + 84 + above));
        var mask = window.Object.AddComponent<ImageMask>();
        (mask.Sprite, mask.TakesRays) = (m_Art.SpriteOf("window"), false);
        // The window begins 42 above the ring, so the same 42 is added to the feet to keep them at
        // 319 from the ring's top. The mask ends at 192, so only her upper part shows.
        var nell = window.Point("Nell", Radius - 2, feet + above, size).Object.AddComponent<SkeletonGraphic>();
        (nell.Data, nell.TakesRays) = (build.Get<NellContent>().Skeleton, false);
        (nell.StartingAnimation, nell.StartingLoop) = (NellContent.Idle, true);
        nell.SceneObject.AddComponent<ManualAvatarEquipsComponent>();
        canvas.TutorialAvatarTarget = bubble.m_SpeechBubbleHeadAnimation = nell;
    }
}
