/*
 * Checks that a canvas fades out while another scene is active or a story is in progress, ends up
 * disabled, and returns to full alpha once its own scene is active again.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class CanvasFocusFaderTests : GameTest
{
    [Fact]
    public void A_canvas_fades_out_below_another_scene_and_comes_back()
    {
        var scene = Load(new Engine.Tests.TestScene("Map", () =>
        {
            var canvas = CanvasDraft.Make("Canvas");
            var fader = canvas.AddComponent<CanvasFocusFader>();
            (fader.m_Canvas, fader.m_CanvasGroup) = (canvas.GetComponent<Canvas>()!, canvas.AddComponent<CanvasGroup>());
            return [canvas];
        }));
        var (canvas, group) = (scene.Find<Canvas>()!, scene.Find<CanvasGroup>()!);
        Step(3);
        Assert.Equal(1, group.Alpha);
        var menu = Load(new Engine.Tests.TestScene("Menu"), SceneLoadMode.Additive);
        Host.Scenes.Active = menu;
        Step(10);
        // Ten frames must land midway through the fade, hence the wide range; ten more must finish
        // it and disable the canvas.
        Assert.InRange(group.Alpha, 0.3f, 0.7f);
        Step(10);
        Assert.False(canvas.IsEnabled);
        Host.Scenes.Active = scene;
        Step(20);
        Assert.Equal(1, group.Alpha);
        SceneManager.Instance.StoryInProgress = true;
        Step(20);
        Assert.False(canvas.IsEnabled);
    }
}
