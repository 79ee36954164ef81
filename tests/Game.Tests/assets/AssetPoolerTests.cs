/*
 * Checks how the pooler fills pools, spreads requests over ticks and answers each request. The
 * constructor loads the bundle of the cup and then clears Answers, so a test finds only its own
 * requests there, as a name and whether it succeeded. Tests that need a request to stay in line
 * call Throttle before Request, and Step moves the pooler on.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class AssetPoolerTests : BundleTest
{
    private static readonly AssetPath s_Cup = new("bundle_cups", "Cup");

    public AssetPoolerTests()
    {
        Answer();
        Ask("bundle_cups");
        Step(20);
        Answers.Clear();
    }

    private static AssetPooler Pooler => AssetPooler.Instance;

    [Fact]
    public void A_template_gets_a_pool_that_fills_by_itself()
    {
        Request("first", clones: 3);
        Assert.True(Pooler.IsPooling);
        Step(20);

        // One answer for the whole request, not one for each of the three clones.
        Assert.Equal(["first True"], Answers);
        Assert.False(Pooler.IsPooling);
        Assert.Equal(3, Pooler.Prefabs.Pools[s_Cup].Pool.Count);
    }

    [Fact]
    public void Requests_beyond_the_budget_start_one_a_tick_and_oldest_first()
    {
        Throttle();
        foreach (var name in new[] { "a", "b", "c" })
            Request(name);
        // The delay set by Throttle holds all three back, so the first starts only with the next
        // step.
        Assert.Equal(0, Pooler.NumRequestsInTick);

        for (var tick = 0; tick < 3; tick++)
        {
            Step();
            Assert.Equal(1, Pooler.NumRequestsInTick);
        }
        Step(10);

        Assert.Equal(["a True", "b True", "c True"], Answers);
    }

    [Fact]
    public void What_is_needed_now_does_not_wait_in_line()
    {
        Throttle();
        Request("cup");

        // No step comes between the request and this call, so the waiting request has to be
        // finished within it, even without the immediate fallback.
        var cup = Pooler.GetFromPool<SceneObject>(s_Cup, loadImmediateFallback: false);

        Assert.Equal(["cup True"], Answers);
        Assert.True(Pooler.Prefabs.Put(s_Cup, cup!));
    }

    [Fact]
    public void Between_two_scenes_everybody_hears_that_he_asks_in_vain()
    {
        Throttle();
        Request("waiting");
        // Tearing down answers the waiting request with False, and a request made before the next
        // Setup gets False too. Neither is kept for the new scene, where only the third succeeds.
        Pooler.TearDown();
        Request("late");
        Pooler.Setup();
        Request("next");
        Step(10);

        Assert.Equal(["waiting False", "late False", "next True"], Answers);
    }

    [Fact]
    public void Clones_that_ended_with_their_scene_are_not_handed_out()
    {
        Request("cup");
        Step(10);
        var cup = Pooler.GetPrefab(s_Cup)!;
        Pooler.Prefabs.Put(s_Cup, cup);
        // Destroyed while it lies in the pool, so the pool holds a dead clone that GetPrefab has
        // to pass over.
        cup.DestroyNow();

        Assert.True(Live.Exists(Pooler.GetPrefab(s_Cup)));
    }

    /// <summary>
    /// Allows one request a tick and holds pooling back for one tick, so that a request made next
    /// has to wait.
    /// </summary>
    private static void Throttle()
    {
        Pooler.MaxRequestsPerTick = 1;
        Pooler.DelayPoolByTicks(1);
    }

    private void Request(string name, int clones = 1) => Pooler.PoolAsync(
        new AssetPooler.PoolRequest(
            s_Cup.bundle, s_Cup.name, clones, (_, success) => Answers.Add($"{name} {success}")));
}
