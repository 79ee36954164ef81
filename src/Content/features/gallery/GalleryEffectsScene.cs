using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Things that move by themselves: stations at work, and what flies.</summary>
internal sealed class GalleryEffectsScene(BundleDraft bundle, Artwork kit, Artwork stations, Effects effects)
{
    public void Add()
    {
        var camera = SceneObject.Draft("MainCamera");
        camera.Tag = "MainCamera";
        var view = camera.AddComponent<Camera>();
        (view.HalfHeight, view.Background) = (1.9f, Palette.Cream);

        var machine = DinerStations.CoffeeMachine(stations);
        var clips = machine.AddTo(bundle, "v1_coffee_1_clips");
        var idle = AddMachine("Idle", clips, "idle", -2);
        var working = AddMachine("Working", clips, "work", -0.4f);
        var coins = SceneObject.Draft("Coins");
        coins.Transform.LocalPosition = new Vector3(1.6f, -0.9f, 0);
        var burst = effects.AddCoinBurst(coins, 16);
        (burst.Duration, burst.Loops) = (1.6f, true);
        bundle.AddScene("GalleryEffects", camera, idle, working, coins, MakeSign(machine));
    }

    /// <summary>The same machine on a canvas.</summary>
    private SceneObject MakeSign(FrameClips machine)
    {
        var screen = Pane.Screen("Sign", kit);
        var card = screen.Card(new Rect(60, 60, 240, 250));
        var picture = card.Part("Machine", new Rect(40, 30, 160, 182.5f)).Object;
        picture.AddComponent<CanvasMesh>();
        picture.AddComponent<CanvasFlashAnimRenderer>().Data =
            machine.AddTo(bundle, "v1_coffee_1_canvas_clips", StationClips.Area);
        var player = picture.AddComponent<CanvasFlashAnimController>();
        player.LabelToAutoPlay = "work";
        player.AutoPlayLooped = true;
        return screen.Object;
    }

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
