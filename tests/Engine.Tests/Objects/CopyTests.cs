/*
 * Copies templates by the different copy calls and checks where each copy lies, which scene it
 * belongs to and when its hooks run. Placed writes its scene, path, position and angle in Created,
 * so the row proves that a copy is in its final place before any hook sees it. The templates
 * themselves run no hooks.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class CopyTests : EngineTest
{
    [Fact]
    public void A_copy_is_in_its_place_before_its_first_hook()
    {
        var template = SceneObject.Draft("t");
        template.AddComponent<Placed>();
        SceneObject.Draft("below", template).AddComponent<Placed>();
        template.Transform.LocalPosition = new Vector3(1, 0, 0);
        template.Transform.LocalAngles = new Vector3(0, 0, 90);
        template.SealAsTemplate();
        var town = Load(new TestScene("town"));
        var menu = Load(new TestScene("menu"), SceneLoadMode.Additive);
        var parent = SceneObject.Create("p");
        parent.Transform.LocalPosition = new Vector3(5, 0, 0);
        AssertRow("");

        Assert.Equal(ObjectStage.Live, template.Copy().Stage);
        AssertRow("town:t:1:90 town:t/below:1:90 enabled enabled");
        // The parent lies at 5, so a local 1 becomes 6; keepWorld keeps the template's 1 instead.
        // CopyAt replaces the position by 7 and the angle of 90 by 0.
        template.CopyUnder(parent);
        AssertRow("town:p/t:6:90 town:p/t/below:6:90 enabled enabled");
        template.CopyUnder(parent, keepWorld: true);
        AssertRow("town:p/t:1:90 town:p/t/below:1:90 enabled enabled");
        template.CopyAt(new Vector3(7, 0, 0));
        AssertRow("town:t:7:0 town:t/below:7:0 enabled enabled");
        template.CopyInto(menu);
        AssertRow("menu:t:1:90 menu:t/below:1:90 enabled enabled");
        // The two copies under p are no roots, and the last one went to menu.
        Assert.Equal("p t t", string.Join(' ', town.Roots));
        Step();
        // Five copies of two components each make ten.
        AssertRow("started started started started started started started started started started");
    }

    [Fact]
    public void A_copy_without_a_place_is_absent()
    {
        var template = SceneObject.Draft("t");
        template.AddComponent<Placed>();
        template.SealAsTemplate();
        var gone = SceneObject.Create("gone");
        gone.DestroyNow();
        var old = Load(new TestScene("old"));
        // This load replaces the scene old, which then takes no more copies.
        Load(new TestScene("new"));

        ExpectError("SceneObject.CopyUnder on a destroyed target");
        Assert.True(template.CopyUnder(gone) == null);
        ExpectError("cannot be copied into the scene old");
        Assert.True(template.CopyInto(old) == null);
        ExpectError("cannot be changed");
        Assert.True(template.CopyUnder(template) == null);
        // A copy under a draft becomes part of the draft, so no hook runs.
        Assert.Equal(ObjectStage.Draft, template.CopyUnder(SceneObject.Draft("draft")).Stage);
        Step();
        AssertRow("");
    }

    [Fact]
    public void A_hidden_template_gives_a_hidden_copy_that_starts_when_shown()
    {
        var template = SceneObject.Draft("t");
        template.AddComponent<Placed>();
        template.IsActive = false;
        var copy = template.Copy();
        Step();
        AssertRow("");
        // Created waits too: a copy that is hidden runs no hook until it is first shown.
        copy.IsActive = true;
        AssertRow("-:t:0:0 enabled");
        Step();
        AssertRow("started");
    }

    private sealed class Placed : Component
    {
        protected internal override void Created()
        {
            var scene = SceneObject.Scene!.Name is "" ? "-" : SceneObject.Scene.Name;
            Recorder.Row.Add($"{scene}:{SceneObject.Path}:{Transform.Position.X:0}:{Transform.Angles.Z:0}");
        }

        protected internal override void Enabled() => Recorder.Row.Add("enabled");

        protected internal override void Started() => Recorder.Row.Add("started");
    }
}
