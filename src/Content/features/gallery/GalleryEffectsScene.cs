/*
 * Builds the GalleryEffects scene, in which machines, coins and a dish move without any input. Add
 * makes the camera and the shared machine clips, then collects the objects that the helper methods
 * return and passes them to AddScene in one call. The helpers only draft their objects, so one
 * that is left out of that call does not appear in the scene. MakeLoader also puts a coin burst
 * into the bundle as a separate asset, which is loaded while the scene runs.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Things that move by themselves: working stations and particles.</summary>
internal sealed class GalleryEffectsScene(BundleDraft bundle, Artwork kit, Artwork stations, Effects effects)
{
    public void Add()
    {
        var camera = SceneObject.Draft("MainCamera");
        camera.Tag = "MainCamera";
        var view = camera.AddComponent<Camera>();
        (view.HalfHeight, view.Background) = (1.9f, Palette.Cream);

        var machine = DinerStations.CoffeeMachine(stations);
        // Added to the bundle once and shared by the idle, the working and the grey machine. The
        // canvas machine in MakeSign has clips of its own.
        var clips = machine.AddTo(bundle, "v1_coffee_1_clips");
        var idle = AddMachine("Idle", clips, "idle", -2);
        var working = AddMachine("Working", clips, "work", -0.4f);
        var coins = SceneObject.Draft("Coins");
        coins.Transform.LocalPosition = new Vector3(1.6f, -0.9f, 0);
        // A burst of 16 coins that starts again after 1.6 seconds, so the speeder below has
        // particles to act on for as long as the scene is open.
        var burst = effects.AddCoinBurst(coins, 16);
        (burst.Duration, burst.Loops) = (1.6f, true);
        coins.AddComponent<HorizontalParticleSpeeder>().m_SpeedyParticle = burst;
        bundle.AddScene(
            "GalleryEffects", camera, idle, working, coins, MakeSign(machine), MakeGrey(clips), MakeDish(), MakeLoader());
    }

    /// <summary>A station that works by itself and disappears now and then.</summary>
    private SceneObject MakeGrey(FlashAnimRTData clips)
    {
        var machine = SceneObject.Draft("Grey");
        (machine.Transform.LocalPosition, machine.Transform.LocalScale) = (new Vector3(0.2f, 0.9f, 0), new Vector3(0.6f));
        var shown = machine.AddComponent<MeshRenderer>();
        machine.AddComponent<FlashAnimRenderer>().Data = clips;
        machine.AddComponent<FlashAnimController>();
        // Plays Idle and then Work. Only the last label loops, so the machine goes on working and
        // does not return to Idle.
        var order = machine.AddComponent<FlashAnimSequencer>();
        (order.labels, order.loopLastLabel) = ([StationClips.Idle, StationClips.Work], true);
        machine.AddComponent<FlashAnimRuntimeShaderSetter>().m_ReplacementShader = Shader.Find("Greyscale");

        // Gives the animator a property to switch. The clip hides the renderer and not the object,
        // since an inactive object would stop its own animator and stay hidden.
        var switcher = machine.AddComponent<MeshRendererEnabler>();
        switcher.m_Renderer = shown;
        // The machine is visible from 0, hidden from 2600 and visible again from 3000 until the
        // clip ends at 3200. It is therefore gone for 400 out of every 3200.
        machine.AddComponent<Animator>().Data = bundle.Add("gallery_grey_clips", new AnimatorData().AddState(
            "Blink", loops: true, clip: new ClipDraft(machine)
                .Set(switcher, part => part.IsEnabled, (0, true), (2600, false), (3000, true)).Finish(3200)));
        return machine;
    }

    /// <summary>Each dish fills its box, and the boxes look the same size at any distance.</summary>
    private SceneObject MakeDish()
    {
        var box = SceneObject.Draft("Box");
        box.Transform.LocalPosition = new Vector3(1.5f, 1, 0);
        // The box names itself as the root to scale, so the dish, which is its child, changes size
        // with it.
        var scaler = box.AddComponent<TransformScalerToMainCamera>();
        (scaler.m_RootsToScale, scaler.m_BaseOrthoSize) = ([box], 3.8f);
        var dish = SceneObject.Draft("Dish", box).Show(kit.SpriteOf("dish-soup"));
        var fitter = box.AddComponent<SimpleSpriteFitter>();
        (fitter.m_LocalSize, fitter.m_RendererToFit) = (new Vector2(1.6f), dish);
        return box;
    }

    /// <summary>Appears when its bundle is loaded, with a single burst of coins.</summary>
    private SceneObject MakeLoader()
    {
        // Names the asset in the bundle and also forms the path from which the loader fetches it,
        // so both uses must agree.
        const string name = "GalleryCoins";
        // Goes into the bundle and not into the scene. It removes itself when its particles are
        // done, which fits a burst that does not loop.
        var once = SceneObject.Draft(name);
        effects.AddCoinBurst(once, 30);
        once.AddComponent<DestroyWhenParticleSystemDone>();
        bundle.Add(name, once);

        var loader = SceneObject.Draft("Loader");
        loader.Transform.LocalPosition = new Vector3(2.6f, 0.4f, 0);
        // The requirement set lists the gallery's own bundle, so the activator waits for the
        // bundle that also holds the coins.
        loader.AddComponent<AssetSetLoadedActivator>().m_AssetSet =
            bundle.Add("GalleryCoinsRequirements", new AssetRequirementSet { assetSpecs = [bundle.Name] });
        loader.AddComponent<OnStartAsyncAssetLoader>().m_AssetChildToInstantiate = new AssetPath(bundle.Name, name);
        return loader;
    }

    /// <summary>Creates the same machine on a canvas.</summary>
    private SceneObject MakeSign(FrameClips machine)
    {
        var screen = Pane.Screen("Sign", kit);
        var card = screen.Card(new Rect(60, 60, 240, 250));
        var picture = card.Part("Machine", new Rect(40, 30, 160, 182.5f)).Object;
        picture.AddComponent<CanvasMesh>();
        // Converts the same machine a second time, now for StationClips.Area, and stores it under
        // another name beside the clips for the world.
        picture.AddComponent<CanvasFlashAnimRenderer>().Data =
            machine.AddTo(bundle, "v1_coffee_1_canvas_clips", StationClips.Area);
        var player = picture.AddComponent<CanvasFlashAnimController>();
        player.LabelToAutoPlay = "work";
        player.AutoPlayLooped = true;
        return screen.Object;
    }

    /// <summary>
    /// Drafts a machine that loops a single label from the start. The label must exist in the
    /// clips, and the caller has to pass the result to AddScene.
    /// </summary>
    private static SceneObject AddMachine(string name, FlashAnimRTData clips, string label, float x)
    {
        var machine = SceneObject.Draft(name);
        machine.Transform.LocalPosition = new Vector3(x, -0.6f, 0);
        machine.AddComponent<MeshRenderer>();
        machine.AddComponent<FlashAnimRenderer>().Data = clips;
        var player = machine.AddComponent<FlashAnimController>();
        player.LabelToAutoPlay = label;
        player.AutoPlayLooped = true;
        return machine;
    }
}
