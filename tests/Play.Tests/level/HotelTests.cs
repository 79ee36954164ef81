using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests shifts in the hotel, played by what is visible.</summary>
public sealed class HotelTests : PlayTest
{
    [Theory]
    [InlineData(1, 1)]
    [InlineData(1, 12)]
    [InlineData(2, 4)]
    public void A_slow_player_wins_a_star_between_suitcases_and_robes_on_two_floors(int chapter, int level)
    {
        Run.Start();
        Run.EnterLevel(new LevelPath(3, chapter, level));

        var answer = new Waiter(Run, Pace.Slow).PlayShift();

        Console.WriteLine($"{chapter}-{level} {string.Join(',', answer.winConditionsMet)}");
        Assert.NotEmpty(answer.winConditionsMet);
    }
}
