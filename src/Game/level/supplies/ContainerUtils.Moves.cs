/*
 * Moves occupants between containers and keeps two records in step: the entity tree, where the
 * occupant is a child of its container, and the occupantId in the container component. Filling
 * goes through Put, which updates the tree and then the id. Clearing a container resets only the
 * id, so GetHolder accepts a parent as holder only if both records agree. Changes to an existing
 * component go through Replace, which carries the other settings over.
 */
namespace Marrowick.Game;

/// <summary>Filling and emptying of containers.</summary>
public static partial class ContainerUtils
{
    public static GameEntity Create(GameContext context)
    {
        var entity = context.CreateEntity();
        // Starts empty and enabled, with no accepted types listed, no drop-offs and no background
        // object.
        entity.AddContainer(kEmpty, [], true, false, null);
        return entity;
    }

    /// <summary>
    /// The former occupant keeps its place in the entity tree. Moving or destroying it is up to the
    /// caller.
    /// </summary>
    public static void SetEmpty(GameEntity container) => SetOccupant(container, null);

    public static void SetOccupant(GameEntity container, GameEntity? occupant)
    {
        // Null is stored as kEmpty, and the enabled flag is passed on unchanged.
        Replace(container, occupant?.id.value ?? kEmpty, container.container.enabled);
        // Where dirty dishes can't be shown, the background is visible exactly while something
        // occupies the container.
        if (!LevelSelectionController.Instance.CanShowDirtyDishesForSelectedVenue())
            GameObjectUtils.LazySetActive(container.container.availableBG, occupant is not null);
    }

    public static void SetEnabled(GameEntity container, bool enabled)
    {
        // Setting the value it already has doesn't replace the component, which spares a needless
        // change.
        if (container.container.enabled != enabled)
            Replace(container, container.container.occupantId, enabled);
    }

    /// <summary>
    /// Does nothing for an entity that isn't held by a container.
    /// </summary>
    public static void SetParentEnabled(GameEntity occupant, bool enabled, GameContext context)
    {
        if (GetHolder(occupant, context) is { } container)
            SetEnabled(container, enabled);
    }

    public static void SetContainersEnabled(
        GameEntity parent, bool enabled, Func<GameEntity, bool> predicate, GameContext context)
    {
        // hasContainer is tested first, so the predicate may read the container component.
        var containers = GameNodeUtils.FindAlloc(parent, context, entity => entity.hasContainer && predicate(entity));
        foreach (var container in containers)
            SetEnabled(container, enabled);
    }

    /// <summary>Removes the entity from its container.</summary>
    public static void Remove(GameEntity occupant, GameContext context)
    {
        // An entity in no container is left alone, so calling this twice does no harm.
        if (GetHolder(occupant, context) is { } container)
            SetEmpty(container);
    }

    /// <summary>Transfers the content, or a single unit of a stack.</summary>
    /// <returns>False when the receiver does not accept it.</returns>
    public static bool Transfer(GameEntity giver, GameEntity receiver, GameContext context)
    {
        if (!giver.hasContainer)
            return false;
        // Checked before anything moves, so a refusal leaves both containers as they were.
        if (!CanAcceptType(giver, receiver, context))
        {
            DebugUtils.LogError("Container.Transfer: Receiver is not configured to receive this type.");
            return false;
        }
        // A single item moves as it is. From a stack of two or more, one unit is split off and the
        // giver keeps the rest.
        if (GetSupplyStackableQuantity(giver, context) < 2)
            GiveChild(giver, receiver, context);
        else
            SplitOff(GetOccupant(giver, context)!, receiver, context);
        return true;
    }

    public static void GiveChild(GameEntity giver, GameEntity receiver, GameContext context)
    {
        // The occupant is read from the giver, so the giver must be cleared afterwards. An empty
        // giver empties the receiver too.
        Put(GetOccupant(giver, context), receiver, context);
        SetEmpty(giver);
    }

    /// <param name="swapNode">Empty container for temporary use.</param>
    public static void Swap(GameEntity a, GameEntity b, GameEntity swapNode, GameContext context)
    {
        // With X in a and Y in b, X goes to swapNode, Y to a, then X to b. swapNode ends empty,
        // and what it held before would be lost from its record.
        GiveChild(a, swapNode, context);
        GiveChild(b, a, context);
        GiveChild(swapNode, b, context);
    }

    /// <summary>Transfers the first child of an entity that is not a container.</summary>
    public static bool TransferFromNode(GameEntity giverNode, GameEntity receiver, GameContext context)
    {
        // Fails for an entity without a node or without children. The accepted types aren't
        // checked here, unlike in Transfer.
        if (giverNode is not { hasNode: true, node.childrenIds: [var first, ..] })
            return false;
        Put(context.GetEntityWithId(first), receiver, context);
        return true;
    }

    /// <summary>Records that this hand was filled last, and at which station.</summary>
    public static void UpdatePickupTracker(GameEntity container, GameEntity? station) =>
        container.ReplacePickupTracker(GameState.Of<Pickups>().Count++, station?.id.value ?? -1);

    /// <summary>Records supplies changed by a station as picked up there. Call before the change.</summary>
    public static void UpdatePickupTrackersForSuppliesChanged(
        GameEntity?[] oldHeldEntities, int[] newSupplyIds, GameEntity station, GameContext context)
    {
        // Hands and new ids are matched by position, so nothing is recorded if the lengths differ.
        if (oldHeldEntities.Length != newSupplyIds.Length)
            return;
        foreach (var (held, id) in oldHeldEntities.Zip(newSupplyIds))
        {
            // Held ids 4 and 7 with new ids 4 and 9 update the second hand alone. Empty hands and
            // negative ids are skipped.
            if (held is not null && id >= 0 && id != EntitySupplyUtils.GetSupplyId(held)
                && GetHolder(held, context) is { } hand)
                UpdatePickupTracker(hand, station);
        }
    }

    /// <summary>
    /// The id is compared because a container can be an entity's parent without holding it, for
    /// example after SetEmpty.
    /// </summary>
    private static GameEntity? GetHolder(GameEntity occupant, GameContext context) =>
        GameNodeUtils.GetParent(occupant, context) is { hasContainer: true } parent
        && parent.container.occupantId == occupant.id.value
            ? parent
            : null;

    private static void Put(GameEntity? occupant, GameEntity receiver, GameContext context)
    {
        // Null skips the tree but still reaches SetOccupant, which marks the receiver as empty.
        if (occupant is not null)
            EntityGameObjectUtils.AddChild(receiver, occupant, context, isResetPosition: true);
        SetOccupant(receiver, occupant);
    }

    private static void SplitOff(GameEntity stack, GameEntity receiver, GameContext context)
    {
        // Transfer calls this for two or more units, so at least one remains. A stack of 3 becomes
        // 2, and the next line reads that new amount for the display.
        stack.ReplaceQuantity(stack.quantity.amount - 1);
        SupplyStackerUtils.SetAmount(stack, stack.quantity.amount, isStatic: true);
        var supplyId = EntitySupplyUtils.GetSupplyId(stack);
        // The receiver gets a new entity of the same supply, while the stack entity stays where it
        // is.
        EntitySupplyUtils.SpawnInContainer(receiver, supplyId, context, SupplyUtils.GetPreparedPrefabPath(supplyId));
    }

    private static void Replace(GameEntity entity, int occupantId, bool enabled)
    {
        var old = entity.container;
        // The component is replaced as a whole, so a field added to it must be passed on here or
        // it would be lost with each change.
        entity.ReplaceContainer(occupantId, old.typesAccepted, enabled, old.acceptsDropoffs, old.availableBG);
    }

    private sealed class Pickups
    {
        /// <summary>
        /// Goes up by one with each recorded pickup, starting at 0. The hand with the highest
        /// number was filled last.
        /// </summary>
        public int Count;
    }
}
