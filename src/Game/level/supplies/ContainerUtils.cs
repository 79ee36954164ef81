namespace Marrowick.Game;

/// <summary>
/// Containers, which hold at most one thing, such as hands and counter slots. The content is a child of the container,
/// both in the entity tree and in the scene. Inactive containers are ignored.
/// </summary>
public static partial class ContainerUtils
{
    public const int kEmpty = -1;

    public static bool HasContainer(GameEntity entity) => entity is { hasContainer: true, container.enabled: true };

    public static bool IsOccupied(GameEntity entity) => HasContainer(entity) && entity.container.occupantId >= 0;

    public static bool IsEmpty(GameEntity entity) => HasContainer(entity) && entity.container.occupantId < 0;

    public static bool HasDisabledContainer(GameEntity entity) =>
        entity is { hasContainer: true, container.enabled: false };

    public static bool HasSupplyContainer(GameEntity entity) => entity.hasContainer && AcceptsSupply(entity.container);

    public static bool AcceptsSupply(ContainerComponent container) =>
        container.enabled && (container.typesAccepted is not { Count: > 0 } types || types.Contains("Supply"));

    /// <summary>Returns the containers at and below the entity, in order.</summary>
    public static List<GameEntity> GetContainers(GameEntity? root, GameContext context) =>
        GameNodeUtils.FindAlloc(root, context, HasContainer);

    public static GameEntity? GetOccupant(GameEntity? container, GameContext context) =>
        container is not null && IsOccupied(container) ? context.GetEntityWithId(container.container.occupantId) : null;

    /// <summary>Returns one entry per container; null for empty ones.</summary>
    public static GameEntity?[] GetOccupants(GameEntity? root, GameContext context) =>
        [.. GetContainers(root, context).Select(container => GetOccupant(container, context))];

    public static int GetNumEmptyContainers(IEnumerable<int> rootIds, GameContext context) =>
        rootIds.Sum(id => GameNodeUtils.NumChildrenFound(context.GetEntityWithId(id), context, IsEmpty));

    /// <param name="offset">Index at which the search starts. It wraps around.</param>
    public static GameEntity? GetFirstOccupied(IReadOnlyList<GameEntity> containers, bool isOccupied, int offset = 0)
    {
        for (var i = 0; i < containers.Count; i++)
        {
            var container = containers[(offset + i) % containers.Count];
            if (IsOccupied(container) == isOccupied)
                return container;
        }
        return null;
    }

    public static GameEntity? FirstEmptyChild(int[] rootIds, GameContext context) =>
        GameNodeUtils.FindFirst(rootIds, context, IsEmpty);

    /// <summary>Returns false when there are no containers.</summary>
    public static bool AllEmpty(GameEntity root, GameContext context) =>
        GameNodeUtils.FoundAny(root, context, IsEmpty) && !GameNodeUtils.FoundAny(root, context, IsOccupied);

    public static GameEntity? FirstContainsSupplyStackable(int[] rootIds, int supplyId, GameContext context) =>
        GameNodeUtils.FindFirst(rootIds, context, container =>
            GetOccupant(container, context) is { hasSupplyStackable: true } stack
                && EntitySupplyUtils.GetSupplyId(stack) == supplyId);

    /// <summary>Returns 0 for anything except a stack.</summary>
    public static int GetSupplyStackableQuantity(GameEntity container, GameContext context) =>
        GetOccupant(container, context) is { hasSupply: true, hasSupplyStackable: true, hasQuantity: true } stack
            ? stack.quantity.amount
            : 0;

    public static int GetSupplyCount(IEnumerable<GameEntity> containers, int supplyId, GameContext context) =>
        containers.Count(container => EntitySupplyUtils.GetSupplyId(GetOccupant(container, context)) == supplyId);

    /// <summary>Returns whether the receiver accepts the giver's content. Accepted types are component names.</summary>
    public static bool CanAcceptType(GameEntity? giver, GameEntity? receiver, GameContext context)
    {
        if (giver is null || receiver is not { hasContainer: true })
            return false;
        if (receiver.container.typesAccepted is not { Count: > 0 } types
            || GetOccupant(giver, context) is not { } occupant)
            return true;
        foreach (var name in types)
        {
            var index = Array.IndexOf(GameComponentsLookup.componentNames, name);
            if (index < 0)
                DebugUtils.LogError($"SwapContainersSystem: Expected <{name}> was in game component names.");
            else if (occupant.HasComponent(index))
                return true;
        }
        return false;
    }
}
