/*
 * Advances two kinds of timed steps whenever the input context receives a new delta time. Waiting
 * steps only count up to their total, while lerp steps also pay out points in proportion to the
 * time passed. Both keep their progress in the component itself and end through Finish, which
 * invokes onFinished and destroys the entity. The two groups find the steps, so this system needs
 * no call when one starts.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Updates steps that take time. They pause with the level.</summary>
public sealed class TutorialStepUpdateSystem(Contexts contexts) : ObservableReactiveSystem<InputEntity>(contexts.input)
{
    private readonly Group<TutorialEntity> m_WaitForTimeTutorialStepGroup =
        contexts.tutorial.GetGroup(TutorialMatcher.WaitForTimeTutorialStep);

    private readonly Group<TutorialEntity> m_LerpFrenzyPointsToValueGroup =
        contexts.tutorial.GetGroup(TutorialMatcher.LerpFrenzyPointsTutorialStep);

    protected override Collector<InputEntity> GetTrigger(Context<InputEntity> context) =>
        new(context, InputMatcher.DeltaTime.Added());

    /// <summary>
    /// Drops paused, zero and negative times, so the counters below only ever grow.
    /// </summary>
    protected override bool Filter(InputEntity deltaTimeEntity) =>
        deltaTimeEntity is { isPaused: false, hasDeltaTime: true, deltaTime.value: > 0 };

    protected override void Execute(List<InputEntity> entities)
    {
        base.Execute(entities);
        // Both arrays are fetched before the loops, because a step that finishes leaves its group
        // while they run.
        TutorialEntity[] waiting = m_WaitForTimeTutorialStepGroup.GetEntities();
        TutorialEntity[] filling = m_LerpFrenzyPointsToValueGroup.GetEntities();
        foreach (var entity in entities)
        {
            foreach (var step in waiting)
                UpdateWaitForTimeEntity(entity.deltaTime.value, step);
            foreach (var step in filling)
                UpdateLerpPointsEntity(entity.deltaTime.value, step);
        }
    }

    private static void UpdateWaitForTimeEntity(float deltaTime, TutorialEntity waitEntity)
    {
        // Needed on each call: if two delta times arrive together, the first may finish the step
        // and destroy its entity, which is still in the array for the second.
        if (waitEntity is not { isEnabled: true, hasWaitForTimeTutorialStep: true })
            return;
        var step = waitEntity.waitForTimeTutorialStep;
        // A total of zero or less is left alone: this system neither counts nor finishes such a
        // step.
        if (step.totalWaitTime <= 0)
            return;
        step.currentWaitTime += deltaTime;
        if (step.currentWaitTime >= step.totalWaitTime)
            Finish(waitEntity, step);
    }

    private static void Finish(TutorialEntity entity, TutorialStepComponent step)
    {
        // The callback comes first and may destroy the entity itself, hence the check before
        // destroying it.
        step.onFinished?.Invoke();
        if (entity.isEnabled)
            entity.Destroy();
    }

    /// <summary>Adds the next part of the points. The last part is the exact rest.</summary>
    private void UpdateLerpPointsEntity(float deltaTime, TutorialEntity lerpEntity)
    {
        if (lerpEntity is not { isEnabled: true, hasLerpFrenzyPointsTutorialStep: true })
            return;
        var step = lerpEntity.lerpFrenzyPointsTutorialStep;
        // Also keeps the division below from dividing by zero.
        if (step.totalTimeToLerpPoints <= 0)
            return;
        step.currentTime += deltaTime;
        if (step.currentTime >= step.totalTimeToLerpPoints)
        {
            // Pays the difference instead of another share, so a long last frame cannot overshoot.
            // With 100 points over 1 second and frames of 0.4 seconds, the payments are 40, 40 and
            // then 20, where a third share would have made 120.
            AddPoints(step.totalPointsToAdd - step.currentPoints);
            Finish(lerpEntity, step);
            return;
        }
        var part = deltaTime / step.totalTimeToLerpPoints * step.totalPointsToAdd;
        // The cap stops rounding from lifting the sum above the total, which would make the final
        // rest negative.
        step.currentPoints = Math.Min(step.currentPoints + part, step.totalPointsToAdd);
        AddPoints(part);

        // Each payment is a new game entity that carries the amount of that frame, not the running
        // sum.
        void AddPoints(float amount) => contexts.game.CreateEntity().AddBriskoPointsIncreased(amount);
    }
}
