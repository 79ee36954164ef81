/*
 * Checks small scene helpers: a developer view that opens, reloads and unloads scenes, a component
 * that leads to the first scene, one that keeps helper objects hidden, and one that stretches a
 * sprite over the camera's view. Scenes joins the names of the loaded scenes in order, so one
 * comparison shows both which are there and how many.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

public sealed class SceneHelpersTests : GameTest
{
    private string Scenes => string.Join(" ", Host.Scenes.All);

    [Fact]
    public void Developers_put_a_template_into_a_scene_of_its_own_and_can_tap_on_it()
    {
        var panel = CanvasDraft.Make("Panel", order: 1);
        // The template's raycaster is off, yet the tap on Inner further down must count, so the
        // view has to make the opened panel tappable.
        panel.GetComponent<UIRaycaster>()!.IsEnabled = false;
        CanvasDraft.Box(panel, "Inner", 150).AddComponent<Button>();
        var canvas = CanvasDraft.Make("Menu");
        var view = canvas.AddComponent<SceneManagerView>();
        view.m_ScenePrefab = panel;
        CanvasDraft.Box(canvas, "Open").AddComponent<Button>().Clicked.Calls(view, v => v.AddSceneFromPrefab);
        var menu = Load(new TestScene("Menu", () => [canvas]));

        view.AddSceneFromPrefab();
        TestPopups.Tap("Open");
        // The view was called directly and Open was tapped after it, but there is still one Panel
        // scene.
        Assert.Equal(("Menu Panel", "Panel"), (Scenes, Host.Scenes.Active!.Name));
        var taps = 0;
        Host.Scenes.Active.Find<Button>()!.Clicked.Add(() => taps++);
        TestPopups.Tap("Inner");
        Assert.Equal(1, taps);

        Host.Scenes.Active = menu;
        TestPopups.Tap("Open");
        // With the menu active again, another tap brings the existing panel back to the front
        // instead of adding a second.
        Assert.Equal(("Menu Panel", "Panel"), (Scenes, Host.Scenes.Active.Name));
        view.UnloadActiveScene();
        Step(2);
        // Only Menu is left by now, and unloading the last scene must leave it in place.
        view.UnloadActiveScene();
        Step(2);
        Assert.Equal("Menu", Scenes);
        TestPopups.Tap("Open");
        Assert.Equal("Menu Panel", Scenes);
    }

    [Fact]
    public void Developers_go_to_any_scene_directly()
    {
        Load(new TestScene("Menu"));
        var view = SceneObject.Create("view").AddComponent<SceneManagerView>();
        // The view has to outlive the scenes it replaces, or the later calls would have no object
        // to run on.
        Host.Scenes.MakeSurvivor(view.SceneObject);
        view.AddScene("Cleanup");
        Step(2);
        Assert.Equal("Menu Cleanup", Scenes);

        var before = Host.Scenes.Active = Host.Scenes.All[1];
        view.ReloadActiveScene();
        Step(2);
        Assert.Equal("Cleanup", Scenes);
        // The name is the same after a reload, so only the changed instance proves that the scene
        // was loaded anew.
        Assert.NotSame(before, Host.Scenes.Active);

        foreach (var (go, scene) in new (Action, string)[]
        {
            (view.LoadFirstScene, "Main"), (() => view.LoadScene(1), "Cleanup"),
            (() => view.LoadSceneAsync("ForcedRestart"), "ForcedRestart"),
        })
        {
            go();
            Step(2);
            Assert.Equal(scene, Scenes);
        }
    }

    [Fact]
    public void A_scene_can_lead_on_to_the_first_one()
    {
        var guide = SceneObject.Draft("guide");
        guide.AddComponent<LoadSceneOnAwake>();
        Load(new TestScene("Start", () => [guide]));
        Step(2);
        Assert.Equal(GameScenes.First, Scenes);
    }

    [Fact]
    public void What_helps_to_write_a_scene_stays_hidden_in_the_game()
    {
        var (notes, holder) = (SceneObject.Draft("notes"), SceneObject.Draft("holder"));
        holder.AddComponent<EditorAssetsActivator>().m_RootToActivate = notes;
        Load(new TestScene("Start", () => [notes, holder]));
        Assert.False(notes.IsActive);
        // Hiding the notes once is not enough; when something switches them on again, they must be
        // gone after the next frame.
        notes.IsActive = true;
        Step();
        Assert.False(notes.IsActive);
    }

    [Fact]
    public void A_sprite_fills_the_screen_also_when_that_changes()
    {
        var (eye, sky) = (SceneObject.Draft("eye"), SceneObject.Draft("sky"));
        eye.Tag = "MainCamera";
        eye.AddComponent<Camera>().HalfHeight = 3;
        eye.Transform.LocalPosition = new Vector3(10, 0, -10);
        var sprite = new Sprite(new Texture(4, 2, new PackedColour[8]), new Rect(0, 0, 4, 2), default);
        sky.AddComponent<SpriteRenderer>().Sprite = sprite;
        sky.AddComponent<SetSpriteToFullScreen>();
        Host.Send(new PlatformEvent(PlatformEventKind.Resized, Amount: new Vector2(1200, 600)));
        Load(new TestScene("Start", () => [eye, sky]));
        // A half height of 3 gives a view 6 high, and 1200 by 600 makes it 12 wide. Centred on x =
        // 10, it runs from 4 to 16.
        AssertCovers(4, -3, 12, 6);

        Host.Send(new PlatformEvent(PlatformEventKind.Resized, Amount: new Vector2(600, 600)));
        Step();
        // A square window narrows the view to 6, so it now starts at 7. The sprite is twice as
        // wide as high, so it has to be stretched.
        AssertCovers(7, -3, 6, 6);

        void AssertCovers(float left, float bottom, float width, float height)
        {
            var (place, scale) = (sky.Transform.Position, sky.Transform.Scale);
            Assert.Equal(left, place.X, 0.001f);
            Assert.Equal(bottom, place.Y, 0.001f);
            // Multiplying by the sprite's own size gives the covered size, whatever number of
            // pixels makes one unit.
            Assert.Equal(width, scale.X * sprite.Size.X, 0.001f);
            Assert.Equal(height, scale.Y * sprite.Size.Y, 0.001f);
        }
    }
}
