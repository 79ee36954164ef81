using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Base of systems for steps with a given component.</summary>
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
        BeforeGenericStepParams(step);
        HandleGenericStepParams(step.stepParams);
        Do(entity, step);
    }

    protected virtual void BeforeGenericStepParams(TStep step) { }

    /// <summary>Runs the step. Must call <see cref="Finish"/> at once or later.</summary>
    protected abstract void Do(TutorialEntity entity, TStep step);

    /// <summary>Finishes the step and continues with the named one.</summary>
    protected static void GoTo(string stepId, TutorialEntity entity, TStep step)
    {
        TutorialManager.Instance.ActiveTutorial?.AdvanceImmediatelyBeforeTutorialStep(stepId);
        Finish(entity, step);
    }

    /// <summary>
    /// Finishes the step and continues with one of two others. The content build rejects files that lack either.
    /// </summary>
    protected static void Branch(TutorialEntity entity, TStep step, bool isTrue)
    {
        if (StepParams.Text(step.stepParams, isTrue ? "onTrue" : "onFalse") is { } stepId)
            GoTo(stepId, entity, step);
    }

    /// <summary>Starts the next step. May be called after the entity has been destroyed.</summary>
    protected static void Finish(TutorialEntity entity, TStep step)
    {
        step.onFinished?.Invoke();
        if (entity.isEnabled)
            entity.Destroy();
    }
}
