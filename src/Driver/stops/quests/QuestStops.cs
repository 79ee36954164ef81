/*
 * Reaches the quest window, its tabs and the windows that go with a quest, from its introduction
 * to its completion. ToQuests and ToEvents go through ToLog and then pick a tab. Others take their
 * quest from QuestManager and show its window from code; ToNews and ToPicnic first wait until the
 * quest data is in the state they need.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class QuestStops
{
    /// <summary>Opens the quest window, which lists a place to build and side quests.</summary>
    [Stop("ProgressModal", From = "Map", Player = "diner")]
    public static void ToLog(GameRun run) => run.Tap("Quests");

    [Stop("ProgressModal.Quests", From = "Map", Player = "diner")]
    public static void ToQuests(GameRun run)
    {
        ToLog(run);
        run.Tap("ProgressModal/Quests");
    }

    [Stop("ProgressModal.Events", From = "Map", Player = "diner")]
    public static void ToEvents(GameRun run)
    {
        ToLog(run);
        run.Tap("ProgressModal/Events");
    }

    /// <summary>After winning a shift for the picnic.</summary>
    [Stop("ProgressToaster", From = "Map", Player = "diner", ChangesPlayer = true, IsMoment = true,
        Back = "GenericConfirmation")]
    public static void ToNews(GameRun run)
    {
        const int shifts = 901;
        QuestManager.Instance.StartQuest(shifts);
        // The quest has to be in state Started before the level begins, so that the win counts for
        // it and the banner appears.
        run.Until(() => QuestManager.Instance.GetQuestById(shifts).State == QuestState.Started, what: "the picnic");
        run.StartLevel(1);
        run.FinishLevel();
        run.Await("Progress Toaster Canvas/Banner");
        run.Wait(1.5);
    }

    /// <summary>Shows the quest with the longest name.</summary>
    [Stop("QuestSkipModal", From = "ProgressModal.Quests")]
    public static void ToPrice(GameRun run) => QuestSkipModal.Show(QuestManager.Instance.Quests
        .Where(static quest => QuestSkipModal.GetSkipCostInGems(quest.status) > 0)
        .MaxBy(static quest => quest.GetLocalizedName().Length));

    [Stop("SpendStarsModal", From = "Map", Player = "1-1-4")]
    public static void ToLamps(GameRun run)
    {
        run.Tap("Quests");
        // The quest's number is part of the button's name, so the player must have quest 104 in
        // the list.
        run.Tap("quest_104_Large Action Button");
    }

    /// <summary>Closes by itself.</summary>
    [Stop("TaskCompleteModal", From = "Map", Player = "diner", IsMoment = true)]
    public static void ToPraise(GameRun run)
    {
        // The window is shown from code for a quest looked up by its id, so nothing has to be
        // completed first.
        TaskCompleteModal.Show(QuestManager.Instance.GetQuestById(251), [], [], onFinishedShowing: null);
        run.AwaitScene("TaskCompleteModal");
        run.Wait(1);
    }

    [Stop("LTQuestIntroModal", From = "Map", Player = "diner")]
    public static void ToPicnic(GameRun run)
    {
        var chains = QuestManager.Instance.LTQuestChainMgr;
        // First throws on an empty sequence, so the wait for a chain has to come before it.
        run.Until(() => chains.QuestChains.Any(), what: "the picnic");
        LTQuestIntroModal.Show(modalOverride: null, chains.QuestChains.First(), onDone: null);
    }
}
