/*
 * Builds a camera canvas that first points to a disabled side camera, then checks that setting it
 * up makes its button respond to taps through the main camera. The same must hold after another
 * scene is loaded, with or without a component that names the side camera.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class OrbanitModalCanvasTests : GameTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_screen_that_was_set_up_is_used_through_the_main_camera(bool hasSetter)
    {
        var taps = 0;
        var scene = Load(new Engine.Tests.TestScene("Screen", () =>
        {
            var side = SceneObject.Draft("SideCamera").AddComponent<Camera>();
            side.IsEnabled = false;
            var main = SceneObject.Draft("MainCamera").AddComponent<Camera>();
            main.SceneObject.Tag = "MainCamera";
            var canvas = CanvasDraft.Make("Canvas", order: 7, CanvasMode.Camera);
            canvas.GetComponent<Canvas>()!.Camera = side;
            canvas.AddComponent<OrbanitModalCanvas>();
            if (hasSetter)
                canvas.AddComponent<ScreenSpaceCanvasCameraSetter>().m_CameraName = "SideCamera";
            CanvasDraft.Box(canvas, "Button", x: 200).AddComponent<Button>();
            return [side.SceneObject, main.SceneObject, canvas];
        }));
        var (modal, button) = (scene.Find<OrbanitModalCanvas>()!, scene.Find<Button>()!);
        button.Clicked.Add(() => taps++);
        Assert.Equal("SideCamera", modal.GetScreenSpaceCamera()!.SceneObject.Name);
        Tap();
        // The side camera is disabled, so a tap placed through it must not reach the button until
        // the set-up below has run.
        Assert.Equal(0, taps);

        modal.SetUpCommonComponentProperties();
        Tap();
        Assert.Equal(1, taps);

        // Each new scene makes the canvas look for its camera again.
        Load(new Engine.Tests.TestScene("Next"), SceneLoadMode.Additive);
        Tap();
        Assert.Equal(2, taps);
        var shown = modal.GetComponent<Canvas>()!;
        Assert.Equal(("UI", 0), (shown.SortingLayer.Name, shown.SortingOrder));

        void Tap()
        {
            // The position is worked out anew through the camera the canvas has now, so each tap
            // aims at the button's current place on the screen.
            var place = modal.GetScreenSpaceCamera()!.WorldToScreen(button.Transform.Position);
            foreach (var kind in new[] { PlatformEventKind.PointerDown, PlatformEventKind.PointerUp })
            {
                Host.Send(new PlatformEvent(kind, 0, new(place.X, place.Y)));
                // Press and release arrive in separate frames.
                Step();
            }
        }
    }
}
