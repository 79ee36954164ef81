/*
 * Checks components that change a scene by themselves once it is loaded: one widens the camera's
 * view on very wide screens, others hide objects meant for cheats or debugging. Each test drafts a
 * small scene, loads it and looks at what is left of it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class DeveloperViewTests : GameTest
{
    [Theory]
    [InlineData(1600, 1000, 3)]
    [InlineData(2000, 1000, 5)]
    public void Only_a_very_wide_screen_gets_another_view(int width, int height, float seen)
    {
        // The size is set before the scene loads. 1600 × 1000 is a ratio of 1.6 and keeps the
        // camera's 3, while 2000 × 1000 is 2 and takes the adjuster's 5.
        Host.Send(new PlatformEvent(PlatformEventKind.Resized, Amount: new Vector2(width, height)));
        Load(new Engine.Tests.TestScene("Room", static () =>
        {
            var camera = SceneObject.Draft("Camera").AddComponent<Camera>();
            camera.HalfHeight = 3;
            var adjuster = camera.SceneObject.AddComponent<CameraAdjuster>();
            (adjuster.cameraToAdjust, adjuster.superWidescreenCameraOrthographicSize) = (camera, 5);
            return [camera.SceneObject];
        }));

        Assert.Equal(seen, Host.Scenes.Active!.Find<Camera>()!.HalfHeight);
    }

    /// <summary>Developers' menus list them too, and would otherwise lead a player there.</summary>
    [Fact]
    public void What_is_for_cheats_or_debugging_only_is_never_seen()
    {
        Load(new Engine.Tests.TestScene("Room", static () =>
        {
            var (cheats, debug, shown) =
                (SceneObject.Draft("Cheats"), SceneObject.Draft("Debug"), SceneObject.Draft("Shown"));
            cheats.AddComponent<ForCheatsOnly>().m_WatchUserEnabledCheats = true;
            debug.AddComponent<ForDebugOnly>();
            return [cheats, debug, shown];
        }));
        Host.Step();

        // Fails unless exactly one root is active, so both hidden objects are covered by one
        // check.
        Assert.Equal("Shown", Assert.Single(Host.Scenes.Active!.Roots, static root => root.IsActive).Name);
    }
}
