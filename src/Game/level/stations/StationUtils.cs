using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// What systems ask about stations and do with them. Whatever is missing gives nothing, −1, 0 or false.
/// This file finds the station that an entity or an object belongs to.
/// </summary>
public static partial class StationUtils
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    private static PlayerDataController PlayerData => PlayerDataController.Instance;

    private static GameContext Game => Contexts.sharedInstance.game;

    public static bool IsStation(GameEntity entity) =>
        entity.hasStationConfig || entity.hasCustomerStation || entity.hasDiscardStation;

    public static bool IsStationConfig(GameEntity entity) => entity.hasStationConfig;

    public static bool HasSupply(GameEntity entity) => entity.hasSupply;

    public static bool IsSupplyProcessingSlot(GameEntity entity) =>
        GameEntityTagUtils.HasTag(entity, GameEntityTag.StationSupplyProcessingSlot);

    public static bool CouldHoldASupply(GameEntity entity) =>
        IsSupplyProcessingSlot(entity) || ContainerUtils.HasSupplyContainer(entity);

    public static GameEntity? FindParentStation(GameEntity? entity) => FindParentStation(entity, Game);

    public static GameEntity? FindParentStation(GameEntity? entity, GameContext context) =>
        GameNodeUtils.FindInParents(entity, context, IsStation);

    /// <summary>An object that is no part of the tree of entities belongs to the table that it stands under.</summary>
    public static GameEntity? FindParentStation(SceneObject? gameObject)
    {
        if (gameObject == null)
            return null;
        if (FindAround(gameObject, FindParentStation, AComponentViewBase.SetupParents) is { } station)
            return station;
        var table = gameObject.FindAbove<CustomerStationComponentView>();
        return table == null ? null : table.Entity;
    }

    public static GameEntity? FindParentConfig(GameEntity? entity, GameContext context) =>
        GameNodeUtils.FindInParents(entity, context, IsStationConfig);

    public static GameEntity? FindParentConfig(SceneObject? gameObject, GameContext context) =>
        FindAround(gameObject, entity => FindParentConfig(entity, context), AComponentViewBase.SetupParents);

    public static GameEntity? FindConfig(GameEntity? entity, GameContext context) =>
        GameNodeUtils.FindFirst(entity, context, IsStationConfig);

    public static GameEntity? FindConfigInChildren(SceneObject? gameObject, GameContext context) =>
        FindAround(gameObject, entity => FindConfig(entity, context), AComponentViewBase.SetupRecursively);

    public static StationSpawnerComponent? FindStationSpawner(GameEntity? stationEntity) =>
        GameNodeUtils.FindFirst(stationEntity, Game, static entity => entity.hasStationSpawner)?.stationSpawner;

    public static GameEntity? FindCleaningRequestStation(GameEntity? stationEntity, GameContext context) =>
        GameNodeUtils.FindFirst(stationEntity, context, static entity =>
            GameEntityTagUtils.HasTag(entity, GameEntityTag.CleaningRequestStation));

    /// <summary>Places and templates say where a configuration belongs by one that is still empty.</summary>
    public static bool TryReplaceUndefinedStationConfigsInChildren(
        GameEntity stationRoot, StationConfigComponent replacementComponent, GameContext context)
    {
        var undefined = GameNodeUtils.FindAlloc(
            stationRoot, context, static entity => entity.hasStationConfig && entity.stationConfig.config is null);
        foreach (var entity in undefined)
        {
            entity.ReplaceStationConfig(
                replacementComponent.config, replacementComponent.level, replacementComponent.recipeOutput);
        }
        return undefined.Count > 0;
    }

    /// <summary>Null also while the configuration is still empty.</summary>
    public static Station? GetStation(GameEntity? stationEntity) =>
        stationEntity is { hasStationConfig: true } ? stationEntity.stationConfig.config : null;

    /// <summary>While a scene is set up, the views that make the answer may not have started yet.</summary>
    private static GameEntity? FindAround(
        SceneObject? gameObject, Func<GameEntity?, GameEntity?> find, Action<SceneObject> setUp)
    {
        if (gameObject == null)
            return null;
        var entity = GameEntityLink.LinkEntity(gameObject);
        if (find(entity) is { } found)
            return found;
        setUp(gameObject);
        return find(entity);
    }
}
