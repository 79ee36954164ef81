/*
 * Covers the pool of prefab clones and the FlashAnimPooler, which takes effects from such a pool
 * and returns them when they are done. The first test drives a controller of its own and calls
 * Update by hand; the others use the shared AssetPooler and let Step do the work. All of them go
 * by m_Path, and Pool.Count is the number of clones lying ready, not of those handed out.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class PrefabPoolTests : GameTest
{
    private readonly AssetPath m_Path = new("bundle_test", "effect");

    [Fact]
    public void Clones_are_made_one_by_one_handed_out_last_first_and_come_back_as_they_were()
    {
        var pools = new PrefabPoolController();
        // No clone is made at once; two are to be made later, and the pool keeps two at most.
        var pool = pools.SetCapacity(m_Path, 0, 2, SceneObject.Draft("Effect"), minLater: 2);
        Assert.Equal(0, pool.Pool.Count);
        pools.Update();
        pools.Update();
        pools.Update();
        // The third Update adds nothing, because the two wanted clones are there.
        Assert.Equal(2, pool.Pool.Count);

        var parent = SceneObject.Create("Parent");
        // The pool has two clones ready, so the third Get has to make one on the spot.
        SceneObject[] taken = [pool.Get(new(1, 2, 0))!, pool.Get()!, pool.Get()!];
        taken[0].SetParent(parent);
        Assert.All(taken, clone => Assert.True(clone.IsActiveInTree));
        Assert.All(taken, clone => Assert.True(pools.Put(m_Path, clone)));
        Step();

        // Put accepted all three, but with room for two the last one is destroyed, and a destroyed
        // object compares equal to null.
        Assert.True(taken[2] == null);
        // The clone was placed at (1, 2, 0) and hung under a parent; both are undone on its
        // return.
        Assert.Equal((false, null, default), (taken[0].IsActive, taken[0].Parent, taken[0].Transform.Position));
        // The clone put back last among those kept is the next one out.
        Assert.Same(taken[1], pool.Get());
        pools.TearDown(includesDontDestroyOnLoad: false);
        // After the teardown the path has no pool, so Put refuses the clone.
        Assert.False(pools.Put(m_Path, taken[1]));
    }

    [Fact]
    public void A_played_effect_goes_back_by_itself()
    {
        var pool = PoolEffect();
        var ended = FlashAnimPooler.Instance.WillPutWhenEnded(m_Path)!;
        var switchedOff = FlashAnimPooler.Instance.WillPutWhenEnded(m_Path)!;
        ended.Play("pop", false);
        switchedOff.Play("pop", true);
        Step(3);
        // Neither effect is back yet: one is still playing, and the other waits to be switched
        // off.
        Assert.Equal(0, pool.Pool.Count);
        switchedOff.SceneObject.IsActive = false;
        Step(3);

        Assert.Equal(2, pool.Pool.Count);
        Assert.False(ended.SceneObject.IsActive);
        ExpectError("FlashAnimPooler.WillPutWhenEnded: Object not found");
        ExpectError("Failed to immediately (synchronously) load asset");
        Assert.Null(FlashAnimPooler.Instance.WillPutWhenEnded("bundle_test", "nothing"));
    }

    [Fact]
    public void An_effect_that_is_taken_again_at_once_is_not_taken_away_from_its_new_owner()
    {
        var pool = PoolEffect();
        var effect = FlashAnimPooler.Instance.WillPutWhenEnded(m_Path)!;
        // This returns the effect by hand while its automatic return is still pending. That old
        // return must not take the clone from whoever gets it next.
        pool.Put(effect.SceneObject);
        Assert.Same(effect, FlashAnimPooler.Instance.WillPutWhenEnded(m_Path));
        effect.Play("pop", true);
        Step(5);
        Assert.True(effect.SceneObject.IsActive);

        effect.Stop();
        // Stop brings the effect back at once, without a step.
        Assert.Equal(1, pool.Pool.Count);
    }

    private PrefabPool PoolEffect()
    {
        var template = SceneObject.Draft("Effect");
        template.AddComponent<MeshRenderer>();
        template.AddComponent<FlashAnimRenderer>().Data = new FlashAnimRTData
        {
            FrameRate = 30, TimePerFrame = 1 / 30f, LabelNames = ["pop"], Labels = [new(0, 3)],
        };
        template.AddComponent<FlashAnimController>();
        // With nothing made ahead, Pool.Count starts at 0 and rises by returned effects.
        return AssetPooler.Instance.Prefabs.SetCapacity(m_Path, 0, 8, template, minLater: 0);
    }
}
