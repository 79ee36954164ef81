/*
 * Checks how scene changes and pushes depend on asset bundles: which ones must be open first, what
 * happens when one is damaged, late or unknown, and which ones may close again. Go changes to the
 * Cafe behind a loader for two bundles and runs 30 frames. Answer makes the bundles available, so
 * calling it before or after Go decides whether they come in time. Callbacks record the outcome in
 * m_Row.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class SceneBundleTests : BundleTest
{
    private readonly List<string> m_Row = [];

    public SceneBundleTests() => Host.Scenes.Sources.Add(new TestScenes
    {
        [GameScenes.First] = typeof(Transform), ["Cleanup"] = typeof(Transform), ["Cafe"] = typeof(Transform),
    });

    [Fact]
    public void The_next_place_comes_when_its_bundles_are_open()
    {
        Answer();
        Go();
        Assert.Equal(["Cafe is there, bread True"], m_Row);
    }

    [Fact]
    public void A_damaged_bundle_leads_back_to_the_start()
    {
        ExpectErrors("bundle_bread");
        ExpectError("did not open");
        Answer();
        Damage("bundle_bread");
        Go();
        Assert.Equal(["Cafe failed"], m_Row);
        Assert.Equal(GameScenes.First, Host.Scenes.Active!.Name);
    }

    [Fact]
    public void Bundles_that_open_too_late_change_nothing()
    {
        ExpectError("did not open");
        Go();
        // Go has already run its 30 frames and the change has failed. The bundle still opens now,
        // but the outcome and the active scene must stay as they were.
        Answer();
        Step(30);
        Assert.True(Queue.IsOpened("bundle_bread"));
        Assert.Equal(["Cafe failed"], m_Row);
        Assert.Equal(GameScenes.First, Host.Scenes.Active!.Name);
    }

    [Fact]
    public void A_scene_whose_bundle_cannot_open_fails_instead_of_waiting()
    {
        ExpectErrors("failed to load requested scene");
        ExpectErrors("bundle_nowhere");
        var nowhere = new AssetPath("bundle_nowhere", "Nowhere");
        // At first the list of bundles is unknown; then this one is not in it.
        SceneManager.Instance.PushScene(nowhere, null, _ => m_Row.Add("too early"));
        Step(2);
        Answer();
        SceneManager.Instance.PushScene(nowhere, null, _ => m_Row.Add("unknown"));
        Step(5);
        Assert.Equal(["too early", "unknown"], m_Row);
        Assert.False(SceneManager.Instance.IsTransitioning);
    }

    [Fact]
    public void A_scene_comes_with_all_that_it_needs_or_not_at_all()
    {
        // The returned action repairs the bundle, so the same push can be tried before and after.
        var mend = Damage("bundle_cups");
        ExpectError("bundle_cups cannot be opened");
        ExpectErrors("Failed to load bundle at");
        ExpectErrors("failed to load requested scene");
        Answer();
        Push();
        Push();
        mend();
        Push();
        // The table's bundle is intact, but it needs the cups, so both early pushes fail. The
        // third shows that a failure is not remembered.
        Assert.Equal(["failed", "failed", "Cup"], m_Row);

        void Push()
        {
            SceneManager.Instance.PushScene(
                new AssetPath("bundle_table", "Kitchen"),
                _ => m_Row.Add(Runtime.Scenes.Find<TableWithCup>() is { m_Cup: { } cup } ? cup.Name : "no cup"),
                _ => m_Row.Add("failed"));
            Step(8);
        }
    }

    [Fact]
    public void Bundles_of_a_place_close_but_for_those_that_others_need()
    {
        Answer();
        Go();
        // There is a cup on the table.
        new AssetSetUnloader { m_Bundles = ["bundle_bread", "bundle_cups"] }.Unload();
        // The cups stay open although their unloading was asked for, because the open table bundle
        // still needs them.
        Assert.Equal((false, true), (Queue.IsOpened("bundle_bread"), Queue.IsOpened("bundle_cups")));
    }

    private void Go()
    {
        // The cups are not listed here; they open because the table depends on them.
        var breakfast = new AssetSetLoader { m_Bundles = ["bundle_bread", "bundle_table"] };
        SceneManager.Instance.ChangeScene(
            new AssetPath("Cafe"),
            scene => m_Row.Add($"{scene} is there, bread {Queue.IsOpened("bundle_bread")}"),
            path => m_Row.Add($"{path.name} failed"),
            new AssetSetTransition { m_AssetSetLoader = breakfast });
        Step(30);
    }
}
