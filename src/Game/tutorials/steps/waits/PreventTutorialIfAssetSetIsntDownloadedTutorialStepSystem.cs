/*
 * Lets the tutorial go on only if the asset set named in "assetSetName" is loaded. For a set that
 * is not loaded, the step stays unfinished and its onPreventStepFinished callback runs instead.
 */
namespace Marrowick.Game;

public sealed class PreventTutorialIfAssetSetIsntDownloadedTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<PreventTutorialIfAssetSetIsntDownloadedTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, PreventTutorialIfAssetSetIsntDownloadedTutorialStepComponent step)
    {
        var set = StepParams.Text(step.stepParams, "assetSetName") is { } name
            ? AssetRequirementSet.GetInstance(name)
            : null;
        if (set == null)
            return;
        if (set.IsLoaded())
            Finish(entity, step);
        else
            InvokeUtils.ProtectedInvoke(step.onPreventStepFinished);
    }
}
