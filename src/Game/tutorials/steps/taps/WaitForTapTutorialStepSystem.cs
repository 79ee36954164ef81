namespace Marrowick.Game;

/// <summary>Waits for a tap on one of the named objects. A separate step has to allow the tap.</summary>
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
