/*
 * Shows a view object and all its descendants if the player's level of a supply equals the level
 * set on the activator, and hides them otherwise. The check runs when the activator component is
 * added, not when the level changes.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows parts of a venue according to the player's upgrade level of a supply.</summary>
public sealed class SupplyLevelActivatorSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.SupplyLevelActivator.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasSupplyLevelActivator && GameEntityLink.HasViewObject(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var activator = entity.supplyLevelActivator;
            // Ids from 1 up are used directly. With 0 or less, the first output of the parent
            // station decides.
            var supplyId = activator.supplyId >= 1
                ? activator.supplyId
                : StationUtils.GetFirstSupplyIdForStationOutput(
                    StationUtils.GetStation(StationUtils.FindParentStation(entity)));
            // The level must match exactly: an activator for level 2 is hidden at level 3.
            SetAllActive(entity.view.gameObject!,
                PlayerDataController.Instance.GetSupplyLevel(supplyId) == activator.activeAtSupplyLevel);
        }
    }

    private static void SetAllActive(SceneObject root, bool isActive)
    {
        foreach (var child in root.Children)
            SetAllActive(child, isActive);
        root.IsActive = isActive;
    }
}
