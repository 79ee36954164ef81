using static Marrowick.Entities.Tests.World;

namespace Marrowick.Entities.Tests;

public class ActivatableFeatureTests
{
    private readonly World m_World = new();
    private readonly ActivatableFeature m_Feature = new();
    private readonly SystemGroup m_Root = new();

    public ActivatableFeatureTests() => m_Root.Add(m_Feature);

    [Fact]
    public void A_feature_that_is_off_neither_runs_nor_collects_even_when_the_level_starts()
    {
        var system = new RecordingSystem(m_World);
        m_Feature.Add(new SystemGroup().Add(system));
        m_Feature.Activated = false;
        m_Root.Activate();
        var thing = m_World.Create(A);
        m_Root.Execute();

        m_Feature.Activated = true;
        m_Root.Execute();
        Assert.Empty(system.Batches);

        thing.ReplaceComponent(A, new Number(7));
        m_Root.Execute();
        Assert.Equal([[0]], system.Batches);
    }

    [Fact]
    public void A_system_can_process_after_a_break_what_it_has_collected_before_it_and_meanwhile()
    {
        var system = new PersistentSystem(m_World);
        m_Feature.Add(system);
        m_World.Create(A);
        m_Root.Execute();
        m_World.Create(A);
        m_Root.Deactivate();
        m_World.Create(A);
        m_Root.Deactivate();
        m_World.Create(B);
        m_World.Create(A);

        m_Root.Activate();
        m_Root.Activate();
        m_Root.Execute();
        Assert.Equal([[0], [1, 2, 4]], system.Batches);

        m_Feature.Activated = false;
        m_Feature.Activated = true;
        m_Root.Execute();
        Assert.Equal(2, system.Batches.Count);
    }

    private sealed class PersistentSystem(World world) : RecordingSystem(world)
    {
        protected override bool CollectsWhileInactive => true;
    }
}
