using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests shifts in the diner after the cook has opened his hatch.</summary>
public sealed class CookShiftTests : PlayTest
{
    [Theory]
    [InlineData(2, 1)]
    [InlineData(3, 8)]
    [InlineData(4, 5)]
    public void A_slow_player_wins_a_star_with_what_the_cook_makes(int chapter, int level)
    {
        Run.Start();
        Run.EnterLevel(new LevelPath(1, chapter, level));

        var answer = new Waiter(Run, Pace.Slow).PlayShift();

        Assert.NotEmpty(answer.winConditionsMet);
    }
}
