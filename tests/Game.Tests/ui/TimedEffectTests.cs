/*
 * Checks effects that depend on time: delayed switching, flying and dropping texts, particles,
 * label animations, clip triggers, and a mesh that follows its switch. Most tests draft their
 * objects, set the fields, load them as a scene and then count steps, with assertions shortly
 * before and after the expected moment. The step counts fit about thirty steps a second, so
 * changing the step length would upset many of them.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class TimedEffectTests : GameTest
{
    /// <summary>The game runs at half speed.</summary>
    [Fact]
    public void After_a_while_things_are_switched_off()
    {
        var (hint, arrow) = (SceneObject.Draft("Hint"), SceneObject.Draft("Arrow"));
        // The null entry has to be skipped. The hint switches off its own object before the
        // arrow's turn comes, and that must not cut the work short.
        hint.AddComponent<DisableObjectsAfterWait>().m_ObjectsToDisable = [null, hint, arrow];
        Host.Clock.TimeScale = 0.5f;
        Load(new Engine.Tests.TestScene("Hints", () => [hint, arrow]));
        // The wait ends between the fiftieth and the sixty-fifth step.
        Step(50);
        Assert.Equal((true, true), (hint.IsActive, arrow.IsActive));
        Step(15);
        Assert.Equal((false, false), (hint.IsActive, arrow.IsActive));
    }

    [Fact]
    public void Time_from_two_guests_arrives_though_the_second_leaves_while_the_first_gift_flies()
    {
        var bar = CanvasDraft.Make("Bar");
        var flight = SceneObject.Draft("Added Time", bar, new CanvasTransform()).AddComponent<FlyingTextUI>();
        flight.m_Text = SceneObject.Draft("Text", flight.SceneObject, new CanvasTransform()).AddComponent<Label>();
        Load(new Engine.Tests.TestScene("Venue", () => [bar.Complete()]));
        Step();
        var arrived = new List<string>();

        Add("+5");
        Step(30);
        Add("+10");
        Step(40);
        // Seventy steps after the first gift and forty after the second, only the first has
        // landed. Each text keeps its own flight and callback.
        Assert.Equal(["+5"], arrived);
        Step(30);
        Assert.Equal(["+5", "+10"], arrived);
        // Only the drafted text is left; what was made for the flights is gone again.
        Assert.Single(flight.SceneObject.Children);

        void Add(string text) => AddingGameTime.Post(bar.Transform, text, () => arrived.Add(text));
    }

    [Fact]
    public void Particles_wait_their_whole_delay_each_time_and_stop_with_those_below()
    {
        var fire = MakeEmitter("Fire", null);
        var sparks = MakeEmitter("Sparks", fire.SceneObject);
        var player = fire.SceneObject.AddComponent<PlayParticlesOnEnable>();
        player.m_DelaySeconds = 1;
        Load(new Engine.Tests.TestScene("Kitchen", () => [fire.SceneObject]));
        Step(20);
        // Switched off after twenty steps, before the delay of 1 s is over. The forty steps that
        // follow show that the wait was dropped and does not run on.
        player.IsEnabled = false;
        Step(40);
        AssertRunning(false);

        player.IsEnabled = true;
        Step(25);
        // Had the earlier twenty steps been counted, 20 + 25 would be more than the thirty needed,
        // and the fire would be running.
        AssertRunning(false);
        Step(10);
        AssertRunning(true);
        player.IsEnabled = false;
        // Particles live 0.1 s, about three steps, so those still in the air are gone by the
        // check.
        Step(10);
        AssertRunning(false);

        player.m_DelaySeconds = 0;
        // The player is enabled while its object is inactive, so it starts only when the object
        // becomes active. Without a delay that happens at once, with no step between.
        fire.SceneObject.IsActive = false;
        player.IsEnabled = true;
        fire.SceneObject.IsActive = true;
        AssertRunning(true);

        void AssertRunning(bool expected) => Assert.Equal((expected, expected), (fire.IsRunning, sparks.IsRunning));

        static ParticleEmitter MakeEmitter(string name, SceneObject? parent)
        {
            var made = SceneObject.Draft(name, parent).AddComponent<ParticleEmitter>();
            (made.StartsByItself, made.Loops, made.Rate, made.Life) = (false, true, 30, 0.1f);
            return made;
        }
    }

    [Fact]
    public void A_label_plays_once_now_and_then_or_only_when_it_is_told_to()
    {
        var place = SceneObject.Create("Cat", transform: new CanvasTransform());
        place.AddComponent<CanvasMesh>();
        place.AddComponent<CanvasFlashAnimRenderer>().Data = new CanvasFlashAnimRTData
        {
            FrameRate = 4,
            TimePerFrame = 0.25f,
            Meshes = [.. Enumerable.Range(0, 4).Select(_ => new CanvasMeshData())],
            LabelNames = ["idle", "yawn"],
            Labels = [new(0, 1), new(2, 3)],
        };
        // "yawn" covers frames 2 and 3, which at 0.25 s each last half a second, less than the
        // shortest period.
        var controller = place.AddComponent<CanvasFlashAnimController>();
        var (starts, ends) = (new List<double>(), 0);
        controller.OnLabelStartedEvent += (_, label) =>
        {
            Assert.Equal("yawn", label);
            starts.Add(Host.Clock.GameTime);
        };
        controller.OnLabelEndedEvent += (_, _) => ends++;
        var cat = place.AddComponent<PeriodicFlashAnim>();
        (cat.m_Controller, cat.m_AnimTimeline, cat.m_PeriodMin, cat.m_PeriodMax) = (controller, "yawn", 1, 3);

        // About a minute, enough for some twenty or more starts with pauses of 1 to 3 s.
        Step(1800);
        var gaps = starts.Zip(starts.Skip(1), (one, next) => next - one).ToList();
        // Measured from start to start; the margins allow for starts that fall on whole steps.
        Assert.All(gaps, gap => Assert.InRange(gap, 0.99, 3.05));
        // A spread of more than half a second shows that the pauses vary.
        Assert.True(gaps.Max() - gaps.Min() > 0.5);

        cat.dontuseTimeInterval = true;
        // Two seconds let a yawn that is under way finish, so that starts and ends are equal in
        // number.
        Step(60);
        var count = starts.Count;
        Assert.Equal(count, ends);
        Step(300);
        Assert.Equal(count, starts.Count);
        cat.PlayAnimation();
        // The start is told within the call itself, even though the timed playing is off.
        Assert.Equal(count + 1, starts.Count);

        // Without this, the controller would play its own animation.
        controller.LabelToAutoPlay = "idle";
        cat.m_AnimTimeline = "";
        cat.PlayAnimation();
        Assert.Equal(count + 1, starts.Count);
    }

    [Fact]
    public void Moments_of_a_clip_are_told_by_the_names_that_the_screen_gave_them()
    {
        var truck = SceneObject.Draft("Truck");
        var triggers = truck.AddComponent<MechanimTriggers>();
        // Calls lie at 100 to 500 ms, and the state does not loop, so each moment is passed once
        // within the thirty steps.
        var clip = new ClipDraft(truck)
            .Call(100, triggers, t => t.AnimTrigger1).Call(200, triggers, t => t.AnimTrigger2)
            .Call(300, triggers, t => t.AnimTrigger3).Call(400, triggers, t => t.AnimTrigger4)
            .Call(500, triggers, t => t.AnimTrigger5).Finish();
        truck.AddComponent<Animator>().Data = new AnimatorData().AddState("Loading", clip);
        var told = new List<string>();
        triggers.OnTrigger += told.Add;
        triggers.SetTagToTrigger("shuffled", MechanimTriggers.AnimTriggerType.Trigger1);
        // A second tag for the same trigger replaces the first, so "shuffled" is never told.
        // Trigger 4 gets no tag and stays silent.
        triggers.SetTagToTrigger("midair", MechanimTriggers.AnimTriggerType.Trigger1);
        triggers.SetTagToTrigger("in truck", MechanimTriggers.AnimTriggerType.Trigger2);
        triggers.SetTagToTrigger("", MechanimTriggers.AnimTriggerType.Trigger3);
        triggers.SetTagToTrigger("gone", MechanimTriggers.AnimTriggerType.Trigger5);

        Load(new Engine.Tests.TestScene("Delivery", () => [truck]));
        Step(30);
        Assert.Equal(["midair", "in truck", "gone"], told);
    }

    [Fact]
    public void A_mesh_is_shown_only_while_its_switch_is_on()
    {
        var mesh = SceneObject.Draft("Mesh").AddComponent<MeshRenderer>();
        // Off at first, so that it can only be the switch that turns it on when the scene loads.
        mesh.IsEnabled = false;
        var control = SceneObject.Draft("Switch").AddComponent<MeshRendererEnabler>();
        control.m_Renderer = mesh;
        Load(new Engine.Tests.TestScene("Effect", () => [mesh.SceneObject, control.SceneObject]));
        Assert.True(mesh.IsOn);
        control.IsEnabled = false;
        Assert.False(mesh.IsOn);
        control.IsEnabled = true;
        Assert.True(mesh.IsOn);
        // Deactivating the object of the switch counts as switching off, though the mesh sits on
        // another object that stays active.
        control.SceneObject.IsActive = false;
        Assert.False(mesh.IsOn);
    }

    [Fact]
    public void A_dropping_text_tells_once_that_it_has_landed_and_a_missing_one_holds_nobody_up()
    {
        var canvas = CanvasDraft.Make("Canvas");
        var caption = CanvasDraft.Box(canvas, "Caption");
        var text = SceneObject.Draft("Text", caption);
        text.AddComponent<TextMeshDrop>();
        var label = text.AddComponent<Label>();
        var bare = CanvasDraft.Box(canvas, "Bare");
        Load(new Engine.Tests.TestScene("Town", () => [canvas]));

        var landed = new List<string>();
        TextDropController.Instance.Play(caption, "Later", "", "", () => landed.Add("caption"));
        Step(300);
        Assert.Equal("Later", label.Text);
        // There is no text to drop below this box, yet the callback must run, or whoever waits for
        // the landing would be stuck.
        TextDropController.Instance.Play(bare, "Never", "", "", () => landed.Add("bare"));
        Step(300);
        // The further 300 steps also show that the first caption does not report its landing
        // again.
        Assert.Equal(["caption", "bare"], landed);
    }
}
