/*
 * Builds the scene "GalleryScreens" and hands it to the bundle: a camera, a stage of sample
 * objects, a screen with a row of buttons, and a canvas that can show a still picture. Add makes
 * the camera and the stage first, because the splash copies that camera and the still needs both.
 * The helpers return the component or object they made, and Add stores these in one GalleryScreens
 * component, whose methods the buttons call. Objects that an effect copies later go into the
 * bundle under their own names instead of into the scene.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Full-screen effects. Each restores the picture afterwards.</summary>
/// <param name="figure">See <see cref="GalleryThings.MakeBuoy"/>.</param>
internal sealed class GalleryScreensScene(
    BundleDraft bundle, Artwork kit, Artwork art, Artwork furniture, Effects effects, SkeletonData figure)
{
    /// <summary>Object layer that nothing else uses.</summary>
    private const int StillLayer = 31;

    public void Add()
    {
        var camera = GalleryThings.MakeCamera(Palette.Sky);
        var stage = MakeStage();
        var screen = Pane.Screen("Buttons", kit);
        var rules = screen.Object.AddComponent<GalleryScreens>();
        rules.m_Stage = [stage.Transform];
        rules.m_FadeEffect = MakeFadeEffect();
        rules.m_Splash = AddSplash(screen.Object, camera.GetComponent<Camera>()!);
        rules.m_Recolouring = AddRecolouring(screen.Object);
        var still = MakeStill(stage, camera.GetComponent<Camera>()!);
        // MakeStill puts the capturer on the root of what it returns, so this search relies on
        // FindBelow looking at the starting object as well.
        rules.m_Capturer = still.FindBelow<CameraCapturer>(withInactive: true)!;

        var row = screen.Part("Row", new Rect(0, 0, 1500, 62));
        row.Hang(new Vector2(0.5f, 0), new Vector2(0, -70));
        // Buttons are 240 wide and start 252 apart, which leaves gaps of 12. The sixth starts at 5
        // * 252 = 1260 and ends at 1500, exactly the width of the row, so a seventh needs a wider
        // row. Each lambda picks a method of the rules without calling it.
        foreach (var (i, (name, show)) in new (string, Func<GalleryScreens, Action>)[]
        {
            ("Letterbox", r => r.ShowLetterbox), ("Wipe", r => r.ShowWipe), ("Fade", r => r.ShowFade),
            ("Splash", r => r.ShowSplash), ("One colour", r => r.ShowOneColour), ("Still", r => r.ShowStill),
        }.Index())
            row.TealButton(name, new Rect(i * 252, 0, 240, 62)).Clicked.Calls(rules, show);
        // Runs after the loop, when the six buttons already exist below the screen.
        screen.LetButtonsBeHeard();
        bundle.AddScene("GalleryScreens", camera, stage, still, screen.Object);
    }

    /// <summary>
    /// One object of each kind that can be recoloured. They stand still to make the result of an effect visible.
    /// </summary>
    private SceneObject MakeStage()
    {
        const float size = 1.7f;
        var stage = SceneObject.Draft("Stage");
        // Shelves stand at x = 160, 480, 800, 1120 and 1440, symmetrical about the middle of the
        // page. Order 1 keeps them behind the things on them, which use order 2.
        for (var i = 0; i < 5; i++)
            GalleryThings.Place("Shelf", 160 + i * 320, 660, stage).Show(art.SpriteOf("floor"), 1);
        Put("Table", 250, 560).Show(furniture.SpriteOf("sym-table"));
        Put("Ball", 520, 600).Show(art.SpriteOf("ball"));

        var machine = Put("Machine", 740, 640);
        machine.AddComponent<MeshRenderer>().SortingOrder = 2;
        machine.AddComponent<FlashAnimRenderer>().Data =
            DinerStations.CoffeeMachine(furniture).AddTo(bundle, "gallery_coffee_clips");

        // The clip "Still" of the buoy has no keys that move a bone, so the figure holds its pose
        // while an effect is shown.
        var buoy = Put("Buoy", 1020, 590).AddComponent<SkeletonAnimation>();
        (buoy.Data, buoy.m_AnimationName, buoy.SortingOrder) = (figure, "Still", 2);

        var words = GalleryThings.Place("Words", 800, 260, stage).AddComponent<WorldLabel>();
        // The style is scaled by 1 / PixelsPerUnit because this label lives in world units, not on
        // a canvas.
        TextStyle.TitleOn(Tone.Coral, 72).ApplyTo(words.Block, 1 / Artwork.PixelsPerUnit);
        (words.Text, words.Size, words.Colour) = ("Marrowick", new Vector2(5, 1), Palette.White);

        var card = Pane.InWorld("Card", kit, new Vector2(200, 120), default);
        card.Fill("card");
        card.Label("Canvas", TextStyle.Headline);
        // The card joins the stage before its local position is set. The stage itself is never
        // moved, so a position from GalleryThings.At still means the same place on the page.
        card.Object.SetParent(stage, keepWorld: false);
        (card.Object.Transform.LocalPosition, card.Object.GetComponent<Canvas>()!.SortingOrder) = (GalleryThings.At(1340, 590), 2);
        return stage;

        SceneObject Put(string name, float x, float y)
        {
            var made = GalleryThings.Place(name, x, y, stage);
            made.Transform.LocalScale = new Vector3(size);
            return made;
        }
    }

    private SceneObject MakeFadeEffect()
    {
        // Copied onto a canvas.
        var coins = SceneObject.Draft("Coins");
        // Canvas units differ from world units, so the burst is enlarged by their ratio to keep
        // its size once it hangs below a canvas.
        coins.Transform.LocalScale = new Vector3(Canvas.UnitsPerWorldUnit);
        effects.AddCoinBurst(coins, 40);
        return bundle.Add("gallery_fade_coins", coins);
    }

    private SplatScreenDemo AddSplash(SceneObject owner, Camera main)
    {
        // Container and camera hang below the node, so a single bundle entry carries the
        // controller together with the objects it refers to.
        var node = SceneObject.Draft("SplashNode");
        var controller = node.AddComponent<SplatScreenController>();
        controller.animRoot = SceneObject.Draft("Splashes", node);
        controller.splatScreenCamera = SceneObject.Draft("SplashCamera", node).AddComponent<Camera>();
        // Copying comes first, since it would overwrite the two settings that follow. With a clear
        // background and a single layer, this camera draws the splashes and leaves the rest of its
        // picture transparent.
        controller.splatScreenCamera.CopyFrom(main);
        controller.splatScreenCamera.Background = Colour.Clear;
        controller.splatScreenCamera.Layers = LayerMask.Of(SplatScreenCamera.Layer);
        controller.processingImageMaterial =
            bundle.Add("gallery_screen_split", new Material("Screen Split", Shader.Parse("Screen Split")));
        owner.AddComponent<SplatScreenManager>().splatScreenNodePrefab = bundle.Add("gallery_splash_node", node);

        var splash = SceneObject.Draft("Splash");
        splash.AddComponent<SkeletonAnimation>().Data = bundle.Add("gallery_splash_skeleton", GalleryThings.MakeSplash(art));
        var demo = owner.AddComponent<SplatScreenDemo>();
        demo.animObjPrefab = bundle.Add("gallery_splash", splash);
        return demo;
    }

    private static ReplacementShaderListener AddRecolouring(SceneObject owner)
    {
        var recolouring = owner.AddComponent<ReplacementShaderListener>();
        recolouring.view.m_ReplacementColor = Palette.Plum;
        return recolouring;
    }

    /// <summary>Snapshot that replaces the stage.</summary>
    private SceneObject MakeStill(SceneObject stage, Camera main)
    {
        var still = Pane.Screen("Still", kit);
        var canvas = still.Object.GetComponent<Canvas>()!;
        (canvas.Mode, canvas.Camera) = (CanvasMode.Camera, main);
        // The image starts disabled, so that it does not cover the stage before there is a
        // capture, and it takes no rays, so that it does not catch clicks meant for the buttons.
        var image = still.Layer("Picture").Object.AddComponent<RawImage>();
        (image.TakesRays, image.IsEnabled) = (false, false);

        // The stage is the one root of this activator. Since the capturer is told to deactivate
        // the roots, a capture hides the real objects and the picture takes their place.
        var activator = still.Object.AddComponent<RootActivator>();
        activator.m_Roots = [stage];
        var capturer = still.Object.AddComponent<CameraCapturer>();
        (capturer.m_Activator, capturer.m_CaptureImage, capturer.m_CaptureDeactivatesRoots) = (activator, image, true);
        (capturer.m_ImageHeight, capturer.m_CaptureLayer) = (1000, StillLayer);
        capturer.m_CaptureCamera = SceneObject.Draft("StillCamera", still.Object).AddComponent<Camera>();
        // A disabled camera draws nothing by itself from frame to frame; it is there for the
        // capturer to use.
        capturer.m_CaptureCamera.IsEnabled = false;
        return still.Object;
    }
}
