using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// General helpers for stations. Missing objects give null, −1, 0 or false. This file finds the station of an entity or
/// object.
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

    /// <summary>
    /// Finds the station of an object. Objects outside the entity tree belong to the table above them in the scene.
    /// </summary>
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

    /// <summary>
    /// Fills the empty station configurations below the root, which locations and templates use as placeholders.
    /// </summary>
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

    /// <summary>Returns null also while the configuration is empty.</summary>
    public static Station? GetStation(GameEntity? stationEntity) =>
        stationEntity is { hasStationConfig: true } ? stationEntity.stationConfig.config : null;

    /// <summary>
    /// Searches again after setting up the object's views, which may not have started during scene setup.
    /// </summary>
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
