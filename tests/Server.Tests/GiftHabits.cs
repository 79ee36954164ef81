/*
 * Collects daily gifts the way a diligent player would, each habit working on the turn it is given
 * and mostly looking at the state first, so that it makes only calls which fit the day.
 */
namespace Marrowick.Server.Tests;

internal static class GiftHabits
{
    /// <summary>Reaches all three goals.</summary>
    [Habit]
    public static void ReachGoals(Turn turn)
    {
        // The numbers are copied first, because the calls in the loop change the goals.
        foreach (var number in DailyGoals.Open(turn)!.Goals.Select(goal => goal.Number).ToArray())
        {
            // Half of the largest int is more than enough for a goal and can still be added to
            // earlier progress without overflow.
            GoalCalls.Advance(turn, new(DailyGoals.Standard, number, int.MaxValue / 2));
            GoalCalls.Collect(turn, new(DailyGoals.Standard, number));
        }
        // Goal 0 stands for the reward of the whole set, which is refused until the three are
        // collected.
        GoalCalls.Collect(turn, new(DailyGoals.Standard, Goal: 0));
    }

    [Habit]
    public static void MeetTheVan(Turn turn)
    {
        var delivery = Deliveries.Update(turn).CurrentDeliveryState!;
        if (delivery.CurrentDay < delivery.DayCount)
            Deliveries.Pick(turn, new(delivery.CurrentDay, delivery.DaysClaimed.Count));
        else if (delivery.CurrentDay == delivery.DayCount)
            Deliveries.Collect(turn, new(CollectAll: false, Late: false));
        else
            Deliveries.SendAway(turn);
    }

    [Habit]
    public static void TakeFromBoard(Turn turn)
    {
        if (MilestoneTrack.Show(turn).BriskoDelightClient is not { } board
            || board.ExpiresAt <= turn.Now)
            return;
        for (var i = 0; i < board.MilestoneCompleted; i++)
            MilestoneTrack.Claim(turn, new(i));
        // The index after the last dish is the final treat: with five dishes, 0 to 4 are claimed
        // above and 5 here.
        if (board.MilestoneCompleted == board.CollectedRewards.Length)
            MilestoneTrack.Claim(turn, new(board.CollectedRewards.Length));
    }

    [Habit]
    public static void OpenLetters(Turn turn)
    {
        foreach (var letter in InboxCalls.Show(turn).Messages.Where(letter => letter.Items.Length > 0 && letter.Id != "clip"))
            InboxCalls.Collect(turn, new(letter.Id));
    }

    /// <summary>Uses the biscuits of three shifts.</summary>
    [Habit]
    public static void DigForTreasure(Turn turn)
    {
        for (var shift = 0; shift < 3; shift++)
        {
            turn.Grant([new ItemQuantity("currency", TreasureDigs.Biscuits, 5)]);
            if (TreasureDigs.Describe(turn) is { IsReadyToClaim: true })
                TreasureDigs.Dig(turn);
        }
    }
}
