/*
 * Creates a game entity flagged isForceCustomerSpawn as the request for a party, then finishes the
 * step without waiting for the arrival.
 */
namespace Marrowick.Game;

/// <summary>Makes the next party arrive at once.</summary>
public sealed class AdvanceCustomerQueueTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<AdvanceCustomerQueueTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, AdvanceCustomerQueueTutorialStepComponent step)
    {
        Contexts.sharedInstance.game.CreateEntity().isForceCustomerSpawn = true;
        Finish(entity, step);
    }
}
