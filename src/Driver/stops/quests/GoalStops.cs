using System.Numerics;

namespace Marrowick.Driver;

internal static class GoalStops
{
    /// <summary>Daily goals are last in the list.</summary>
    [Stop("ProgressModal.Goals", From = "Map", Player = "1-2-6")]
    public static void ToGoals(GameRun run)
    {
        run.Tap("Quests");
        run.Tap("ProgressModal/Quests");
        run.Wait(1);
        var middle = new Vector2(run.Host.Display.Size.Width * 0.62f, run.Host.Display.Size.Height * 0.35f);
        run.Drag(middle, middle with { Y = run.Host.Display.Size.Height * 0.95f });
        run.Await("DailyGoalsSlot");
        run.Wait(1);
    }

    [Stop("DailyGoalSwapModal", From = "ProgressModal.Goals")]
    public static void ToSwap(GameRun run) => run.Tap("DailyGoalsSlot/icon-swap");
}
