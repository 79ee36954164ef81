/*
 * Checks which things a matcher accepts, when two matchers count as equal, and how they combine
 * and print. Matchers are tried directly and through World.GetGroup, which returns the same group
 * for equal matchers, so Same and NotSame on groups test equality too.
 */
using static Marrowick.Entities.Tests.World;

namespace Marrowick.Entities.Tests;

public class MatcherTests
{
    private static readonly Matcher<Thing> s_Combined = Matcher<Thing>.AllOf(A).AnyOf(B, C).NoneOf(D);

    [Theory]
    [InlineData(true, A, B)]
    [InlineData(true, A, B, C)]
    [InlineData(false, A)]
    [InlineData(false, B, C)]
    [InlineData(false, A, B, D)]
    public void All_any_and_none_combine(bool matches, params int[] components)
    {
        var world = new World();
        // The group exists before the thing, so its answer comes from following changes, while
        // Matches looks at the finished thing. Both have to agree.
        var group = world.GetGroup(s_Combined);
        var thing = world.Create(components);
        Assert.Equal(matches, s_Combined.Matches(thing));
        Assert.Equal(matches, group.Contains(thing));
    }

    [Fact]
    public void Equal_matchers_share_a_group()
    {
        var world = new World();
        // The single matchers come in reverse order, B before A, yet must lead to the group of
        // AllOf(A, B).
        var singles = Array.ConvertAll([B, A], index => Matcher<Thing>.AllOf(index));
        var group = world.GetGroup(Matcher<Thing>.AllOf(A, B));

        Assert.Same(group, world.GetGroup(Matcher<Thing>.AllOf(singles)));
        Assert.NotSame(group, world.GetGroup(Matcher<Thing>.AnyOf(A, B)));
        Assert.NotSame(group, world.GetGroup(Matcher<Thing>.AllOf(A).AnyOf(B)));
        Assert.NotSame(group, world.GetGroup(Matcher<Thing>.AllOf(A, B).NoneOf(C)));
        // BWithOne builds new objects on each call, so a shared group shows that conditions are
        // compared by content.
        Assert.Same(world.GetGroup(BWithOne()), world.GetGroup(BWithOne()));
        Assert.NotEqual(BWithOne(), EntityConditionMatcher.AllOf(new NumberMatcher(A, 1)));
    }

    [Fact]
    public void A_condition_combines_presence_and_values()
    {
        var world = new World();
        var group = world.GetGroup(BWithOne());
        // The indices are the union of both parts in order, although BWithOne names B first.
        Assert.Equal([A, B], group.Matcher.indices);

        var thing = world.Create(A, B);
        Assert.Equal(0, group.Count);
        thing.ReplaceComponent(A, new Number(1));
        Assert.Equal([thing], group.GetEntities());
        thing.RemoveComponent(B);
        Assert.Equal(0, group.Count);

        // With no conditions there is nothing to fail, so even a thing that has lost B matches.
        var everything = EntityConditionMatcher.AllOf<Thing>();
        Assert.True(everything.Matches(thing));
        Assert.Empty(everything.indices);
    }

    [Fact]
    public void Only_matchers_for_one_present_component_can_be_combined()
    {
        // Each is refused for another reason: two components, a component that must be absent, and
        // a condition on a value.
        IMatcher<Thing>[] others =
            [Matcher<Thing>.AllOf(A, B), Matcher<Thing>.AllOf(Array.Empty<int>()).NoneOf(A), new NumberMatcher(A, 1)];
        Assert.All(others, other => Assert.Throws<MatcherException>(() => Matcher<Thing>.AllOf(other)));
    }

    [Fact]
    public void The_text_names_the_components()
    {
        var named = Matcher<Thing>.AllOf(A).Named(["A", "B", "C", "D"]);
        Assert.Equal("AllOf(A).NoneOf(D)", named.NoneOf(D).ToString());
        // The names pass from the inner matcher to the combined one. A matcher that never got
        // names prints the index, as the next line shows.
        Assert.Equal("AnyOf(A)", Matcher<Thing>.AnyOf(named).ToString());
        Assert.Equal("AllOf(0)", Matcher<Thing>.AllOf(A).ToString());
    }

    private static IMatcher<Thing> BWithOne() =>
        EntityConditionMatcher.AllOf(Matcher<Thing>.AllOf(B), new NumberMatcher(A, 1));
}
