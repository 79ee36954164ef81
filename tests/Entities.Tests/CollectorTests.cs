using static Marrowick.Entities.Tests.World;

namespace Marrowick.Entities.Tests;

public class CollectorTests
{
    private readonly World m_World = new();

    public static TheoryData<GroupChange, bool, bool, bool> Changes => new()
    {
        // when added, replaced, removed
        { GroupChange.Added, true, true, false },
        { GroupChange.Removed, false, true, true },
        { GroupChange.AddedOrRemoved, true, true, true },
    };

    [Theory, MemberData(nameof(Changes))]
    public void A_trigger_fires_on_its_changes(GroupChange change, bool onAdd, bool onReplace, bool onRemove)
    {
        var collector = new Collector<Thing>(m_World, new Trigger<Thing>(Matcher<Thing>.AllOf(A), change));
        var thing = m_World.Create(A);
        Assert.Equal(onAdd, Take());
        thing.ReplaceComponent(A, thing.GetComponent(A));
        Assert.Equal(onReplace, Take());
        thing.RemoveComponent(A);
        Assert.Equal(onRemove, Take());

        bool Take()
        {
            bool any = collector.Count > 0;
            collector.Clear();
            return any;
        }
    }

    [Fact]
    public void Entities_are_collected_once_in_order_of_their_first_change_and_stay_when_destroyed()
    {
        var collector = new Collector<Thing>(
            m_World, Matcher<Thing>.AllOf(A).Added(), Matcher<Thing>.AllOf(B).Removed());
        var (first, second, third) = (m_World.Create(B), m_World.Create(A), m_World.Create(A));
        first.RemoveComponent(B);
        second.ReplaceComponent(A, new Number(7));
        second.Destroy();

        Assert.Equal([second, third, first], collector.Entities);
    }

    [Fact]
    public void An_inactive_collector_gathers_and_keeps_nothing()
    {
        var collector = new Collector<Thing>(m_World, Matcher<Thing>.AllOf(A).Added());
        var thing = m_World.Create(A);
        collector.Activate();
        collector.Deactivate();
        Assert.Empty(collector.Entities);
        thing.ReplaceComponent(A, new Number(7));
        Assert.Empty(collector.Entities);

        collector.Activate();
        thing.ReplaceComponent(A, new Number(7));
        Assert.Equal([thing], collector.Entities);
    }
}
