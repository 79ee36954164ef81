using Marrowick.Entities;

namespace Marrowick.Game.Tests;

public class SystemTreeTests : GameTest
{
    /// <summary>Who sees a change in the same frame depends on this order, and the rules are tuned to it.</summary>
    [Fact]
    public void Every_system_stands_in_the_place_that_was_kept_for_it()
    {
        var expected = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "level/flow/frame-order.txt"));

        Assert.Equal(expected, Places().Select(place => new string(' ', place.Depth * 2) + place.Name));
    }

    [Fact]
    public void A_system_that_exists_runs_in_all_its_places()
    {
        var places = Places().ToLookup(place => place.Name, place => place.System);
        var idle = typeof(MarrowickSystems).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(ISystem)) && !type.IsAbstract && type != typeof(MarrowickSystems))
            .Where(type => !places.Contains(type.Name) || places[type.Name].Contains(null));

        Assert.Empty(idle);
    }

    private static IEnumerable<(int Depth, string Name, ISystem? System)> Places() =>
        Below(new MarrowickSystems(Contexts.sharedInstance), 0);

    private static IEnumerable<(int Depth, string Name, ISystem? System)> Below(SystemGroup group, int depth)
    {
        foreach (var (name, system) in group.Places)
        {
            yield return (depth, name, system);
            if (system is SystemGroup inner)
                foreach (var place in Below(inner, depth + 1))
                    yield return place;
        }
    }
}
