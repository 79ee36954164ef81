using Marrowick.Game;

namespace Marrowick.Driver;

internal static class QuestStops
{
    /// <summary>With a place to build, and side quests.</summary>
    [Stop("ProgressModal", From = "Map", Player = "diner")]
    public static void ToLog(GameRun run) => run.Tap("Quests");

    [Stop("ProgressModal.Quests", From = "Map", Player = "diner")]
    public static void ToQuests(GameRun run)
    {
        ToLog(run);
        run.Tap("ProgressModal/Quests");
    }

    [Stop("QuestSkipModal", From = "ProgressModal.Quests")]
    public static void ToPrice(GameRun run) => run.Tap("QuestSlot/Skip");

    [Stop("SpendStarsModal", From = "Map", Player = "1-1-4")]
    public static void ToLamps(GameRun run)
    {
        run.Tap("Quests");
        run.Tap("quest_104_Large Action Button");
    }

    /// <summary>It goes by itself.</summary>
    [Stop("TaskCompleteModal", From = "Map", Player = "diner", IsMoment = true)]
    public static void ToPraise(GameRun run)
    {
        TaskCompleteModal.Show(QuestManager.Instance.GetQuestById(251), [], [], onFinishedShowing: null);
        run.AwaitScene("TaskCompleteModal");
        run.Wait(1);
    }

    [Stop("LTQuestIntroModal", From = "Map", Player = "diner")]
    public static void ToPicnic(GameRun run) =>
        LTQuestIntroModal.Show(modalOverride: null, QuestManager.Instance.LTQuestChainMgr.QuestChains.First(), onDone: null);
}
