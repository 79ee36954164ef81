using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>One whose steps carry that component.</summary>
public abstract class TutorialStepSystem<TStep>(Contexts contexts) : TutorialStepSystem(contexts)
    where TStep : TutorialStepComponent
{
    private static readonly int s_Index = TutorialSteps.IndexOf(typeof(TStep));

    protected sealed override Collector<TutorialEntity> GetTrigger(Context<TutorialEntity> context) =>
        new(context, Matcher<TutorialEntity>.AllOf(s_Index).Added());

    protected sealed override void DoTutorialStep(TutorialEntity entity)
    {
        if (!entity.isEnabled || !entity.HasComponent(s_Index))
            return;
        var step = (TStep)entity.GetComponent(s_Index);
        HandleGenericStepParams(step.stepParams);
        Do(entity, step);
    }

    /// <summary>Ends with <see cref="Finish"/>, at once or later.</summary>
    protected abstract void Do(TutorialEntity entity, TStep step);

    /// <summary>The next step begins. May come late, when the entity is gone.</summary>
    protected static void Finish(TutorialEntity entity, TStep step)
    {
        step.onFinished?.Invoke();
        if (entity.isEnabled)
            entity.Destroy();
    }
}
