/*
 * Checks how groups follow the changes of things in a World: who is a member, in which order, and
 * which events listeners hear. A test usually gets a group from the world, subscribes to Entered
 * and Left, changes a thing and compares what was heard or what the group now holds. World
 * supplies the component indices A to D, and the components it creates are Number objects, whose
 * values make the events distinguishable. The private matcher at the end throws on purpose.
 */
using static Marrowick.Entities.Tests.World;

namespace Marrowick.Entities.Tests;

public class GroupTests
{
    private readonly World m_World = new();

    /// <summary>Events of the group of things with A and without C for each change.</summary>
    public static TheoryData<int[], Action<Thing>, string[]> Events => new()
    {
        { [], thing => thing.ReplaceComponent(A, new Number(7)), ["entered 0:7"] },
        { [A], thing => thing.RemoveComponent(A), ["left 0:0"] },
        { [A], thing => thing.ReplaceComponent(A, new Number(7)), ["left 0:0", "entered 0:7"] },
        { [A], thing => thing.ReplaceComponent(A, thing.GetComponent(A)), ["left 0:0", "entered 0:0"] },
        { [A], thing => thing.AddComponent(C, new Number(7)), ["left 2:7"] },
        { [A, C], thing => thing.RemoveComponent(C), ["entered 2:2"] },
        { [A, C], thing => thing.ReplaceComponent(A, new Number(7)), [] },
        { [A], thing => thing.AddComponent(B, new Number(7)), [] },
        { [C], thing => thing.RemoveComponent(C), [] },
    };

    /// <summary>
    /// Created components carry their index as value, so A starts as 0:0 and C as 2:2. An event
    /// names the component that changed, not the one the group asks for: removing C from a thing
    /// with A and C gives "entered 2:2", with the component just removed.
    /// </summary>
    [Theory, MemberData(nameof(Events))]
    public void Listeners_hear_who_enters_leaves_or_is_replaced(int[] before, Action<Thing> change, string[] expected)
    {
        var heard = new List<string>();
        // The thing exists before anyone subscribes, so its creation is not among the events
        // heard.
        var thing = m_World.Create(before);
        var group = m_World.GetGroup(Matcher<Thing>.AllOf(A).NoneOf(C));
        group.Entered += (_, _, index, component) => heard.Add($"entered {index}:{((Number)component).value}");
        group.Left += (_, _, index, component) => heard.Add($"left {index}:{((Number)component).value}");

        change(thing);

        Assert.Equal(expected, heard);
    }

    [Fact]
    public void Adding_another_watched_component_to_a_member_tells_nobody()
    {
        var group = m_World.GetGroup(Matcher<Thing>.AnyOf(A, B));
        var thing = m_World.Create(A);
        group.Entered += (_, _, _, _) => Assert.Fail("It was in already.");
        group.Left += (_, _, _, _) => Assert.Fail("It stays in.");
        // B has to be added before A goes. That way AnyOf holds throughout, and neither step may
        // raise an event.
        thing.AddComponent(B, new Number(0));
        thing.RemoveComponent(A);
        Assert.Same(thing, group.First);
    }

    [Fact]
    public void Members_stand_in_order_of_entering_and_keep_their_place_when_replaced()
    {
        var (first, second, third) = (m_World.Create(A), m_World.Create(A), m_World.Create(A));
        var group = m_World.GetGroup(Matcher<Thing>.AllOf(A));
        Assert.Equal([first, second, third], group.GetEntities());

        first.ReplaceComponent(A, new Number(7));
        var snapshot = group.GetEntities();
        Assert.Equal([first, second, third], snapshot);
        // Without a change in between, the same array is handed out again, so callers share it and
        // must not write to it.
        Assert.Same(snapshot, group.GetEntities());

        first.RemoveComponent(A);
        // Removing and adding again is not a replacement: the thing loses its place and goes to
        // the end.
        first.AddComponent(A, new Number(7));
        Assert.Equal([second, third, first], group.GetEntities());
        // A change in membership leads to a new array, so one taken earlier can still be walked
        // through while things come and go.
        Assert.Equal([first, second, third], snapshot);

        third.Destroy();
        Assert.Equal([second, first], group.GetEntities());
        Assert.Same(second, group.First);
    }

    [Fact]
    public void All_groups_are_up_to_date_before_the_first_event_and_events_come_in_order_of_the_groups()
    {
        var heard = new List<string>();
        var firstGroup = m_World.GetGroup(Matcher<Thing>.AllOf(A));
        var secondGroup = m_World.GetGroup(Matcher<Thing>.AnyOf(A, B));
        secondGroup.Entered += (_, thing, _, _) => heard.Add($"second, first has it: {firstGroup.Contains(thing)}");
        firstGroup.Entered += (_, thing, _, _) => heard.Add($"first, second has it: {secondGroup.Contains(thing)}");

        m_World.Create(A);

        // The first group speaks first although the second was subscribed to first: the order in
        // which the groups were made counts. Both answers are True because membership is settled
        // in all groups before any listener runs.
        Assert.Equal(["first, second has it: True", "second, first has it: True"], heard);
    }

    [Fact]
    public void A_change_made_by_a_listener_is_carried_out_at_once()
    {
        var withA = m_World.GetGroup(Matcher<Thing>.AllOf(A));
        var withB = m_World.GetGroup(Matcher<Thing>.AllOf(B));
        withA.Entered += (_, thing, _, _) =>
        {
            // These calls run inside the event that Create(A) raises. The counts are checked right
            // after each call, so a change that was queued until the event ends would fail.
            thing.AddComponent(B, new Number(0));
            Assert.Equal(1, withB.Count);
            thing.RemoveComponent(A);
            Assert.Equal(0, withA.Count);
        };
        // Create returns after its listeners have run, so the thing comes back with B and without
        // the A it was made with.
        Assert.Equal([B], m_World.Create(A).GetComponentIndices());
    }

    [Fact]
    public void A_matcher_that_looks_at_values_is_asked_again_on_replace()
    {
        var heard = new List<string>();
        var sevens = m_World.GetGroup(new NumberMatcher(A, 7));
        sevens.Entered += (_, _, _, component) => heard.Add($"entered {((Number)component).value}");
        sevens.Left += (_, _, _, component) => heard.Add($"left {((Number)component).value}");
        var thing = m_World.Create(A);

        // The thing starts with 0 and is outside. The first 7 lets it in, the second makes it
        // leave and enter as a replacement, 8 puts it out, and 9 changes nothing. The last event
        // says "left 7" because Left carries the old component.
        foreach (int value in new[] { 7, 7, 8, 9 }) thing.ReplaceComponent(A, new Number(value));

        Assert.Equal(["entered 7", "left 7", "entered 7", "left 7"], heard);
        Assert.Equal(0, sevens.Count);
    }

    [Fact]
    public void A_matcher_that_throws_leaves_nothing_behind()
    {
        var seven = m_World.Create(A);
        seven.ReplaceComponent(A, new Number(7));
        m_World.Create(B);
        // The matcher accepts the first thing and fails on the second, which has no A to read, so
        // the group breaks off when it is partly filled.
        Assert.Throws<MissingComponentException>(() => m_World.GetGroup(new CarelessMatcher()));

        // This thing has A only. It could be in the group for B just as a leftover of the failed
        // attempt.
        Assert.False(m_World.GetGroup(Matcher<Thing>.AllOf(B)).Contains(seven));
    }

    [Fact]
    public void The_single_entity_is_none_one_or_an_error()
    {
        var group = m_World.GetGroup(Matcher<Thing>.AllOf(A));
        // An empty group gives null; only a second member is an error.
        Assert.Null(group.GetSingleEntity());
        var thing = m_World.Create(A);
        Assert.Same(thing, group.GetSingleEntity());
        m_World.Create(A);
        Assert.Throws<SingleEntityException>(group.GetSingleEntity);
    }

    [Fact]
    public void Entities_of_another_context_are_no_members()
    {
        var group = m_World.GetGroup(Matcher<Thing>.AllOf(A));
        var other = new World();
        // Gives the other world an equal group, so its thing is a member there. Contains must
        // still tell the two worlds apart.
        other.GetGroup(Matcher<Thing>.AllOf(A));
        m_World.Create(A);
        Assert.False(group.Contains(other.Create(A)));
    }

    private sealed class CarelessMatcher : IMatcher<Thing>
    {
        public int[] indices { get; } = [A];

        /// <summary>
        /// Reads the number without asking whether A is present, which throws for a thing without
        /// it.
        /// </summary>
        public bool Matches(Thing entity) => entity.NumberAt(A) == 7;
    }
}
