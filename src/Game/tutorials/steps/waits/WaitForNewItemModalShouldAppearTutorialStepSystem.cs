/*
 * Finishes at once if the level start overlay is done, and otherwise keeps the entity and observes
 * NewItemModalShouldAppearEvent. The handler removes itself on the first event, so each wait
 * reacts once.
 */
namespace Marrowick.Game;

/// <summary>Waits until the banner at the start of a shift makes way.</summary>
public sealed class WaitForNewItemModalShouldAppearTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<WaitForNewItemModalShouldAppearTutorialStepComponent>(contexts)
{
    private TutorialEntity? m_CurrentStepEntity;

    protected override void Do(TutorialEntity entity, WaitForNewItemModalShouldAppearTutorialStepComponent step)
    {
        if (LevelStartOverlayContainer.DidFinish)
        {
            Finish(entity, step);
            return;
        }
        m_CurrentStepEntity = entity;
        AddObserver();
    }

    private void AddObserver() =>
        GameEventManager.AddObserver<NewItemModalShouldAppearEvent>(OnNewItemModalShouldAppearEvent);

    private void RemoveObserver() =>
        GameEventManager.RemoveObserver<NewItemModalShouldAppearEvent>(OnNewItemModalShouldAppearEvent);

    private void OnNewItemModalShouldAppearEvent(GameEvent gameEvent)
    {
        // The field and the observer are cleared before Finish, so a wait that starts during
        // Finish is not lost.
        var entity = m_CurrentStepEntity;
        m_CurrentStepEntity = null;
        RemoveObserver();
        // The entity may have been disabled or may have lost its component during the wait, and
        // then there is nothing to finish.
        if (entity is { isEnabled: true, hasWaitForNewItemModalShouldAppearTutorialStep: true })
            Finish(entity, entity.waitForNewItemModalShouldAppearTutorialStep);
    }
}
