/*
 * Checks that a primary index leads from an integer key to the thing whose component A holds it,
 * and stays right while keys are replaced, removed, duplicated or changed by listeners. The shared
 * world has a handler that gives each created thing a Number with its creation index, so things
 * get the keys 0, 1, 2 by themselves. The last two tests build a world without that handler,
 * because they need their own listeners subscribed before the index exists.
 */
using static Marrowick.Entities.Tests.World;

namespace Marrowick.Entities.Tests;

public class PrimaryIndexTests
{
    private readonly World m_World = new();
    private readonly PrimaryIndex<Thing, int> m_Index;

    public PrimaryIndexTests()
    {
        m_Index = new(m_World.GetGroup(Matcher<Thing>.AllOf(A)), component => ((Number)component).value);
        m_World.AddIndex("Id", m_Index);
        // Runs as part of CreateEntity, so a thing has its key before the caller receives it.
        m_World.EntityCreated += (_, thing) => thing.AddComponent(A, new Number(thing.CreationIndex));
    }

    [Fact]
    public void An_entity_can_be_found_as_soon_as_its_creator_has_it()
    {
        Assert.All(Enumerable.Range(0, 3), id => Assert.Same(m_World.CreateEntity(), m_Index.GetEntity(id)));
        Assert.Null(m_Index.GetEntity(-1));
        Assert.Same(m_Index, m_World.GetIndex<int>("Id"));
    }

    [Fact]
    public void The_index_follows_replaced_and_removed_keys()
    {
        var thing = m_World.CreateEntity();
        thing.ReplaceComponent(A, new Number(5));
        Assert.Null(m_Index.GetEntity(0));
        Assert.Same(thing, m_Index.GetEntity(5));
        thing.Destroy();
        Assert.Null(m_Index.GetEntity(5));
    }

    [Fact]
    public void A_second_entity_for_a_key_is_refused_and_leaves_the_first_in_place()
    {
        var first = m_World.CreateEntity();
        var second = m_World.CreateEntity();

        var error = Assert.Throws<EntityException>(() => second.ReplaceComponent(A, new Number(0)));
        Assert.Equal("Entity for key '0' already exists!", error.Message);

        // The refused thing must not take key 0 with it when it goes, because that entry belongs
        // to the first one.
        second.Destroy();
        Assert.Same(first, m_Index.GetEntity(0));
    }

    [Fact]
    public void A_listener_that_changes_the_key_again_does_not_confuse_the_index()
    {
        var world = new World();
        var group = world.GetGroup(Matcher<Thing>.AllOf(A));
        // Subscribed ahead of the index, so the nested change to 2 can reach the index before the
        // outer event for 1 does.
        group.Entered += (_, thing, _, component) =>
        {
            if (((Number)component).value == 1) thing.ReplaceComponent(A, new Number(2));
        };
        var index = new PrimaryIndex<Thing, int>(group, component => ((Number)component).value);
        var thing = world.CreateEntity();

        thing.AddComponent(A, new Number(1));

        Assert.Same(thing, index.GetEntity(2));
        Assert.Null(index.GetEntity(1));
    }

    [Fact]
    public void A_listener_that_removes_a_replaced_key_does_not_confuse_the_index()
    {
        var world = new World();
        world.GetGroup(Matcher<Thing>.AnyOf(A, B)).Left += (_, thing, _, _) =>
        {
            if (thing.HasComponent(A)) thing.RemoveComponent(A);
        };
        var index = new PrimaryIndex<Thing, int>(
            world.GetGroup(Matcher<Thing>.AllOf(A)), component => ((Number)component).value);
        var thing = world.Create(A);

        thing.ReplaceComponent(A, new Number(1));

        // Create stores the component's own index as its number, so the first key was A, which is
        // 0.
        Assert.Null(index.GetEntity(A));
        Assert.Null(index.GetEntity(1));
    }
}
