namespace Marrowick.Game;

/// <summary>Branches on the state of a quest, with one target per state and one for all others.</summary>
public sealed class QuestStatusLogicSwitchTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<QuestStatusLogicSwitchTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, QuestStatusLogicSwitchTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, "questRefId") is not { } id)
        {
            DebugUtils.LogError("Must define 'questRefId' for 'QuestStatusLogicSwitch' tutorial step!");
            return;
        }
        QuestManager.Instance.RefreshQuests(
            isRefreshed =>
            {
                if (!isRefreshed)
                    return;
                var way = FindWay(FindState(int.Parse(id)).ToString()) ?? FindWay("AnyOther");
                if (way is null)
                    Finish(entity, step);
                else
                    GoTo(way, entity, step);
            },
            false);

        string? FindWay(string state) =>
            StepParams.Text(step.stepParams, "onStatus_" + state) is { Length: > 0 } way ? way : null;
    }

    /// <summary>Quests that were completed before the game started are only known by their ids.</summary>
    private static QuestState FindState(int questId)
    {
        var quests = QuestManager.Instance;
        if (quests.IsQuestWithIdCompleted(questId))
            return QuestState.Complete;
        return quests.GetQuestById(questId) is { IsValid: true } quest ? quest.State : QuestState.Unknown;
    }
}
