/*
 * Lets a quest that requires another one act as that other quest. FindGoal looks up the required
 * quest; while the player has it, the link, button text, cost, update check and refresh go to its
 * own controller, with the goal passed in place of the outer quest. Otherwise fallbacks apply, and
 * only the name and time text still use the goal.
 */
namespace Marrowick.Game;

/// <summary>
/// Controller for quests that require another quest. Uses the controller of that quest while the player has it.
/// </summary>
public sealed class QuestController_CompleteQuest : AQuestController
{
    /// <summary>
    /// Without the goal, only quests that are not limited in time offer a link, which leads to a
    /// level with stars to earn.
    /// </summary>
    public override bool HasDeepLink(Quest quest) =>
        FindGoal(quest, out var goal) ? Of(goal).HasDeepLink(goal) : !quest.IsLimitedTime;

    public override ItemQuantity[]? PerformDeepLink(Quest quest)
    {
        if (FindGoal(quest, out var goal))
            return Of(goal).PerformDeepLink(goal);
        QuestControllerUtils.GotoBestLevelToEarnStarsIn();
        return null;
    }

    public override string GetDeepLinkText(Quest quest) =>
        FindGoal(quest, out var goal) ? Of(goal).GetDeepLinkText(goal) : base.GetDeepLinkText(quest);

    public override string GetQuestDynamicStr1(Quest quest)
    {
        // The result is ignored on purpose: the name comes from the config, whether or not the
        // player has the quest.
        FindGoal(quest, out var goal);
        return goal.GetLocalizedName();
    }

    public override string GetTimeLeftText(Quest quest, DateTime now)
    {
        var own = base.GetTimeLeftText(quest, now);
        FindGoal(quest, out var goal);
        // The outer quest's own time limit wins; the goal's is used only when that text is empty.
        return own != "" ? own : Of(goal).GetTimeLeftText(goal, now);
    }

    public override bool ShouldShowCTANotification(Quest quest, DateTime now) => false;

    public override bool RequiresUpdateFromServer(Quest quest) =>
        FindGoal(quest, out var goal) && Of(goal).RequiresUpdateFromServer(goal);

    public override void OnDisplayRefreshed(Quest quest)
    {
        if (FindGoal(quest, out var goal))
            Of(goal).OnDisplayRefreshed(goal);
    }

    public override ItemQuantity[]? GetCostToComplete(Quest quest) =>
        FindGoal(quest, out var goal) ? Of(goal).GetCostToComplete(goal) : null;

    private static IQuestController Of(Quest goal) => QuestControllers.GetForQuest(goal);

    /// <returns>Whether the player has it.</returns>
    private static bool FindGoal(Quest quest, out Quest goal)
    {
        // An invalid quest or another quest type looks up -1 in place of a quest id.
        var id = quest is { IsValid: true, type: QuestType.CompleteSpecificQuestX } ? quest.config!.vars.x : -1;
        if (QuestManager.Instance.GetQuestById(id, out goal))
            return true;
        // Built from the config alone, without a status, so that goal is set even when the method
        // returns false.
        goal = new Quest(StaticConfigController.Instance.GetQuestConfigById(id), null);
        return false;
    }
}
