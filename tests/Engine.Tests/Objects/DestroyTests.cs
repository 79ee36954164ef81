/*
 * Checks how objects and components end: at once with DestroyNow, with the frame after Destroy, or
 * after a time. Until then a doomed object exists but searches skip it; afterwards it compares
 * equal to null, and calls on it have no effect. Many tests give a Recorder an action for one of
 * its hooks, clear the row after Enter, and compare the order of the hooks that follow. Hooks may
 * destroy, move or create objects during an end, and the tests pin down what then happens.
 */
namespace Marrowick.Engine.Tests;

public class DestroyTests : EngineTest
{
    private static SceneObject? s_Kept;

    private interface INamed;

    [Fact]
    public void A_destroyed_object_is_there_until_the_frame_ends()
    {
        var parent = SceneObject.Create("parent");
        var old = SceneObject.Create("x", parent);
        old.Tag = "tag";
        var component = old.AddComponent<Named>();
        // On an interface type == compares plain references and would not see that the component
        // has ended, so Live.Exists is needed.
        INamed asInterface = component;
        s_Kept = old;

        old.Destroy();
        var young = SceneObject.Create("x", parent);
        young.Tag = "tag";
        Assert.True(old != null && component != null && Live.Exists(asInterface));
        // Children still lists the doomed object, while the searches below already pass it over
        // for the young one.
        Assert.Equal([old, young], parent.Children);
        Assert.Same(young, parent.FindChild("x"));
        Assert.Same(young, Host.Scenes.FindObject("parent/x"));
        Assert.Same(young, Host.Scenes.FindTagged("tag"));
        Assert.Null(parent.FindBelow<Named>());
        Assert.Empty(Host.Scenes.FindAll<Named>(withInactive: true));

        Step();
        Assert.True(old == null && null == component && s_Kept == null);
        Assert.False(Live.Exists(asInterface));
        Assert.Equal([young], parent.Children);
    }

    [Fact]
    public void Use_of_a_destroyed_target_does_nothing_and_is_logged_once_per_place()
    {
        foreach (var operation in new[] { "SceneObject.AddComponent", "SceneObject.FindBelow", "SceneObject.IsActive",
            "SceneObject.Create", "Transform.Position", "Transform.LocalScale",
            "Named.StartRoutine", "Named.GetComponent",
            "SceneObject.CopyAsDraft" })
            ExpectError(operation + " on a destroyed target, called from DestroyTests.");
        var gone = SceneObject.Create("gone");
        var component = gone.AddComponent<Named>();
        component.Value = 7;
        gone.DestroyNow();

        // The second round makes the same calls again, but each message is expected once. Ending a
        // dead target a second time logs nothing.
        for (var i = 0; i < 2; i++)
        {
            Assert.True(gone.AddComponent<Named>() == null);
            Assert.Null(gone.FindBelow<Named>());
            gone.IsActive = false;
            Assert.True(SceneObject.Create("child", gone) == null);
            Assert.Equal(default, component.Transform.Position);
            component.Transform.LocalScale = default;
            Assert.True(component.StartRoutine(Forever()).IsDone);
            Assert.Null(component.GetComponent<Named>());
            Assert.True(gone.Copy() == null);
            gone.Destroy();
            component.DestroyNow();
        }
        Assert.Equal(7, component.Value);
        Assert.Empty(gone.Children);
        Assert.Empty(gone.Components);
    }

    [Fact]
    public void Hooks_may_destroy_inside_a_destroy()
    {
        var a = Recorder.Draft("a");
        var b = Recorder.Draft("b", a.SceneObject);
        var c = Recorder.Draft("c", a.SceneObject);
        var d = Recorder.Draft("d", a.SceneObject);
        // Runs while a is already ending: the repeated DestroyNow and the switching of IsActive
        // change nothing, while b ends completely inside this hook, before c and d are even
        // disabled.
        a.In("Disabled", () =>
        {
            a.SceneObject.DestroyNow();
            b.SceneObject.DestroyNow();
            a.SceneObject.IsActive = false;
            a.SceneObject.IsActive = true;
        });
        // By now d is disabled but not destroyed, so ending it here adds only d.Destroyed.
        a.In("Destroyed", () =>
        {
            d.SceneObject.DestroyNow();
            a.DestroyNow();
        });
        c.In("Disabled", () => c.DestroyNow());
        a.SceneObject.Enter();
        Recorder.Row.Clear();

        a.SceneObject.DestroyNow();
        AssertRow("a.Disabled b.Disabled b.Destroyed c.Disabled c.Destroyed d.Disabled a.Destroyed d.Destroyed");
        Assert.True(a == null && b == null && c == null && d == null);
    }

    [Fact]
    public void What_is_ending_does_not_stay_on()
    {
        var parent = Recorder.Draft("parent");
        var child = Recorder.Draft("child", parent.SceneObject);
        parent.SceneObject.Enter();
        // The inner assignment yields false and its negation is true, so one statement switches
        // the parent off and then on again.
        void Toggle() => parent.SceneObject.IsActive = !(parent.SceneObject.IsActive = false);
        child.In("Disabled", Toggle);
        parent.In("Disabled", () => { });
        Recorder.Row.Clear();

        // The child has already gone through Disabled when the parent comes back on, and it must
        // not be enabled again.
        child.SceneObject.DestroyNow();
        AssertRow("child.Disabled parent.Disabled parent.Enabled child.Destroyed");
        parent.In("Disabled", () =>
        {
            // Replaces this very action first; otherwise the second Disabled, which follows the
            // switching on, would toggle again without end.
            parent.In("Disabled", () => { });
            Toggle();
        });
        parent.DestroyNow();
        AssertRow("parent.Disabled parent.Enabled parent.Disabled parent.Destroyed");
    }

    [Fact]
    public void A_hook_can_save_an_object_until_its_own_end_has_come()
    {
        ExpectError("tree/late cannot be moved");
        var tree = Recorder.Draft("tree");
        var early = Recorder.Draft("early", tree.SceneObject);
        var late = Recorder.Draft("late", tree.SceneObject);
        var safe = SceneObject.Create("safe");
        // The whole tree is disabled before the first Destroyed. At that point early has not had
        // its own Destroyed, so a new parent saves it and enables it again; late tries during its
        // own Destroyed, which is too late and logs the error.
        tree.In("Destroyed", () => early.SceneObject.SetParent(safe));
        late.In("Destroyed", () => late.SceneObject.SetParent(safe));
        tree.SceneObject.Enter();
        Recorder.Row.Clear();

        tree.SceneObject.DestroyNow();
        AssertRow("tree.Disabled early.Disabled late.Disabled tree.Destroyed early.Enabled late.Destroyed");
        Assert.Equal([early.SceneObject], safe.Children);
        Assert.True(early != null && late == null);
    }

    [Fact]
    public void What_a_last_hook_makes_or_dooms_is_treated_in_the_same_pass()
    {
        var a = Recorder.Draft("a");
        var b = Recorder.Draft("b");
        var moved = Recorder.Draft("moved");
        foreach (var one in new[] { a, b, moved })
            one.SceneObject.Enter();
        a.In("Destroyed", () =>
        {
            b.SceneObject.Destroy();
            Recorder.Draft("new").SceneObject.Enter();
            // Entering below an object that is ending gives no hooks at all, whereas new becomes a
            // live root.
            Recorder.Draft("child").SceneObject.Enter(a.SceneObject);
            moved.SceneObject.SetParent(a.SceneObject);
        });
        // Gets the Started hooks out of the way, so that the row holds just what the end of a
        // brings about.
        Step();
        Recorder.Row.Clear();

        a.SceneObject.Destroy();
        Step();
        AssertRow(
            "a.Disabled a.Destroyed new.Created new.Enabled moved.Disabled moved.Destroyed b.Disabled b.Destroyed");
    }

    [Fact]
    public void An_end_that_makes_and_dooms_its_like_does_not_hang_the_frame()
    {
        // Each object dooms itself when enabled and makes the next when destroyed, an endless
        // chain. The pass has to stop with a new one still waiting, which is the single survivor.
        static void Respawn()
        {
            var o = Recorder.Draft("o").In("Destroyed", Respawn);
            o.In("Enabled", o.SceneObject.Destroy).SceneObject.Enter();
        }

        Respawn();
        Step(2);
        Assert.Single(Host.Scenes.Survivors);
    }

    [Fact]
    public void Detached_children_end_with_the_frame_without_coming_up()
    {
        var parent = SceneObject.Create("parent");
        var shown = Recorder.Draft("shown");
        shown.SceneObject.Enter(parent);
        var hiding = SceneObject.Create("hiding", parent);
        hiding.IsActive = false;
        Recorder.Draft("hidden").SceneObject.Enter(hiding);

        // The hidden object leaves its inactive parent here, which would bring it up if it were
        // not doomed as well; the row has no entry for it.
        hiding.DetachAndDestroyChildren();
        parent.DetachAndDestroyChildren();
        // Detaching takes effect at once, the end only with the Step, so shown still gets its
        // Started first.
        Assert.Empty(parent.Children);
        Assert.True(shown != null);
        Step();
        AssertRow("shown.Created shown.Enabled shown.Started shown.Disabled shown.Destroyed");
        Assert.Equal([parent], Host.Scenes.Survivors);
    }

    [Fact]
    public void Children_of_a_dying_parent_end_with_it()
    {
        var parent = Recorder.Draft("parent");
        var child = Recorder.Draft("child", parent.SceneObject);
        // The parent is ending already, so detaching its children here must not let one slip out
        // and survive.
        child.In("Destroyed", parent.SceneObject.DetachAndDestroyChildren);
        parent.SceneObject.Enter();
        parent.SceneObject.DestroyNow();
        Step();
        Assert.True(child == null);
        Assert.Empty(Host.Scenes.Survivors);
    }

    [Fact]
    public void A_component_ends_alone()
    {
        ExpectError("Transform on o cannot be destroyed alone");
        var o = SceneObject.Create("o");
        var first = o.AddComponent<Recorder>();
        var second = o.AddComponent<Recorder>();
        first.Destroy();
        Assert.Same(second, o.GetComponent<Recorder>());
        Assert.True(first != null);
        Step();
        Assert.True(first == null && o != null);
        o.Transform.Destroy();
        Assert.Equal([o.Transform, second], o.Components);
        AssertRow("o.Created o.Enabled o.Created o.Enabled o.Started o.Started o.Disabled o.Destroyed");
    }

    [Fact]
    public void A_timed_end_counts_scaled_time()
    {
        var o = SceneObject.Create("o");
        o.DestroyAfter(0.5f);
        Host.Clock.TimeScale = 0.5f;
        // At 30 frames a second and half speed a frame counts 1/60 s, so 29 frames make 0.483 s
        // and the thirtieth reaches 0.5 s.
        Step(29);
        Assert.True(o != null);
        Step();
        Assert.True(o == null);
    }

    [Fact]
    public void A_template_is_left_as_it_is()
    {
        var template = Recorder.Draft("template");
        var child = Recorder.Draft("child", template.SceneObject);
        // Sealing covers the child as well, so changes to it are refused too.
        template.SceneObject.SealAsTemplate();
        Action[] changes =
        [
            () => template.SceneObject.IsActive = false,
            () => child.SceneObject.SetParent(null),
            () => child.SceneObject.Destroy(),
            () => child.SceneObject.DestroyNow(),
            () => template.IsEnabled = false,
            () => template.Destroy(),
            () => template.SceneObject.Enter(),
            () => Assert.True(template.SceneObject.AddComponent<Recorder>() == null),
            () => Assert.True(SceneObject.Create("new", template.SceneObject) == null),
        ];
        foreach (var change in changes)
        {
            ExpectError("cannot be changed; copy it first");
            change();
        }
        Step();
        Assert.Equal([child.SceneObject], template.SceneObject.Children);
        Assert.True(template.IsEnabled && template.SceneObject.IsActive);
        AssertRow("");
    }

    /// <summary>
    /// Never finishes by itself, so IsDone can be true only because the routine was not started.
    /// </summary>
    private static IEnumerator<Wait> Forever()
    {
        while (true)
            yield return Wait.NextFrame;
    }

    private sealed class Named : Component, INamed
    {
        public int Value;
    }
}
