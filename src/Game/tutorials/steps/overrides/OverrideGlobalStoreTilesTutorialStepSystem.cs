namespace Marrowick.Game;

/// <summary>A tile in the place of one of the store's own, until the tutorial ends.</summary>
public sealed class OverrideGlobalStoreTilesTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<OverrideGlobalStoreTilesTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, OverrideGlobalStoreTilesTutorialStepComponent step)
    {
        if (step.jsonStepParams is { } tile)
            step.storeTile = GlobalStoreTile.Parse(new DictParser(tile, typeof(GlobalStoreTile)));
        TutorialManager.Instance.OverrideGlobalStoreTiles(entity);
        // The entity stays: the store asks it.
        step.onFinished?.Invoke();
    }
}
