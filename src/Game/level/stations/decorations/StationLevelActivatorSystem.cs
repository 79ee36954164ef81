/*
 * Switches an entity's view object on or off when its activator is added. The station is found by
 * its id, and its level is taken for the chapter and level chosen in LevelSelectionController, not
 * from the entity's parents.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows what the cook works with according to the player's upgrade level of his stations.</summary>
public sealed class StationLevelActivatorSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>
    /// As activeAtStationLevel, shows the object from Station.FIRST_LEVEL upwards instead of at one
    /// exact level.
    /// </summary>
    public const int EveryLevel = -1;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.StationLevelActivator.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasStationLevelActivator && GameEntityLink.HasViewObject(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var selection = LevelSelectionController.Instance;
        foreach (var entity in entities)
        {
            var activator = entity.stationLevelActivator;
            var level = StaticConfigController.Instance.GetStationById(activator.stationId) is { } station
                ? StationUtils.GetCurrentStationLevelInChapterAndLevel(
                    station, selection.SelectedChapter, selection.SelectedLevel)
                : null;
            // A missing station or level makes either comparison false and hides the object. With
            // activeAtStationLevel 2, the object shows at level 2 but not at 3.
            entity.view.gameObject!.IsActive = activator.activeAtStationLevel == EveryLevel
                ? level?.level >= Station.FIRST_LEVEL
                : level?.level == activator.activeAtStationLevel;
        }
    }
}
