/*
 * Checks when a reactive system receives the things whose component A was added or replaced, and
 * what its filter or an exception does to a batch. Each test builds its RecordingSystem before it
 * creates things, then calls Execute directly or through a SystemGroup, one call for each frame.
 * The creation indexes recorded in Batches show which things came together.
 */
using static Marrowick.Entities.Tests.World;

namespace Marrowick.Entities.Tests;

public class ReactiveSystemTests
{
    private readonly World m_World = new();

    [Fact]
    public void Changes_since_the_last_turn_come_in_one_call()
    {
        var system = new RecordingSystem(m_World) { Accept = thing => thing.CreationIndex != 1 };
        system.Execute();
        var things = new[] { m_World.Create(A), m_World.Create(A), m_World.Create(A) };
        // Thing 0 has now changed twice, by the add and by this replacement, but may appear only
        // once in the batch.
        things[0].ReplaceComponent(A, new Number(7));
        system.Execute();
        system.Execute();
        things[1].ReplaceComponent(A, new Number(7));
        system.Execute();
        // Turns without a change, and the turn whose only thing was filtered out, must not leave
        // an empty batch.
        Assert.Equal([[0, 2]], system.Batches);
    }

    [Fact]
    public void A_filter_can_put_an_entity_off_to_the_next_frame()
    {
        int asked = 0;
        var system = new RecordingSystem(m_World)
        {
            Accept = thing =>
            {
                // The first two answers refuse the thing but replace its A, which collects it
                // again for the next turn. The third accepts it, so the fourth Execute has nothing
                // to ask about.
                if (++asked == 3) return true;
                thing.ReplaceComponent(A, new Number(asked));
                return false;
            },
        };
        m_World.Create(A);

        system.Execute();
        Assert.Equal(1, asked);
        system.Execute();
        Assert.Empty(system.Batches);
        system.Execute();
        system.Execute();

        Assert.Equal(3, asked);
        Assert.Equal([[0]], system.Batches);
    }

    [Fact]
    public void A_change_is_seen_by_later_systems_at_once_and_by_the_same_and_earlier_ones_in_the_next_frame()
    {
        var earlier = new RecordingSystem(m_World);
        var worker = new RecordingSystem(m_World)
        {
            Work = thing =>
            {
                if (thing.CreationIndex == 0) m_World.Create(A);
            },
        };
        var later = new RecordingSystem(m_World);
        var group = new SystemGroup().Add(earlier).Add(worker).Add(later);
        m_World.Create(A);

        group.Execute();
        group.Execute();

        // In the first frame worker creates thing 1 after earlier has run and before later does.
        // So later gets 0 and 1 together, while the other two get 1 in the second frame.
        Assert.Equal([[0], [1]], earlier.Batches);
        Assert.Equal([[0], [1]], worker.Batches);
        Assert.Equal([[0, 1]], later.Batches);
    }

    [Fact]
    public void A_throwing_filter_refuses_one_entity_and_is_reported()
    {
        var system = new RecordingSystem(m_World)
        {
            Accept = thing => thing.CreationIndex == 0 ? throw new InvalidOperationException("broken") : true,
        };
        var errors = new List<(ISystem, string)>();
        var group = new SystemGroup { ErrorHandler = (source, error) => errors.Add((source, error.Message)) };
        group.Add(system);
        m_World.Create(A);
        m_World.Create(A);

        group.Execute();
        group.Execute();

        // Thing 0 is dropped when its filter throws, and thing 1 still arrives. The second frame
        // adds neither a batch nor an error.
        Assert.Equal([[1]], system.Batches);
        Assert.Equal([(system, "broken")], errors);
    }

    [Fact]
    public void A_batch_that_threw_is_not_repeated()
    {
        var system = new RecordingSystem(m_World) { Work = _ => throw new InvalidOperationException() };
        m_World.Create(A);
        Assert.Throws<InvalidOperationException>(() => system.Execute());
        // Must not throw: the failed batch is gone, though it was recorded, since Batches is
        // filled before Work runs.
        system.Execute();
        m_World.Create(A);
        Assert.Throws<InvalidOperationException>(() => system.Execute());
        Assert.Equal([[0], [1]], system.Batches);
    }
}
