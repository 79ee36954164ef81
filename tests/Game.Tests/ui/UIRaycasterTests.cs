/*
 * Checks which scene gets a tap when two of them lie over each other. Open adds a scene with one
 * button in the middle of the screen and Tap presses there. Both write to one log, so a label with
 * no scene name after it is a tap that no button got.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class UIRaycasterTests : GameTest
{
    private readonly List<string> m_Tapped = [];

    [Fact]
    public void Fingers_reach_the_scene_on_top_unless_somebody_blocks_it()
    {
        Open("Below");
        Tap("below");
        var above = Open("Above");
        Tap("above");

        var caster = above.Find<UIRaycaster>()!;
        // Blocks are counted, so two pushes need two pops. The blocked scene still keeps the tap
        // from the one below: after the first pop neither name is logged.
        caster.PushDisable();
        caster.PushDisable();
        caster.PopDisable();
        Tap("nobody: one still blocks");
        caster.PopDisable();
        Tap("above again");

        SceneManager.Instance.PopScene(above);
        Step();
        Tap("below again");
        Assert.Equal(
            [
                "below", "Below", "above", "Above", "nobody: one still blocks", "above again", "Above",
                "below again", "Below",
            ],
            m_Tapped);
    }

    private Scene Open(string name)
    {
        var scene = Load(
            new Engine.Tests.TestScene(name, () =>
            {
                var canvas = CanvasDraft.Make("Canvas");
                CanvasDraft.Box(canvas, "Button").AddComponent<Button>();
                return [canvas];
            }),
            SceneLoadMode.Additive);
        Host.Scenes.Active = scene;
        scene.Find<Button>()!.Clicked.Add(() => m_Tapped.Add(name));
        return scene;
    }

    /// <summary>Taps the centre of the screen, where all buttons are.</summary>
    private void Tap(string who)
    {
        m_Tapped.Add(who);
        var (width, height) = Host.Display.Size;
        new InputScript([$"tap {width / 2} {height / 2}"]).Play(Host);
    }
}
