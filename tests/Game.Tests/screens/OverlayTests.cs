using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class OverlayTests : GameTest
{
    public OverlayTests() => Load(new Engine.Tests.TestScene("Town", () =>
    {
        var camera = SceneObject.Draft("MainCamera");
        camera.Tag = "MainCamera";
        camera.AddComponent<Camera>();
        return [camera];
    }));

    [Fact]
    public void Bars_come_in_by_their_height_and_leave_nothing_behind()
    {
        var letterbox = LetterboxController.Instance;
        letterbox.SetLetterboxTarget(0.2f, animate: true);
        Assert.Equal(24, FramesWhile(() => letterbox.IsBusy));
        var canvas = Host.Scenes.Find<Letterbox>()!.GetComponent<Canvas>()!;
        Assert.Equal([0.1f, 0.1f], canvas.SceneObject.Children.Select(bar =>
            MathF.Round(((CanvasTransform)bar.Transform).Size.Y / canvas.Transform.Size.Y, 3)));

        letterbox.SetLetterboxTarget(0, animate: false);
        Step(2);
        Assert.Null(Host.Scenes.Find<Letterbox>());
    }

    [Fact]
    public void A_wipe_closes_and_opens_in_a_second_each_and_tells_its_words_in_between()
    {
        var wipe = ScreenWipeController.Instance;
        wipe.DoWipe(true, ImageMode.Radial, Side.Top, true, "Later", animate: true);
        var sheet = Host.Scenes.Find<ScreenWipe>()!.SceneObject;
        Assert.Null(sheet.FindBelow<Label>());
        Assert.Equal(30, FramesWhile(() => wipe.isBusy));
        Assert.Equal(("Later", 1), (sheet.FindBelow<Label>()!.Text, sheet.FindBelow<Image>()!.FillAmount));

        wipe.DoWipe(false, ImageMode.Filled, Side.Left, true, "", animate: true);
        Assert.Equal(30, FramesWhile(() => wipe.isBusy));
        Step(2);
        Assert.Null(Host.Scenes.Find<ScreenWipe>());
    }

    [Fact]
    public void A_fade_waits_for_what_flies_before_it_and_ends_also_when_that_would_go_on_for_ever()
    {
        ExpectError("looping particle system found in the off wipe!");
        var sparks = SceneObject.Draft("Sparks");
        var emitter = sparks.AddComponent<ParticleEmitter>();
        (emitter.Duration, emitter.Loops, emitter.Rate, emitter.Life) = (0.5f, true, 30, 1);
        var wipe = ParticleScreenWipeController.Instance;

        wipe.DoWipe(true, Colour.White, 0.5f, 1, sparks, "Later", textDelay: 0.2f);
        Assert.InRange(FramesWhile(() => wipe.isBusy), 44, 46);
        Assert.Equal(1, Host.Scenes.Find<ParticleScreenWipe>()!.SceneObject.FindBelow<Image>()!.Colour.A);

        wipe.DoWipe(false, Colour.White, 0, 0.5f, sparks, "", textDelay: 0);
        Assert.InRange(FramesWhile(() => wipe.isBusy), 44, 48);
        Step(2);
        Assert.Null(Host.Scenes.Find<ParticleScreenWipe>());
    }

    [Fact]
    public void A_splash_has_a_picture_of_its_own_and_gives_the_camera_back_as_it_was()
    {
        var node = SceneObject.Draft("Node");
        var controller = node.AddComponent<SplatScreenController>();
        controller.splatScreenCamera = SceneObject.Draft("Camera", node).AddComponent<Camera>();
        controller.animRoot = SceneObject.Draft("Root", node);
        controller.processingImageMaterial = new Material("Split", Shader.Parse("Screen Split"));
        var manager = SceneObject.Create("Manager").AddComponent<SplatScreenManager>();
        manager.splatScreenNodePrefab = node;
        var (camera, layer) = (Host.Drawing.MainCamera!, ObjectLayers.Named(SplatScreenCamera.Layer));

        var splash = SceneObject.Create("Splash");
        splash.Transform.Position = new Vector3(1, 2, 0);
        manager.GetSplatScreenController()!.Register(splash, keepPosition: true);
        Step(2);
        Assert.NotNull(camera.Effect);
        Assert.Equal((false, layer, 2), (camera.Layers.Has(layer), splash.Layer, splash.Transform.Position.Y));

        manager.TryDisableSplatScreen();
        Step(2);
        Assert.Null(camera.Effect);
        Assert.True(camera.Layers.Has(layer));
        Assert.NotNull(manager.GetSplatScreenController());
    }

    private int FramesWhile(Func<bool> isBusy)
    {
        var frames = 0;
        for (; isBusy() && frames < 300; frames++)
            Step();
        return frames;
    }
}
