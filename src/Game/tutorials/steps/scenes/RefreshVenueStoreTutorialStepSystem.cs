/*
 * Posts a rebuild of the venue's store for one cell or for all of them, then finishes at once.
 */
namespace Marrowick.Game;

/// <summary>Refreshes one or all recommended items of the venue's store.</summary>
public sealed class RefreshVenueStoreTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<RefreshVenueStoreTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, RefreshVenueStoreTutorialStepComponent step)
    {
        // Stands for all cells and remains if no cell is given.
        var cell = -1;
        foreach (var (name, value) in step.stepParams ?? [])
        {
            // A value that is not a number selects cell 0, not all cells. The last matching
            // parameter wins.
            if (name.StartsWith("cellIndex", StringComparison.OrdinalIgnoreCase))
                cell = int.TryParse(value, out var given) ? given : 0;
        }
        RebuildVenueStoreEvent.Post(cell);
        Finish(entity, step);
    }
}
