/*
 * Looks up an object registered with TutorialManager and has the manager switch it or one of its
 * components. The step finishes only when the target, the flag and any requested component are
 * found.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Enables or disables a component until the tutorial ends.</summary>
public sealed class SetComponentEnabledStatusTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<SetComponentEnabledStatusTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, SetComponentEnabledStatusTutorialStepComponent step)
    {
        var target = TutorialManager.Instance.GetRegisteredObjectByName(StepParams.Text(step.stepParams, "gameObjectName"));
        if (target == null || StepParams.Flag(step.stepParams, "enabled") is not { } isEnabled)
            return;
        // Stays null if no "componentType" is given, and the manager then receives the target
        // alone.
        Component? component = null;
        if (StepParams.Text(step.stepParams, "componentType") is { } type)
        {
            // Compares the type's own name without its namespace, so the name of a base class does
            // not match.
            component = target.Components.FirstOrDefault(candidate => candidate.GetType().Name == type);
            if (component == null)
                return;
        }
        TutorialManager.Instance.SetComponentEnabledStatus(target, component, isEnabled);
        Finish(entity, step);
    }
}
