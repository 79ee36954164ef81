namespace Marrowick.Game;

/// <summary>Replaces a tile of the store until the tutorial ends.</summary>
public sealed class OverrideGlobalStoreTilesTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<OverrideGlobalStoreTilesTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, OverrideGlobalStoreTilesTutorialStepComponent step)
    {
        if (step.jsonStepParams is { } tile)
            step.storeTile = GlobalStoreTile.Parse(new DictParser(tile, typeof(GlobalStoreTile)));
        TutorialManager.Instance.OverrideGlobalStoreTiles(entity);
        // The entity stays because the store reads it.
        step.onFinished?.Invoke();
    }
}
