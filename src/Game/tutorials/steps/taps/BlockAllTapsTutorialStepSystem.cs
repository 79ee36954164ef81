/*
 * Blocks all taps through TutorialManager and finishes at once, leaving the block in place.
 */
namespace Marrowick.Game;

public sealed class BlockAllTapsTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<BlockAllTapsTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, BlockAllTapsTutorialStepComponent step)
    {
        TutorialManager.Instance.BlockAllTaps();
        Finish(entity, step);
    }
}
