/*
 * Checks that a random source repeats its row from a saved state and keeps to its bounds.
 */
namespace Marrowick.Engine.Tests;

public class RandomSourceTests
{
    [Fact]
    public void Equal_seeds_give_equal_rows_within_their_bounds()
    {
        var random = new RandomSource();
        random.Seed(0);
        var state = random.State;
        var numbers = Enumerable.Range(0, 2000).Select(_ => random.Range(-1, 3)).ToArray();
        // The upper bound of whole numbers is exclusive: 3 is not drawn.
        Assert.Equal([-1, 0, 1, 2], numbers.Distinct().Order());
        Assert.All(numbers.GroupBy(n => n), g => Assert.InRange(g.Count(), 400, 600));
        random.State = state;
        Assert.Equal(numbers, numbers.Select(_ => random.Range(-1, 3)));

        // An empty range gives its lower bound.
        Assert.Equal(5, random.Range(5, 5));
        // The width of this range doesn't fit into an int.
        Assert.InRange(random.Range(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue - 1);
        Assert.All(numbers, _ => Assert.InRange(random.Range(2f, 3f), 2f, 3f));
    }
}
