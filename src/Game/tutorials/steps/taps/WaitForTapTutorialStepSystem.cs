namespace Marrowick.Game;

/// <summary>Goes on when one of them is tapped. It does not allow that by itself.</summary>
public sealed class WaitForTapTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<WaitForTapTutorialStepComponent>(contexts)
{
    public const string EntitiesParamKey = "entities";

    protected override void Do(TutorialEntity entity, WaitForTapTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, EntitiesParamKey) is not { } names)
        {
            DebugUtils.LogError(
                "WaitForTapTutorialStepSystem::DoTutorialStep() - Failed because there are no specified 'entities'");
            return;
        }
        foreach (var name in names.Split(','))
            TutorialManager.Instance.AddWaitForTap(name, entity);
    }
}
