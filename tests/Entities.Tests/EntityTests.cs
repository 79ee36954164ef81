using static Marrowick.Entities.Tests.World;

namespace Marrowick.Entities.Tests;

public class EntityTests
{
    private readonly World m_World = new();

    public static TheoryData<Type, Action<Thing>> WrongCalls => new()
    {
        { typeof(ComponentPresentException), thing => thing.AddComponent(A, new Number(9)) },
        { typeof(MissingComponentException), thing => thing.GetComponent(B) },
        { typeof(MissingComponentException), thing => thing.RemoveComponent(B) },
        { typeof(EntityNotRetainedException), thing => thing.Release("nobody") },
    };

    public static TheoryData<Action<Thing>> Changes => new()
    {
        thing => thing.AddComponent(A, new Number(9)),
        thing => thing.ReplaceComponent(A, new Number(9)),
        thing => thing.RemoveComponent(A),
    };

    [Theory, MemberData(nameof(WrongCalls))]
    public void A_wrong_call_fails_and_changes_nothing(Type error, Action<Thing> call)
    {
        var thing = m_World.Create(A);
        Assert.Throws(error, () => call(thing));
        Assert.Equal([A], thing.GetComponentIndices());
        Assert.Equal(A, thing.NumberAt(A));
    }

    [Theory, MemberData(nameof(Changes))]
    public void A_destroyed_entity_refuses_changes(Action<Thing> change)
    {
        var thing = m_World.Create(A);
        thing.Destroy();
        Assert.Throws<EntityDestroyedException>(() => change(thing));
        Assert.Empty(thing.GetComponentIndices());
    }

    [Fact]
    public void Destroying_removes_the_components_in_order_and_ends_with_a_disabled_entity()
    {
        var removed = new List<(int Index, bool WasEnabled)>();
        foreach (int watched in new[] { C, A, B })
            m_World.GetGroup(Matcher<Thing>.AllOf(watched)).Left +=
                (_, thing, index, _) => removed.Add((index, thing.isEnabled));
        var thing = m_World.Create(C, A, B);

        thing.Destroy();
        thing.Destroy();

        Assert.Equal([(A, true), (B, true), (C, true)], removed);
        Assert.False(thing.isEnabled);
        Assert.Equal(0, m_World.Count);
        Assert.Equal(1, m_World.Create().CreationIndex);
    }

    [Theory]
    [InlineData(B)]
    [InlineData(B, C, D)]
    public void A_listener_cannot_keep_a_destroyed_entity_alive(params int[] components)
    {
        var withA = m_World.GetGroup(Matcher<Thing>.AllOf(A));
        var withoutB = m_World.GetGroup(Matcher<Thing>.AllOf(Array.Empty<int>()).NoneOf(B));
        m_World.GetGroup(Matcher<Thing>.AllOf(B)).Left += (_, thing, _, _) => thing.AddComponent(A, new Number(0));
        m_World.GetGroup(Matcher<Thing>.AllOf(C)).Left += (_, thing, _, _) => thing.Destroy();
        var left = new Collector<Thing>(m_World, Matcher<Thing>.AllOf(A).Removed());
        m_World.Create();
        var thing = m_World.Create(components);

        thing.Destroy();

        Assert.False(thing.isEnabled);
        Assert.Empty(thing.GetComponentIndices());
        Assert.Equal([thing], left.Entities);
        Assert.Equal(0, withA.Count);
        Assert.False(withoutB.Contains(thing));
        Assert.Equal(1, m_World.Count);
    }

    [Fact]
    public void Listeners_that_throw_cannot_keep_entities_alive()
    {
        m_World.GetGroup(Matcher<Thing>.AllOf(A)).Left += (_, thing, _, _) => throw new InvalidOperationException();
        var withB = m_World.GetGroup(Matcher<Thing>.AllOf(B));
        var thing = m_World.Create(A, B);
        m_World.Create(A, B);
        m_World.Create(A, B);

        Assert.Throws<InvalidOperationException>(thing.Destroy);
        Assert.False(thing.isEnabled);
        Assert.Equal((2, 2), (m_World.Count, withB.Count));

        var errors = Assert.Throws<AggregateException>(m_World.DestroyAllEntities);
        Assert.Equal(2, errors.InnerExceptions.Count);
        Assert.Equal((0, 0), (m_World.Count, withB.Count));
    }

    [Fact]
    public void An_owner_holds_an_entity_once()
    {
        var thing = m_World.Create(A);
        thing.Retain("spawner");
        thing.Retain("view");

        var error = Assert.Throws<EntityRetainedException>(() => thing.Retain("spawner"));
        Assert.StartsWith("'spawner' cannot retain", error.Message);

        thing.Release("spawner");
        thing.Retain("spawner");
    }
}
