using Marrowick.Driver;

namespace Marrowick.Play.Tests;

/// <summary>
/// Tests whole shifts, played by what is visible. Play.Bench measures how well the goals of all levels fit.
/// </summary>
public sealed class WaiterTests : PlayTest
{
    [Theory]
    [InlineData(1, Pace.Slow, 3, 3)]
    [InlineData(9, Pace.Quick, 3, 3)]
    [InlineData(10, Pace.Slow, 1, 2)]
    public void The_server_grants_the_stars_that_a_player_of_this_pace_is_meant_to_earn(
        int level, Pace pace, int leastStars, int mostStars)
    {
        Run.Start();
        Run.EnterLevel(level);

        var answer = new Waiter(Run, pace).PlayShift();

        Assert.InRange(answer.winConditionsMet.Length, leastStars, mostStars);
    }
}
