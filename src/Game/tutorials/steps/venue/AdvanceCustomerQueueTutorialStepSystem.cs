namespace Marrowick.Game;

/// <summary>The next party comes at once.</summary>
public sealed class AdvanceCustomerQueueTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<AdvanceCustomerQueueTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, AdvanceCustomerQueueTutorialStepComponent step)
    {
        Contexts.sharedInstance.game.CreateEntity().isForceCustomerSpawn = true;
        Finish(entity, step);
    }
}
