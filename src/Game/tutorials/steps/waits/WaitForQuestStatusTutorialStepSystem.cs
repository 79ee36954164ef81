namespace Marrowick.Game;

/// <summary>Waits until a quest starts or is completed. An earlier change does not count.</summary>
public sealed class WaitForQuestStatusTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<WaitForQuestStatusTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, WaitForQuestStatusTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, "questRefId") is not { } id
            || StepParams.Text(step.stepParams, "questStatusType") is not { } state)
            return;
        (step.questId, step.questState) = (int.Parse(id), Enum.Parse<QuestState>(state));
        TutorialManager.Instance.SetWaitForQuestStatusEntity(entity);
    }
}
