namespace Marrowick.Server;

/// <summary>The goals of a day as the game knows them.</summary>
/// <param name="Expires">Unix milliseconds.</param>
internal sealed record GoalSetAnswer(
    string VenueType,
    string PlayerId,
    GoalAnswer[] Goals,
    int CurrentGoalIndex,
    long Expires,
    RewardAnswer? Reward,
    bool Claimed,
    List<int> GoalNumbersSwappedToday,
    bool CanSwapGoal)
{
    public static GoalSetAnswer Read(Turn turn, GoalState.GoalSet set)
    {
        // It says all that there is to say.
        turn.State<GoalState>().News.ExceptWith(set.Goals);
        return new GoalSetAnswer(
            set.Sort,
            turn.PlayerId,
            [.. set.Goals.Select(goal => GoalAnswer.Read(turn, set.Sort, goal))],
            set.CurrentIndex,
            set.Run.End,
            Rewards.Describe(turn, set.RewardId),
            set.IsClaimed,
            set.Swapped,
            DailyGoals.CanSwap(turn, set));
    }
}
