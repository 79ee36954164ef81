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
                var quest = QuestManager.Instance.GetQuestById(int.Parse(id));
                var way = FindWay(quest.IsValid ? quest.State.ToString() : nameof(QuestState.Unknown))
                    ?? FindWay("AnyOther");
                if (way is null)
                    Finish(entity, step);
                else
                    GoTo(way, entity, step);
            },
            false);

        string? FindWay(string state) =>
            StepParams.Text(step.stepParams, "onStatus_" + state) is { Length: > 0 } way ? way : null;
    }
}
