/*
 * Opens the quest window on its quests tab, waits for a daily goal to appear, and from there opens
 * the window for swapping a goal.
 */
namespace Marrowick.Driver;

internal static class GoalStops
{
    [Stop("ProgressModal.Goals", From = "Map", Player = "1-2-6")]
    public static void ToGoals(GameRun run)
    {
        run.Tap("Quests");
        run.Tap("ProgressModal/Quests");
        run.Await("DailyGoalsSlot");
        run.Wait(1);
    }

    [Stop("DailyGoalSwapModal", From = "ProgressModal.Goals")]
    public static void ToSwap(GameRun run) => run.Tap("DailyGoalsSlot/icon-swap");
}
