using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Shifts in the pizzeria, by eye and finger.</summary>
public sealed class PizzeriaTests : PlayTest
{
    [Theory]
    [InlineData(1, 1)]
    [InlineData(1, 9)]
    [InlineData(2, 6)]
    public void A_slow_player_wins_a_star_between_ovens_olives_salad_and_gelato(int chapter, int level)
    {
        Run.Start();
        Run.EnterLevel(new LevelPath(2, chapter, level));

        var answer = new Waiter(Run, Pace.Slow).PlayShift();

        Assert.NotEmpty(answer.winConditionsMet);
    }
}
