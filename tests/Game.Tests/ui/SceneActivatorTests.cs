/*
 * Tests components that switch something on or off: root objects, followers of a cheat option, an
 * effect tied to the active scene, and signs placed by the camera. Components are drafted, given
 * their fields and then entered, since they read their state on entering. Most changes must show
 * at once, without a step; the scene follower is the one that waits a frame.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

public sealed class SceneActivatorTests : GameTest
{
    [Fact]
    public void Roots_that_were_on_at_first_come_back_also_by_a_toggle()
    {
        var roots = new[] { SceneObject.Create("a"), SceneObject.Create("b"), SceneObject.Create("late") };
        // This root is off before the activator enters, and that is the state it has to return to.
        roots[1].IsActive = false;
        var toggle = CanvasDraft.Box(SceneObject.Draft("canvas", null, new CanvasTransform()), "toggle").AddComponent<Toggle>();
        toggle.IsChecked = true;
        toggle.SceneObject.Parent!.Enter();
        var holder = SceneObject.Draft("holder");
        var activator = holder.AddComponent<RootActivator>();
        (activator.m_Roots, activator.m_RootsMayBeActiveToggle) = ([roots[0], roots[1]], toggle);
        holder.Enter();
        // The dynamic root is added after Enter. It stays on through the switching below but must
        // still appear in Roots.
        activator.getDynamicRootsDelegate += () => [roots[2]];

        // The link works both ways: here the toggle switches the roots, and further down Applying
        // sets the toggle.
        toggle.IsChecked = false;
        Assert.Equal([false, false, true], roots.Select(root => root.IsActive));
        activator.Applying = true;
        Assert.True(toggle.IsChecked);
        // Only the root that was on at first is switched on again; the second stays off.
        Assert.Equal([true, false, true], roots.Select(root => root.IsActive));
        Assert.Equal(roots, activator.Roots);
    }

    [Fact]
    public void Activators_of_an_option_follow_each_other()
    {
        var canvas = SceneObject.Draft("canvas", null, new CanvasTransform());
        var toggles = new[] { "one", "other" }.Select(name =>
        {
            var toggle = CanvasDraft.Box(canvas, name).AddComponent<Toggle>();
            Follow(toggle.SceneObject).m_Toggle = toggle;
            // ToArray matters here, because the query adds components and must run just once.
            return toggle;
        }).ToArray();
        var (thing, opposite) = (SceneObject.Draft("thing", canvas), SceneObject.Draft("opposite", canvas));
        Follow(thing);
        Follow(opposite).m_IsDeactivator = true;
        canvas.Enter();
        Step();
        // The option is off at first, so its follower is hidden and the deactivator's object is
        // shown.
        Assert.Equal((false, true), (thing.IsActive, opposite.IsActive));

        toggles[0].IsChecked = true;
        // Changing one toggle changes the option for all of its followers. The hidden object must
        // hear of it as well, or it could not come back.
        Assert.Equal((true, true, false), (toggles[1].IsChecked, thing.IsActive, opposite.IsActive));
        toggles[1].IsChecked = false;
        Assert.Equal((false, false, true), (toggles[0].IsChecked, thing.IsActive, opposite.IsActive));

        static CheatOptionActivator Follow(SceneObject target)
        {
            var activator = target.AddComponent<CheatOptionActivator>();
            activator.m_Option = CheatOptionActivator.Option.TotemBoostAnimation;
            return activator;
        }
    }

    [Fact]
    public void An_effect_follows_the_active_scene_a_frame_later()
    {
        var (own, other) = (Load(new TestScene("Own")), Load(new TestScene("Other"), SceneLoadMode.Additive));
        Load(new TestScene("Ignored"), SceneLoadMode.Additive);
        // Loading has changed what is active, so the holder's scene is made active before the
        // holder enters.
        Host.Scenes.Active = own;
        var holder = SceneObject.Draft("holder");
        var effect = holder.AddComponent<GalleryTint>();
        var applier = holder.AddComponent<SceneActivatedApplier>();
        (applier.m_Applier, applier.m_SceneNamesToIgnore) = (effect, ["Ignored"]);
        holder.Complete().Enter();

        // Coming to Own straight from the ignored scene does not start the effect. Coming from
        // Other does, as the lines after the loop show.
        foreach (var (scene, isApplying) in new[] { ("Other", false), ("Ignored", false), ("Own", false), ("Other", false) })
        {
            Host.Scenes.Active = Host.Scenes.All.Single(found => found.Name == scene);
            Step(2);
            Assert.Equal(isApplying, effect.Applying);
        }
        Host.Scenes.Active = own;
        // Still off in the same frame; the effect starts with the next step.
        Assert.False(effect.Applying);
        Step();
        Assert.True(effect.Applying);
        Assert.NotEqual(own, other);
    }

    [Fact]
    public void Placed_objects_apply_when_they_appear_and_all_together()
    {
        var camera = SceneObject.Create("camera").AddComponent<Camera>();
        camera.SceneObject.Tag = "MainCamera";
        camera.Transform.Position = new Vector3(5, 1, -10);
        var sign = SceneObject.Draft("sign").AddComponent<ScreenSpacePositioner>();
        (sign.m_ViewportX, sign.m_ViewportY) = (0.5f, 1);
        sign.Transform.LocalPosition = new Vector3(0, 0, 3);
        sign.SceneObject.Enter();
        // The sign takes x and y from the camera, with the top edge at 1 + HalfHeight, and keeps
        // its own z of 3.
        Assert.Equal(new Vector3(5, 1 + camera.HalfHeight, 3), sign.Transform.Position);

        sign.Transform.Position = default;
        sign.ApplyAll();
        Assert.Equal(5, sign.Transform.Position.X);
        Assert.Equal(sign, ScreenSpacePositioner.FindFirstApplying());
        sign.Transform.Position = default;
        sign.ApplyAll();
        // A second ApplyAll does not place the sign again; it stays where the test has put it.
        Assert.Equal(default, sign.Transform.Position);
    }
}
