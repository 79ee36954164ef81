/*
 * Switches an entity's view object on or off by comparing a station's maximum capacity with the
 * range in its activator. This happens when the activator is added; a change of the station's
 * level does not trigger it.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows parts of a venue according to a station's capacity.</summary>
public sealed class StationCapacityActivatorSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.StationCapacityActivator.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasStationCapacityActivator && GameEntityLink.HasViewObject(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var activator = entity.stationCapacityActivator;
            // Ids below 1 select the level found from the entity itself instead of a station named
            // by its id.
            var level = activator.stationId < 1
                ? StationUtils.FindParentLevel(entity, m_Context)
                : StationUtils.GetCurrentStationLevel(
                    StaticConfigController.Instance.GetStationById(activator.stationId));
            // Both limits are inclusive: a range of 2 to 3 shows the object at capacity 3 and
            // hides it at 4. Without a level its visibility stays unchanged.
            if (level is not null)
                entity.view.gameObject!.IsActive = level.maxCapacity >= activator.activeAtCapacityMin
                    && level.maxCapacity <= activator.activeAtCapacityMax;
        }
    }
}
