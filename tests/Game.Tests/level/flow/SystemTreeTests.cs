/*
 * Guards the order and completeness of the tree of systems that MarrowickSystems builds. Places
 * walks the tree from the root, and the tests compare its result with a stored list and with the
 * system types in the assembly. A system that is added, moved or removed therefore needs a
 * matching change in the list.
 */
using Marrowick.Entities;

namespace Marrowick.Game.Tests;

public class SystemTreeTests : GameTest
{
    /// <summary>
    /// The order decides which systems see a change in the same frame, and the game's balance relies on it.
    /// </summary>
    [Fact]
    public void Every_system_stands_in_its_place()
    {
        // Holds one type name per line, indented by two spaces for each level of depth.
        var expected = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "level/flow/frame-order.txt"));

        Assert.Equal(expected, Places().Select(place => new string(' ', place.Depth * 2) + place.System.GetType().Name));
    }

    [Fact]
    public void Each_system_has_a_place()
    {
        var placed = Places().Select(static place => place.System.GetType()).ToHashSet();
        // Abstract types cannot be placed, and the root is left out because Places lists only what
        // lies below it.
        var idle = typeof(MarrowickSystems).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(ISystem)) && !type.IsAbstract && type != typeof(MarrowickSystems))
            .Where(type => !placed.Contains(type));

        Assert.Empty(idle);
    }

    private static IEnumerable<(int Depth, ISystem System)> Places() =>
        Below(new MarrowickSystems(Contexts.sharedInstance), 0);

    private static IEnumerable<(int Depth, ISystem System)> Below(SystemGroup group, int depth)
    {
        foreach (var system in group.Systems)
        {
            // A group comes before its own content, as in the stored list.
            yield return (depth, system);
            if (system is SystemGroup inner)
                foreach (var place in Below(inner, depth + 1))
                    yield return place;
        }
    }
}
