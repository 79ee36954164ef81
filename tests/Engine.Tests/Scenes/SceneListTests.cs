/*
 * Checks how scenes are loaded, unloaded, replaced and searched, mostly by the order of what
 * happens. The constructor writes the events of the scene list into Recorder.Row, where the hooks
 * of the recorders in the scenes also go, so one row shows both. Requests made with
 * Host.Scenes.Load and Unload change the list or the flags at once but do their work in the next
 * Step, and many tests look at the state on both sides of that step.
 */
namespace Marrowick.Engine.Tests;

public class SceneListTests : EngineTest
{
    public SceneListTests()
    {
        Host.Scenes.SceneLoaded += (scene, mode) => Recorder.Row.Add($"loaded:{scene}:{mode}");
        // The last part tells whether the scene is still listed when its end is announced. The
        // tests expect False.
        Host.Scenes.SceneUnloaded += scene => Recorder.Row.Add($"unloaded:{scene}:{Host.Scenes.All.Contains(scene)}");
        Host.Scenes.ActiveSceneChanged += (before, now) => Recorder.Row.Add($"active:{before}>{now}");
    }

    [Fact]
    public void A_single_load_replaces_everything_in_order()
    {
        // No scene was active before, so the name in front of ">" is empty.
        Load(Recorder.Scene("town"));
        AssertRow("town.Created town.Enabled active:>town loaded:town:Single town.Started");
        Load(Recorder.Scene("menu"), SceneLoadMode.Additive);
        AssertRow("menu.Created menu.Enabled loaded:menu:Additive menu.Started");

        // The old scenes are taken down completely before the new one is built, which is why
        // "build" comes after both unloads. All roots are created before the first is enabled.
        var venue = new TestScene("venue", () =>
        {
            Recorder.Row.Add("build");
            var root = Recorder.Draft("root");
            root.In("Enabled", () =>
            {
                // During Enabled the new scene is already active but not yet loaded, and its
                // change is announced only later. Objects made here must land in it, hence
                // "pooled" among its roots.
                Assert.Equal("venue", Host.Scenes.Active?.Name);
                Assert.False(Host.Scenes.Active!.IsLoaded);
                Assert.Same(Host.Scenes.Active, SceneObject.Create("pooled").Scene);
            });
            return [root.SceneObject, Recorder.Draft("other").SceneObject];
        });
        var scene = Load(venue);
        AssertRow("town.Disabled town.Destroyed menu.Disabled menu.Destroyed unloaded:town:False unloaded:menu:False "
            + "build root.Created other.Created root.Enabled other.Enabled active:town>venue loaded:venue:Single "
            + "root.Started other.Started");
        Assert.True(scene.IsLoaded);
        Assert.Equal([scene], Host.Scenes.All);
        Assert.Equal("root other pooled", string.Join(' ', scene.Roots.Select(r => r.Name)));
    }

    [Fact]
    public void An_empty_scene_needs_no_bundle()
    {
        Host.Scenes.Sources.Add(new EmptyScene("Cleanup"));
        Load(Recorder.Scene("town"));
        Host.Scenes.Load("Cleanup");
        Step();
        Assert.Equal("Cleanup", Assert.Single(Host.Scenes.All).Name);
        Assert.Empty(Host.Scenes.Active!.Roots);
    }

    [Fact]
    public void A_push_is_ready_before_it_starts()
    {
        Load(Recorder.Scene("base"));
        var modal = new TestScene("modal", () => [Recorder.Draft<FrameRecorder>("modal").SceneObject]);
        // The handler reads this variable, which works because events are raised in Step, after
        // Load has returned and filled it.
        SceneOperation? push = null;
        Host.Scenes.SceneLoaded += (scene, _) =>
        {
            Assert.True(scene.IsLoaded);
            Assert.False(push!.IsDone);
            Host.Scenes.Active = scene;
            // Setting the same scene again must raise no second event, and the row below has only
            // one "active".
            Host.Scenes.Active = scene;
            Recorder.Row.Add("populate");
        };
        Recorder.Row.Clear();

        push = Host.Scenes.Load(modal, SceneLoadMode.Additive);
        Assert.Equal("base modal", string.Join(' ', Host.Scenes.All));
        Assert.False(push.Scene.IsLoaded);
        AssertRow("");
        Step();
        // The handler runs between Enabled and Started, so a caller can fill the new scene before
        // its components start.
        AssertRow("modal.Created modal.Enabled loaded:modal:Additive active:base>modal populate "
            + "modal.Started modal.Frame modal.LateFrame");
        Assert.True(push is { IsDone: true, HasFailed: false, Progress: 1 });
    }

    [Fact]
    public void An_unload_tells_who_is_active_first()
    {
        var town = Load(Recorder.Scene("town"));
        var menu = Load(Recorder.Scene("menu"), SceneLoadMode.Additive);
        Host.Scenes.Active = menu;
        // New objects go into the active scene, so this one becomes the second root of the menu.
        SceneObject.Create("added").AddComponent<Recorder>();
        Recorder.Row.Clear();

        Assert.NotNull(Host.Scenes.Unload(menu));
        // The scene is marked at once but keeps its roots until the step. A second request for it
        // returns null, and the town already counts as the last scene although the menu is still
        // there.
        Assert.False(menu.IsLoaded);
        Assert.Equal(2, menu.Roots.Count);
        Assert.Null(Host.Scenes.Unload(menu));
        AssertRow("");
        ExpectError("town is the last scene and stays");
        Assert.Null(Host.Scenes.Unload(town));
        Step();
        // All objects are disabled before the first is destroyed, and the new active scene is
        // announced before the unload.
        AssertRow("menu.Disabled added.Disabled menu.Destroyed added.Destroyed active:menu>town unloaded:menu:False");
        Assert.Same(town, Host.Scenes.Active);
        Assert.Equal("menu", menu.Name);
    }

    [Fact]
    public void Operations_end_in_the_order_of_their_requests()
    {
        Load(Recorder.Scene("a"));
        Host.Scenes.Load(Recorder.Scene("b"));
        Host.Scenes.Load(Recorder.Scene("c"), SceneLoadMode.Additive);
        var twice = Host.Scenes.Load(Recorder.Scene("c"), SceneLoadMode.Additive);
        // Each unload asks for another "d", which joins the end of the queue. The first step
        // removes "a" and leaves the first "d" waiting. The second loads it, then unloads the
        // second "c", and that leaves a new "d" waiting.
        Host.Scenes.SceneUnloaded += _ => Host.Scenes.Load(Recorder.Scene("d"), SceneLoadMode.Additive);
        Step();
        Assert.Equal("b:True c:True c:True d:False", ListOfScenes());
        Host.Scenes.Unload(twice.Scene);
        Step();
        Assert.Equal("b:True c:True d:True d:False", ListOfScenes());

        string ListOfScenes() => string.Join(' ', Host.Scenes.All.Select(s => $"{s}:{s.IsLoaded}"));
    }

    /// <summary>
    /// A failure while preparing comes before anything is taken down, so the base survives even a
    /// single load. A failure while building a single load comes after that, and the broken scene
    /// itself stays as the active one, so that there is still a scene.
    /// </summary>
    [Theory]
    [InlineData(SceneLoadMode.Single, false, "base")]
    [InlineData(SceneLoadMode.Additive, false, "base")]
    [InlineData(SceneLoadMode.Additive, true, "base")]
    [InlineData(SceneLoadMode.Single, true, "broken")]
    public void A_scene_that_cannot_be_loaded_leaves_something_to_go_on_with(
        SceneLoadMode mode, bool whileBuilding, string left)
    {
        Load(Recorder.Scene("base"));
        ExpectError("The scene broken could not be loaded: ");
        Action fail = () => throw new InvalidDataException();
        var broken = whileBuilding
            ? new TestScene("broken", () =>
            {
                fail();
                return [];
            })
            : new TestScene("broken", prepare: fail);
        var operation = Host.Scenes.Load(broken, mode);
        Recorder.Row.Clear();
        Step();
        Assert.True(operation is { IsDone: true, HasFailed: true });
        Assert.Equal(left, string.Join(' ', Host.Scenes.All));
        Assert.Equal(left, Host.Scenes.Active?.Name);
        Assert.DoesNotContain(Recorder.Row, line => line.StartsWith("loaded"));
        Load(Recorder.Scene("next"));
        Assert.Equal("next", string.Join(' ', Host.Scenes.All));
    }

    [Fact]
    public void What_waits_in_a_scene_that_fails_ends_with_it()
    {
        var town = Load(Recorder.Scene("town"));
        ExpectError("The scene broken could not be loaded");
        var broken = Host.Scenes.Load(
            new TestScene("broken", prepare: () => throw new IOException()), SceneLoadMode.Additive);
        // An object can be put into a scene that is still waiting. It has no other home, so it
        // must end when the load fails.
        var early = Recorder.Draft("early").SceneObject.CopyInto(broken.Scene);
        ExpectError("The scene broken cannot be made active");
        Host.Scenes.Active = broken.Scene;
        Recorder.Row.Clear();
        Step();
        AssertRow("early.Disabled early.Destroyed");
        // The variable still holds its reference, so this relies on the equality of SceneObject,
        // by which a destroyed object equals null. Assert.Null would look at the reference only.
        Assert.True(early == null);
        Assert.Same(town, Host.Scenes.Active);
    }

    [Fact]
    public void Scenes_are_found_by_name_in_their_sources()
    {
        Host.Scenes.Sources.Add(new Shelf());
        ExpectError("There is no scene named attic");
        Assert.Null(Host.Scenes.Load("attic"));
        Assert.NotNull(Host.Scenes.Load("cellar"));
        Step();
        Assert.Equal("cellar", Host.Scenes.Active?.Name);
    }

    [Fact]
    public void Survivors_outlive_their_scene_and_are_found_last()
    {
        var keeper = Recorder.Draft("keeper");
        // The keeper leaves its scene while that scene is still being set up, the earliest moment
        // a component can ask for it.
        keeper.In("Created", () => Host.Scenes.MakeSurvivor(keeper.SceneObject));
        Load(new TestScene("one", () => [keeper.SceneObject, Recorder.Draft("goes").SceneObject]));
        Recorder.Row.Clear();
        Load(Recorder.Scene("two"));
        Assert.DoesNotContain("keeper.Disabled", Recorder.Row);
        Assert.Equal([keeper.SceneObject], Host.Scenes.Survivors);
        Assert.Equal("two keeper", string.Join(' ', Host.Scenes.FindAll<Recorder>().Select(r => r.SceneObject.Name)));
        // Only roots can survive by themselves. A child is refused with an error.
        ExpectError("it is no root of a scene");
        Host.Scenes.MakeSurvivor(SceneObject.Create("child", keeper.SceneObject));
    }

    [Fact]
    public void What_last_hooks_make_in_a_dying_scene_dies_with_it()
    {
        static Recorder Undying()
        {
            var recorder = Recorder.Draft("undying");
            // Each one makes its successor while it is destroyed, which could go on for ever. The
            // row shows that the second is taken down as well and that a third gets no hooks.
            return recorder.In("Destroyed", () => Undying().SceneObject.Enter());
        }

        Load(Recorder.Scene("a"));
        Load(new TestScene("b", () => [Undying().SceneObject]), SceneLoadMode.Additive);
        Recorder.Row.Clear();
        Load(new TestScene("c"));
        AssertRow("a.Disabled a.Destroyed undying.Disabled undying.Destroyed undying.Created undying.Enabled "
            + "undying.Disabled undying.Destroyed unloaded:a:False unloaded:b:False active:a>c loaded:c:Single");
        Assert.Empty(Host.Scenes.FindAll<Recorder>(withInactive: true));
    }

    [Fact]
    public void A_message_finds_its_listeners_by_name_in_a_later_frame()
    {
        var ear = SceneObject.Create("ear");
        ear.AddComponent<Recorder>();
        ear.AddComponent<Ear>();
        ear.AddComponent<Ear>();
        Recorder.Row.Clear();

        Host.Scenes.SendMessage("ear", "OnWord", "{}");
        Host.Scenes.SendMessage("nobody", "OnWord", "{}");
        AssertRow("");
        Step();
        // Both Ears hear the message, the plain Recorder without such a method is passed over, and
        // the message to "nobody" leaves no trace. Delivery comes before Started.
        AssertRow("ear.{} ear.{} ear.Started ear.Started ear.Started");
    }

    private sealed class Ear : Recorder
    {
        /// <summary>
        /// Called only by its name from SendMessage, so renaming it breaks the test without a
        /// compiler error.
        /// </summary>
        public void OnWord(string text) => Note(text);
    }

    private sealed class Shelf : ISceneSource
    {
        public SceneDefinition? FindScene(string nameOrPath) => nameOrPath == "cellar" ? new TestScene("cellar") : null;
    }
}
