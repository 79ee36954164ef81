/*
 * Refreshes the quests, then tries to start the one given by "questRefId". The step finishes only
 * if the refresh succeeded, the quest can be started and the controller accepts it.
 */
namespace Marrowick.Game;

/// <summary>Starts a quest. Continues when its opening scene begins.</summary>
public sealed class StartQuestTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<StartQuestTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, StartQuestTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, "questRefId") is not { } id)
            return;
        QuestManager.Instance.RefreshQuests(
            isRefreshed =>
            {
                // Looked up inside the callback, so that the quest reflects the refresh.
                var quest = QuestManager.Instance.GetQuestById(int.Parse(id));
                if (isRefreshed && quest is { IsValid: true, IsStartable: true }
                    && QuestIntroOutroController.Instance.TryStartOrFinishQuest(quest, IsOfSameSet))
                    Finish(entity, step);

                // Validity is tested first because the comparison needs the quest's config.
                bool IsOfSameSet(Quest next, DateTime now) =>
                    next.IsValid && next.config!.IsInSameSpecialQuestSetAs(quest.config!);
            },
            false);
    }
}
