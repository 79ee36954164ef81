/*
 * Finishes the step at once if a supply with the required id is already there. Otherwise the
 * component stays on the entity, and FinishWaitForSupplySystem reacts when such a supply is added.
 */
namespace Marrowick.Game;

/// <summary>Waits until a dish exists, which may be the case already.</summary>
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
