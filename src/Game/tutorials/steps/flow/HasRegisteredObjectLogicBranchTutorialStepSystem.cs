/*
 * Looks up the comma-separated names in TutorialManager's registry and takes onTrue if each one is
 * found, or onFalse at the first that is not.
 */
namespace Marrowick.Game;

/// <summary>Branches on whether all named targets exist.</summary>
public sealed class HasRegisteredObjectLogicBranchTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<HasRegisteredObjectLogicBranchTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, HasRegisteredObjectLogicBranchTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, "objects") is not { } names)
            return;
        var mustBeActive = StepParams.Flag(step.stepParams, "needsToBeActive") == true;
        Branch(entity, step, names.Split(',').All(name =>
        {
            var found = TutorialManager.Instance.GetRegisteredObjectByName(name);
            // Without needsToBeActive, an object that exists but is inactive counts as found. The
            // null test has to come first, as IsActiveInTree is read from the object.
            return found != null && (!mustBeActive || found.IsActiveInTree);
        }));
    }
}
