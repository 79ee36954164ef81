/*
 * Checks what a DailyGoalSet concludes from its current index, the progress of its goals and the
 * goals swapped today. Read turns short texts into an answer and parses it with
 * DailyGoalSet.ParseFrom, and the tests then question the resulting set. An answer without the
 * goals member is parsed directly, to show that it gives a set that IsValid rejects.
 */
namespace Marrowick.Game.Tests;

public sealed class DailyGoalSetTests : GameTest
{
    /// <summary>
    /// The index counts from 0, but the swapped list holds goal numbers from 1. At index 1 the
    /// current goal is number 2, so a swapped 2 bars another swap and a swapped 1 does not. With
    /// progress "5 5 0" that goal has reached its target of 5, so it counts as completed (2)
    /// although the index has not moved on.
    /// </summary>
    [Theory]
    [InlineData(0, "0 0 0", "", 0, false, true)]
    [InlineData(1, "5 5 0", "", 2, false, false)]
    [InlineData(1, "5 0 0", "2", 1, false, false)]
    [InlineData(1, "5 0 0", "1", 1, false, true)]
    [InlineData(3, "5 5 5", "", 3, true, false)]
    [InlineData(-1, "0 0 0", "", 0, false, false)]
    public void Goals_are_done_one_after_the_other(
        int current, string progress, string swapped, int completed, bool isComplete, bool canSwap)
    {
        var set = Read(current, progress, swapped);
        Assert.Equal((completed, isComplete), (set.GetNumGoalsCompleted(), set.IsComplete()));
        Assert.Equal(canSwap, set.CanSwapCurrentGoal());
    }

    [Fact]
    public void A_goal_belongs_to_the_set_that_holds_it() =>
        Assert.All(Read(0, "0", "").goals, goal => Assert.Equal(DailyGoalSet.Type.Standard, goal.goalSetType));

    [Fact]
    public void An_answer_without_goals_gives_no_valid_set()
    {
        ExpectErrors("[Parse] ");
        var set = DailyGoalSet.ParseFrom(new DictParser(Rows.Object("{}"), "answer"), "goals", "cost");
        Assert.False(DailyGoalSet.IsValid(set));
    }

    private static DailyGoalSet Read(int current, string progress, string swapped)
    {
        var goals = progress.Split(' ').Select((done, i) =>
            $"{{'venueType':'cooking', 'type':'earnStars', 'refId':0, 'number':{i + 1}, 'progress':{done}, "
            + "'target':5, 'reward':{'id':1}, 'claimed':false}");
        // The space between the last two braces is needed: in a literal that opens with two dollar
        // signs, two closing braces in a row end a hole.
        var answer = Rows.Object($$"""
            {'goals':{'playerId':'p', 'currentGoalIndex':{{current}}, 'claimed':false,
                      'goalNumbersSwappedToday':[{{swapped}}], 'goals':[{{string.Join(',', goals)}}]} }
            """);
        return DailyGoalSet.ParseFrom(new DictParser(answer, "answer"), "goals", "nextSwapCost");
    }
}
