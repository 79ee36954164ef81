namespace Marrowick.Game;

/// <summary>Until such a dish exists, perhaps at once.</summary>
public sealed class StartWaitForSupplyTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<WaitForSupplyTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, WaitForSupplyTutorialStepComponent step)
    {
        foreach (var supply in SupplyUtils.GetSupplyGroup(Contexts.sharedInstance.game).GetEntities())
        {
            if (supply.supply.config?.id != step.requiredSupplyId)
                continue;
            FinishWaitForSupplySystem.FinishStep(entity);
            return;
        }
    }
}
