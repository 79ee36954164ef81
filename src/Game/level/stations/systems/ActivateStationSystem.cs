/*
 * Builds a station entity for each place in the venue whose location identifier is added. Furnish
 * looks up the station and its level for the selected chapter and level, has ActivateStation
 * create the entity, and attaches that to the place. ActivateStation also records the entity by
 * station id in static state, which outlives this system and is therefore initialized anew at the
 * start and at tear-down.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Places the level's stations in the venue.</summary>
public sealed class ActivateStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem, ITearDownSystem
{
    private readonly GameContext m_Context = contexts.game;

    public void Initialize() => ActiveStationUtils.Initialize();

    public void TearDown() => ActiveStationUtils.Initialize();

    /// <returns>Null for a level without a template.</returns>
    public static GameEntity? ActivateStation(
        StationLevel stationLevel, Station station, GameContext context, bool recipeOutputReplacesLevelSuffix)
    {
        if (stationLevel.prefab is not { } prefab)
            return null;
        var entity = context.CreateEntity();
        entity.AddStationConfig(station, stationLevel, StationUtils.GetSupplyForStationOutput(station));
        // Activating a station with the same id again replaces the earlier entry.
        ActiveStationUtils.ActiveStations[station.id] = entity;
        var name = recipeOutputReplacesLevelSuffix
            ? StationUtils.ReplaceLevelSuffixWithRecipeOutputLevel(station, prefab.name)
            : prefab.name;
        EntityAssetPoolerUtils.View(entity, new AssetPath(prefab.bundle, name), notInPool: true);
        // The new entity was given no quantity above, so this check has to follow the view, which
        // may bring the component along.
        if (entity.hasQuantity)
            entity.ReplaceQuantity(stationLevel.initialCapacity);
        return entity;
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.StationLocationIdentifier.Added());

    protected override bool Filter(GameEntity entity)
    {
        // A place without a view is accepted, while one whose view is inactive in the tree is
        // skipped.
        var view = GameEntityLink.GetLinkedGameObject(entity);
        return entity.hasStationLocationIdentifier && (view == null || view.IsActiveInTree);
    }

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var selection = LevelSelectionController.Instance;
        foreach (var place in entities)
            Furnish(place, selection.SelectedChapter, selection.SelectedLevel);
    }

    private void Furnish(GameEntity place, Chapter? chapter, Level? level)
    {
        var identifier = place.stationLocationIdentifier;
        if (StationUtils.GetStationByPrefix(identifier, chapter, level) is not { } station)
        {
            // Only a place for which no station is found can lose its collider. If the station is
            // found but has no level for this selection, the method returns further down and
            // leaves the collider as it is.
            if (identifier.disableTappableColliderIfNotInUse && place.hasTappable && place.tappable.collider != null)
                place.tappable.collider.IsEnabled = false;
            return;
        }
        if (StationUtils.GetCurrentStationLevelInChapterAndLevel(station, chapter, level) is not { } stationLevel)
            return;
        var entity = ActivateStation(stationLevel, station, m_Context, identifier.recipeOutputReplacesLevelSuffix);
        if (entity is null)
            return;
        EntityGameObjectUtils.AddChild(place, entity, m_Context, isResetPosition: true);
        // The config exists only after activation, so the children of the place cannot receive it
        // earlier.
        StationUtils.TryReplaceUndefinedStationConfigsInChildren(place, entity.stationConfig, m_Context);
        if (place.hasQuantity)
            place.ReplaceQuantity(stationLevel.initialCapacity);
    }
}
