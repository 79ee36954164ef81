/*
 * Blocks all taps, then exempts the objects listed in "entities" and finishes at once.
 */
namespace Marrowick.Game;

/// <summary>Restricts taps to the named objects from now on.</summary>
public sealed class WhitelistTapTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<TapWhiteListTutorialStepComponent>(contexts)
{
    public const string EntitiesParamKey = "entities";

    protected override void Do(TutorialEntity entity, TapWhiteListTutorialStepComponent step)
    {
        // Checked before blocking, so a step without names leaves taps as they were.
        if (StepParams.Text(step.stepParams, EntitiesParamKey) is not { } names)
        {
            DebugUtils.LogError(
                "WhitelistTapTutorialStepSystem::DoTutorialStep() - Failed because there are no specified 'entities'");
            return;
        }
        var tutorials = TutorialManager.Instance;
        tutorials.BlockAllTaps();
        // Names are not trimmed: "A, B" registers "A" and " B".
        foreach (var name in names.Split(','))
            tutorials.AddWhiteListTapObjectName(name);
        Finish(entity, step);
    }
}
