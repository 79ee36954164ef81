namespace Marrowick.Driver;

internal static class QuestStops
{
    /// <summary>With a place to build, and side quests.</summary>
    [Stop("ProgressModal", From = "Map", Player = "diner")]
    public static void ToLog(GameRun run) => run.Tap("Quests");
}
