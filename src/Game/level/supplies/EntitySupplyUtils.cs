/*
 * Creates supply entities under a scene node or in a container, and later changes, counts up or
 * removes them. The spawn methods all end in the SpawnInNode overload that takes a Supply; those
 * that take an id look it up in the config first, and the container variants also register the new
 * entity as occupant. GetSupplyIds and SetSupplies form a pair: ids read from one list of entities
 * can be written to another, with special values for removing and for leaving alone.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Creates and changes supply entities.</summary>
public static class EntitySupplyUtils
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <param name="asset">Template of the supply.</param>
    public static GameEntity SpawnInNode(GameEntity node, Supply supply, GameContext context, AssetPath asset)
    {
        // The stack and label checks below look for components that are not added explicitly here,
        // so they have to come after the view and the parent are set.
        var entity = context.CreateEntity();
        entity.AddSupply(supply);
        entity.AddQuantity(1);
        EntityAssetPoolerUtils.View(entity, asset);
        EntityGameObjectUtils.AddChild(node, entity, context, isResetPosition: false);
        // Starts at the node rather than the new entity, so renderers of anything else below the
        // node are switched on too.
        EnableRenderersInChildren(node, true);
        // Matches the quantity of 1 given above. The prefix and the animation object keep their
        // values.
        if (entity.hasSupplyStackable)
            (entity.supplyStackable.amount, entity.supplyStackable.isStatic) = (1, false);
        if (entity.hasStationLabel && SupplyUtils.GetBindStationBySupplyId(context, supply.id) is { } station)
            MarkAsBound(entity, station, context);
        return entity;
    }

    /// <summary>
    /// An id without a config entry gives null, and no entity is created.
    /// </summary>
    public static GameEntity? SpawnInNode(GameEntity node, int supplyId, GameContext context, AssetPath asset) =>
        Config.GetSupplyById(supplyId) is { } supply ? SpawnInNode(node, supply, context, asset) : null;

    public static GameEntity SpawnInContainer(GameEntity container, Supply supply, GameContext context, AssetPath asset)
    {
        var entity = SpawnInNode(container, supply, context, asset);
        // ContainerUtils tells empty from occupied by the occupant id, so being a child of the
        // container is not enough.
        ContainerUtils.SetOccupant(container, entity);
        return entity;
    }

    public static GameEntity? SpawnInContainer(
        GameEntity container, int supplyId, GameContext context, AssetPath asset) =>
        Config.GetSupplyById(supplyId) is { } supply ? SpawnInContainer(container, supply, context, asset) : null;

    /// <summary>Adds one unit to the container's content.</summary>
    public static GameEntity? SpawnInContainerExisting(GameEntity container, GameContext context)
    {
        if (context.GetEntityWithId(container.container.occupantId) is not { } stack)
            return null;
        // The quantity is raised first because the stack's amount is copied from it: with 2 units,
        // both become 3.
        stack.ReplaceQuantity(SupplyUtils.GetUnits(stack) + 1);
        if (stack.hasSupplyStackable)
            SupplyStackerUtils.SetAmount(stack, stack.quantity.amount, stack.supplyStackable.isStatic);
        return stack;
    }

    public static void AddSupply(GameEntity supplyEntity, int supplyConfigId) =>
        supplyEntity.AddSupply(Config.GetSupplyById(supplyConfigId));

    /// <summary>Creates child entities without a view.</summary>
    public static void CreateSupplyChildren(
        GameEntity parentEntity, IEnumerable<int> supplyConfigIds, GameContext context)
    {
        // An id that occurs twice gives two children.
        foreach (var id in supplyConfigIds)
        {
            var child = context.CreateEntity();
            AddSupply(child, id);
            GameNodeUtils.Add(parentEntity, child, context);
        }
    }

    public static void EnableRenderersInChildren(GameEntity root, bool enabled)
    {
        var view = GameEntityLink.GetLinkedGameObject(root);
        if (view == null)
            return;
        foreach (var renderer in view.FindAllBelow<SpriteRenderer>())
            renderer.IsEnabled = enabled;
    }

    /// <returns><see cref="SupplyUtils.kNotASupply"/> for anything else.</returns>
    public static int GetSupplyId(GameEntity? entity) => SupplyUtils.GetConfig(entity)?.id ?? SupplyUtils.kNotASupply;

    /// <summary>
    /// Keeps order and length, with an entry for null entities too, so the result can be passed to
    /// SetSupplies by index.
    /// </summary>
    public static int[] GetSupplyIds(IEnumerable<GameEntity?> entities) => [.. entities.Select(GetSupplyId)];

    /// <summary>
    /// Sets the supply by an id from <see cref="GetSupplyId"/>. <see cref="SupplyUtils.kNone"/> removes the entity.
    /// </summary>
    public static void SetSupply(GameEntity? entity, int supplyId, Func<int, Supply?>? getSupply, GameContext context)
    {
        if (supplyId == SupplyUtils.kNone)
        {
            Remove(entity);
        }
        else if (supplyId != SupplyUtils.kNotASupply)
        {
            entity ??= context.CreateEntity();
            // Without getSupply, an entity keeps the supply it has; only kNone still has an
            // effect.
            if (getSupply is not null)
                entity.ReplaceSupply(getSupply(supplyId));
        }
    }

    public static void SetSupplies(
        IReadOnlyList<GameEntity?> entities, IReadOnlyList<int> supplyIds, Func<int, Supply?>? getSupply,
        GameContext context)
    {
        // Entities and ids are paired by index, so there must be at least as many ids as entities;
        // surplus ids are ignored.
        for (var i = 0; i < entities.Count; i++)
            SetSupply(entities[i], supplyIds[i], getSupply, context);
    }

    private static void Remove(GameEntity? entity)
    {
        if (entity is null)
            return;
        // Removing a component that an entity lacks is an error, hence the check.
        if (entity.hasSupply)
            entity.RemoveSupply();
        ContainerUtils.Remove(entity, Contexts.sharedInstance.game);
        EntityAssetPoolerUtils.Remove(entity);
    }

    /// <summary>
    /// Binds the supply to a station, so that it shows the station's number and the colour of its guests.
    /// </summary>
    private static void MarkAsBound(GameEntity entity, GameEntity station, GameContext context)
    {
        var party = GameNodeUtils.FindFirst(station, context, static candidate => candidate.hasCustomerParty);
        // The party at or below the station decides the colour; the station's next colour is taken
        // only if that yields kNone.
        var color = ColorUtils.GetCustomerColor(party, context, ColorUtils.HasColor);
        if (color == StationColor.kNone)
            color = StationUtils.TakeNextColor(station);
        if (entity.hasSupplyStackable)
        {
            // Any colour other than these three uses the neutral animation states.
            entity.supplyStackable.animStatePrefix = color switch
            {
                StationColor.kRed => "red",
                StationColor.kBlue => "blue",
                StationColor.kGreen => "green",
                _ => "neutral",
            };
        }
        entity.ReplaceColor(color);
        var label = entity.stationLabel;
        // Only the number changes; the text object and animation index are carried over from the
        // old label.
        entity.ReplaceStationLabel(
            StationUtils.GetStationNumber(station, -1), label.textAnimationObject, label.numberAnimationIndex);
    }
}
