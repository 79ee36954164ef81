/*
 * Asks QuestManager for a refresh and branches in its callback, so the step stays open after Do
 * returns. It takes onTrue if the quest is valid and in the state named by questStatusType.
 */
namespace Marrowick.Game;

/// <summary>Branches on the state of a quest after asking the server for it.</summary>
public sealed class QuestStatusLogicBranchTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<QuestStatusLogicBranchTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, QuestStatusLogicBranchTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, "questRefId") is not { } id
            || StepParams.Text(step.stepParams, "questStatusType") is not { } state)
            return;
        QuestManager.Instance.RefreshQuests(
            isRefreshed =>
            {
                if (isRefreshed)
                {
                    var quest = QuestManager.Instance.GetQuestById(int.Parse(id));
                    // An invalid quest goes to onFalse before the state is parsed. The name must
                    // match a QuestState member in upper and lower case too.
                    Branch(entity, step, quest.IsValid && quest.State == Enum.Parse<QuestState>(state));
                }
            },
            false);
    }
}
