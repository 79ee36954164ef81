/*
 * Checks the scene manager's contract: the order of steps in a change, the queue of forced
 * requests, the answer owed to each caller, and recovery when a scene, bundle or loading screen
 * fails. Each test starts on a loaded scene named Start, makes requests and lets Settle run frames
 * until the manager is idle. The callbacks Succeeded, Failed, Popped and NotPopped write to m_Row,
 * which is compared as a whole, so order and number of answers count as much as content. Stack
 * gives the loaded scenes from bottom to top.
 */
using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

public class SceneManagerTests : GameTest
{
    private static readonly AssetPath s_Town = new("Town");
    private static readonly AssetPath s_Menu = new("Menu");
    private static readonly AssetPath s_Store = new("Store");

    private readonly Source m_Scenes = new("Town", "Menu", "Store", "Diner");
    private readonly List<string> m_Row = [];

    public SceneManagerTests()
    {
        Host.Scenes.Sources.Add(m_Scenes);
        Load(new TestScene("Start"));
    }

    private static SceneManager Manager => SceneManager.Instance;

    private string Stack => string.Join(" ", Host.Scenes.All);

    [Fact]
    public void A_change_tells_of_its_steps_in_their_order()
    {
        Host.Scenes.SceneLoaded += (scene, _) =>
            m_Row.Add($"loaded {scene}, screen closed {!SceneTransitionUI.IsComplete}");
        Push(s_Menu);
        // The handler above has already logged the pushed Menu, which does not belong to the
        // change under test.
        m_Row.Clear();
        Manager.BeforeChangeScene += () => m_Row.Add($"before: {Stack}");
        Manager.AfterPreviousBaseSceneUnloaded += () => m_Row.Add($"after: {Stack}");
        Manager.ChangeScene(s_Town, Succeeded, Failed);
        Assert.True(Manager.IsLoadingPath(s_Town));
        Settle();
        // The old scenes are still there in the first event. By the second they have given way to
        // Cleanup, which stands in between until Town loads, and the caller hears of it only once
        // the manager is idle.
        Assert.Equal(
            [
                "before: Start Menu", "loaded Cleanup, screen closed True", "after: Cleanup",
                "loaded Town, screen closed True", "Town is there, busy False",
            ],
            m_Row);
        Assert.Equal("Town", Stack);
    }

    [Fact]
    public void Frames_follow_each_other_at_once_between_a_tap_and_its_window()
    {
        Push(s_Menu);
        Assert.False(IsHurried());

        new InputScript(["tap 10 10"]).Play(Host);
        Manager.PushScene(s_Store);
        // Frames are hurried only when a tap has led to a scene request, and no longer once that
        // scene has come up.
        Assert.True(IsHurried());
        Settle();
        Assert.Equal("Start Menu Store", Stack);
        Assert.False(IsHurried());

        bool IsHurried() => Host.Clock.IsNextFrameAwaited!();
    }

    [Fact]
    public void Forced_requests_wait_for_their_turn_and_stay_what_they_are()
    {
        ExpectError("while another scene operation");
        Manager.PushScene(s_Menu, Succeeded, Failed);
        Manager.PushScene(s_Menu, Succeeded, Failed);
        Manager.PushScene(s_Store, Succeeded, Failed);
        Manager.TryPushScene(s_Store, isThere => m_Row.Add($"tried {isThere}"));
        Manager.ForceChangeScene(s_Town, Succeeded, Failed);
        Manager.ForcePushScene(s_Store, Succeeded, Failed);
        Settle();
        // Plain requests for Store are refused at once because Menu is still loading, so their
        // answers come first. The repeated push of Menu with the same callbacks adds no second
        // line. The forced ones wait and then run in the order in which they were made.
        Assert.Equal(
            [
                "Store failed, busy True", "tried False", "Menu is there, busy False", "Town is there, busy False",
                "Store is there, busy False",
            ],
            m_Row);
        Assert.Equal("Town Store", Stack);
    }

    [Fact]
    public void The_last_forced_change_decides_where_the_player_ends_up()
    {
        Host.Scenes.SceneLoaded += (scene, _) => m_Row.Add(scene.Name);
        Manager.ForceChangeScene(s_Town);
        Manager.ForceChangeScene(s_Town);
        Manager.ForceChangeScene(s_Store);
        Manager.ForceChangeScene(s_Town);
        // Six loads are Cleanup followed by Town, Store and Town, each with its own Cleanup. The
        // two equal requests at the start count as one.
        for (var frames = 0; frames < 100 && m_Row.Count < 6; frames++)
            Step();
        // Loaded, but not shown yet. A new request loads it again.
        Manager.ForceChangeScene(s_Town);
        Settle();
        Assert.Equal(["Town", "Store", "Town", "Town"], m_Row.Where(name => name != "Cleanup"));
    }

    [Fact]
    public void Whatever_happens_everybody_is_answered_once()
    {
        ExpectErrors("");
        m_Scenes.Add("Broken",
            new TestScene("Broken", () => throw new InvalidOperationException("an object too many")));
        // The fixed seed repeats the same sequence of choices, so a failure can be reproduced.
        var random = new Random(5);
        var answers = new List<int>();
        // Meddle hangs on the manager's events and on every answer, so new requests and exceptions
        // also strike in the middle of a running operation.
        Manager.BeforeChangeScene += Meddle;
        Manager.AfterPreviousBaseSceneUnloaded += Meddle;
        Manager.OnStackModified += Meddle;
        GameEventManager.AddObserver<OnCanvasesSortedEvent>(_ => Meddle());
        Host.Scenes.SceneLoaded += (_, _) => Meddle();
        for (var round = 0; round < 300; round++)
        {
            Ask();
            Ask();
            // Waiting between 0 and 11 frames lets the next requests meet the running ones at
            // different stages.
            Step(random.Next(12));
        }
        Settle();
        Assert.All(answers, count => Assert.Equal(1, count));
        Assert.True(SceneTransitionUI.IsComplete);

        void Meddle()
        {
            if (random.Next(8) == 0)
                Ask();
            if (random.Next(8) == 0)
                throw new InvalidOperationException("Not now!");
        }

        void Ask()
        {
            // Each request keeps its own index, so a late answer is still counted for the right
            // one, however many were added since.
            var number = answers.Count;
            answers.Add(0);
            // The last three names cannot be loaded: one is unknown, one throws when looked up and
            // one throws while its objects are built.
            var scene = new AssetPath(random.GetItems(["Town", "Menu", "Store", "Nowhere", "Torn", "Broken"], 1)[0]);
            var isPatient = random.Next(2) == 0;
            switch (random.Next(7))
            {
                case 0: Manager.ChangeScene(scene, _ => Take(), _ => Take()); break;
                case 1: Manager.ForceChangeScene(scene, _ => Take(), _ => Take()); break;
                case 2: Manager.PushScene(scene, _ => Take(), _ => Take(), isPatient); break;
                case 3: Manager.ForcePushScene(scene, _ => Take(), _ => Take(), isPatient); break;
                case 4: Manager.TryPushScene(scene, _ => Take()); break;
                case 5: Manager.PopScene(scene, isPatient, _ => Take(), Take); break;
                case 6: Manager.PopSceneUntil(top => top.Name == scene.name, isPatient, _ => Take(), Take); break;
            }

            void Take()
            {
                // The answer is counted before Meddle may throw, otherwise a given answer would
                // look like a missing one.
                answers[number]++;
                Meddle();
            }
        }
    }

    [Fact]
    public void The_loading_screen_stays_closed_from_one_change_to_the_next()
    {
        Manager.ChangeScene(s_Town, _ => m_Row.Add($"screen open {SceneTransitionUI.IsComplete}"));
        Manager.ForceChangeScene(s_Store, _ => m_Row.Add($"screen open {SceneTransitionUI.IsComplete}"));
        Settle();
        // When the first change succeeds, the second is already waiting, so the screen stays
        // closed; only after the last one is it open.
        Assert.Equal(["screen open False", "screen open True"], m_Row);
        Assert.Equal("Store", Stack);
    }

    [Fact]
    public void A_restart_on_the_way_to_town_ends_at_the_first_screen_and_the_loading_screen_opens()
    {
        // The town keeps the loading screen closed when something is about to follow.
        Host.Scenes.SceneLoaded += static (scene, _) =>
        {
            if (scene.Name == s_Town.name)
                Manager.HoldCurtain();
        };
        // Each round restarts one frame later than the one before, so the restart meets the change
        // to Town at different stages.
        for (var frames = 0; frames < 25; frames++)
        {
            Manager.BehindCurtain(s_Town, () => Manager.ForceChangeScene(s_Town, _ => Manager.ForcePushScene(s_Menu)));
            Step(frames);
            SessionManager.Instance.RestartGame(useForcedRestartScene: false);
            Manager.ForceChangeScene(s_Town);
            Settle();
            // The change to Town requested right after the restart must not win, and the hold on
            // the curtain must not outlast the restart.
            Assert.Equal((GameScenes.First, true), (Stack, SceneTransitionUI.IsComplete));
        }
        Push(s_Menu);
        Assert.Equal($"{GameScenes.First} Menu", Stack);
    }

    [Theory]
    [InlineData("", "no scene path given")]
    [InlineData("dummyAsset", "Can't load invalid path")]
    [InlineData("Nowhere", "failed to load requested scene 'Nowhere'")]
    [InlineData("Torn", "a page is missing")]
    [InlineData("Unreadable", "no such file")]
    [InlineData("Broken", "an object too many")]
    public void What_does_not_come_up_fails_once_and_the_game_goes_on(string scene, string reason)
    {
        ExpectErrors(reason);
        // An empty path is refused with its own message alone, and for Nowhere the reason already
        // is the general message. The others report their cause and the general failure.
        if (scene is not ("" or "Nowhere"))
            ExpectErrors("failed to load requested scene");
        m_Scenes.Add("Unreadable", new TestScene("Unreadable", prepare: () => throw new IOException("no such file")));
        m_Scenes.Add("Broken",
            new TestScene("Broken", () => throw new InvalidOperationException("an object too many")));
        Manager.PushScene(new AssetPath(scene), Succeeded, Failed);
        Settle();
        // A push removes nothing, so its failure leaves the stack as it was.
        Assert.Equal("Start", Stack);
        Manager.ChangeScene(new AssetPath(scene), Succeeded, Failed);
        Settle();
        // The previous scene is already gone, so the first scene is shown instead.
        Assert.Equal(scene.Length > 0 ? GameScenes.First : "Start", Stack);
        Assert.Equal([$"{scene} failed, busy False", $"{scene} failed, busy False"], m_Row);
        Assert.True(SceneTransitionUI.IsComplete);
        // A failed request must not leave the manager blocked, so an ordinary push has to work
        // afterwards.
        Manager.PushScene(s_Menu, Succeeded, Failed);
        Settle();
        Assert.Equal("Menu is there, busy False", m_Row[^1]);
    }

    [Fact]
    public void A_scene_whose_own_code_fails_is_there_all_the_same()
    {
        ExpectError("I fell over");
        ExpectError("An uncaught exception");
        m_Scenes.Add("Clumsy", new TestScene("Clumsy", () => [Carry<Clumsy>()]));
        Manager.PushScene(new AssetPath("Clumsy"), _ => throw new InvalidOperationException("and so did I"));
        Manager.ForcePushScene(s_Menu, Succeeded);
        Settle();
        // Both the component and the success callback throw, yet the scene counts as loaded and
        // the waiting push of Menu still runs.
        Assert.Equal("Start Clumsy Menu", Stack);
    }

    [Fact]
    public void Bundles_that_do_not_open_end_the_change()
    {
        ExpectError("did not open");
        var missing = new AssetSetTransition
        {
            m_AssetSetLoader = new AssetSetLoader { m_Bundles = ["bundle_nowhere"] },
        };
        Manager.ChangeScene(s_Town, Succeeded, Failed, missing);
        Settle();
        Assert.Equal(["Town failed, busy False"], m_Row);
        // Start was already gone when the bundle failed, so the first scene takes its place.
        Assert.Equal(GameScenes.First, Stack);
    }

    [Fact]
    public void A_scene_that_is_there_already_comes_twice_only_when_that_is_wanted()
    {
        Manager.ForcePushScene(s_Menu, Succeeded, Failed);
        Manager.ForcePushScene(s_Menu, null, Failed);
        Manager.ForcePushScene(s_Menu, Succeeded, allowDuplicateScenes: true);
        Settle();
        // The second push fails because Menu is there and duplicates are refused by default; the
        // third allows them explicitly.
        Assert.Equal(["Menu is there, busy False", "Menu failed, busy False", "Menu is there, busy False"], m_Row);
        Assert.Equal("Start Menu Menu", Stack);
    }

    [Fact]
    public void Every_pop_is_answered_and_the_scene_below_is_on_top_at_once()
    {
        Push(s_Menu, s_Store);
        Assert.True(Manager.PopScene(s_Store, false, Popped, NotPopped));
        // The scene below becomes active within the call, before Store has finished closing.
        Assert.Equal("Menu", Host.Scenes.Active!.Name);
        // With false, a pop is refused while another is under way; with true, the same pop is
        // accepted and waits.
        Assert.False(Manager.PopScene(s_Menu, false, Popped, NotPopped));
        Assert.True(Manager.PopScene(s_Menu, true, Popped, NotPopped));
        Assert.False(Manager.PopScene("Nowhere", true, Popped, NotPopped));
        Settle();
        // Refusals are answered during the call itself, so both stand before the pops that were
        // accepted earlier.
        Assert.Equal(["not popped", "not popped", "Store popped, busy False", "Menu popped, busy False"], m_Row);
        Assert.Equal("Start", Stack);
    }

    [Fact]
    public void Scenes_can_go_while_others_come()
    {
        ExpectError("only 1 scene");
        ExpectError("already unloaded");
        Push(s_Menu);
        Manager.PushScene(s_Store, Succeeded, Failed);
        Assert.True(Manager.PopScene(s_Menu, true, Popped, NotPopped));
        Assert.False(Manager.PopScene(s_Menu, true, Popped, NotPopped));
        // Menu is already closing and Store has not arrived, so Start counts as the only scene and
        // has to stay.
        Assert.False(Manager.PopScene("Start", true, Popped, NotPopped));
        Settle();
        Assert.Equal("Start Store", Stack);

        m_Row.Clear();
        Manager.ChangeScene(s_Town, Succeeded, Failed);
        Assert.True(Manager.PopScene(s_Store, true, Popped, NotPopped));
        Settle();
        Assert.Equal("Town", Stack);
        // The pop is answered while the change is still running, hence busy True.
        Assert.Equal(["Store popped, busy True", "Town is there, busy False"], m_Row);
    }

    [Fact]
    public void Scenes_go_until_one_fits_or_none_is_left()
    {
        ExpectError("only 1 scene");
        Push(s_Menu, s_Store);
        Manager.PopSceneUntil(scene => scene.Name == "Menu", false, Popped, NotPopped);
        Settle();
        Manager.PopSceneUntil(scene => scene.Name == "Nowhere", false, Popped, NotPopped);
        Settle();
        // The first call stops at Menu and hands it to the callback. In the second nothing fits,
        // so scenes go until only Start is left, which cannot be popped.
        Assert.Equal(["Menu popped, busy False", "not popped"], m_Row);
        Assert.Equal("Start", Stack);
    }

    [Fact]
    public void A_pushed_scene_takes_the_fingers_and_leaves_its_camera_behind()
    {
        m_Scenes.Add("Eye", new TestScene("Eye", () =>
        {
            var eye = Carry<Camera>();
            eye.Tag = "MainCamera";
            return [eye, SceneObject.Draft("rest")];
        }));
        var below = Host.Scenes.Active;
        Assert.True(Manager.TakesTaps(below));
        Manager.PushScene(new AssetPath("Eye"));
        // The lower scene loses its taps as soon as the push is requested, not only when the new
        // scene is there.
        Assert.False(Manager.TakesTaps(below));
        Settle();
        Assert.False(Manager.TakesTaps(below));
        var eye = Host.Scenes.Active!;
        // It has opened by itself.
        Assert.False(Manager.TakesTaps(eye));
        Step(30);
        Assert.True(Manager.TakesTaps(eye));
        // The object with the pushed scene's main camera is gone from its roots; the other object
        // remains.
        Assert.Equal(["rest"], eye.Roots.Select(root => root.Name));
        Manager.PopScene(eye);
        Assert.False(Manager.TakesTaps(below));
        Settle();
        // It has closed by itself, so a tap may still be meant for it.
        Assert.False(Manager.TakesTaps(below));
        Step(30);
        Assert.True(Manager.TakesTaps(below));
    }

    [Fact]
    public void A_loading_screen_that_is_lost_holds_nobody_up()
    {
        ExpectError("Loading transition did not show!");
        Manager.ChangeScene(s_Town, Succeeded, Failed);
        // The loading screen is destroyed in the middle of the change, which must report the loss
        // and still finish.
        Host.Scenes.Survivors.Single(o => o.Name == "SceneManager_SceneTransitionUI").DestroyNow();
        Settle();
        Assert.Equal(["Town is there, busy False"], m_Row);
    }

    private static SceneObject Carry<T>() where T : Component, new()
    {
        var holder = SceneObject.Draft(typeof(T).Name);
        holder.AddComponent<T>();
        return holder;
    }

    private void Push(params AssetPath[] scenes)
    {
        // Forced pushes queue up, so several scenes can be requested in a row and come up in the
        // given order.
        foreach (var scene in scenes)
            Manager.ForcePushScene(scene);
        Settle();
    }

    /// <summary>Waits until no scene is loading or closing.</summary>
    private void Settle()
    {
        // At least five frames run even if the manager looks idle, and at most 100, so an
        // operation that hangs fails the assertion below instead of looping forever.
        for (var frames = 0; frames < 100 && (frames < 5 || Manager.IsTransitioning); frames++)
            Step();
        Assert.False(Manager.IsTransitioning);
    }

    /// <summary>
    /// The busy flag shows whether the manager was already free for a new request when it gave the
    /// answer.
    /// </summary>
    private void Succeeded(Scene scene) => m_Row.Add($"{scene} is there, busy {Manager.IsTransitioning}");

    private void Failed(AssetPath path) => m_Row.Add($"{path.name} failed, busy {Manager.IsTransitioning}");

    private void Popped(Scene scene) => m_Row.Add($"{scene} popped, busy {Manager.IsTransitioning}");

    private void NotPopped() => m_Row.Add("not popped");

    private sealed class Clumsy : Component
    {
        protected override void Created() => throw new InvalidOperationException("I fell over");
    }

    private sealed class Source : Dictionary<string, SceneDefinition>, ISceneSource
    {
        public Source(params string[] empty)
        {
            foreach (var name in empty)
                Add(name, new TestScene(name));
        }

        /// <summary>
        /// Torn fails during the lookup itself, whereas an unknown name gives null, so tests can
        /// tell a broken source from a missing scene.
        /// </summary>
        public SceneDefinition? FindScene(string nameOrPath) => nameOrPath == "Torn"
            ? throw new IOException("a page is missing")
            : this.GetValueOrDefault(nameOrPath);
    }
}
