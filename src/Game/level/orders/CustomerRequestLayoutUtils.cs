/*
 * Fills order bubbles with requests, moves those requests through their states and answers queries
 * about them. SetupList starts an order: it links the bubble to the entity that drives it, flags
 * it as not yet placed and writes one supply into each slot through SetRequest. Deliveries then go
 * through FulfillRequest, which marks the request, closes the gap in the slots and replays the
 * animation of the bubble. ResetLayoutRequestSprites and ForgetDoneRequests end the cycle. The
 * state lives in components on the reused request entities, so what one order leaves behind is
 * seen by the next unless it is overwritten or removed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Contents of an order bubble. A list contains layouts, a layout contains slots, and the first child of each slot is a
/// request. The entities belong to the table and are reused for each order.
/// </summary>
public static partial class CustomerRequestLayoutUtils
{
    private const float TintDepth = -0.01f;

    /// <summary>
    /// Searches from the root downwards; callers fall back to another entity when the result is
    /// null.
    /// </summary>
    public static GameEntity? FindList(GameEntity? root, GameContext context) =>
        GameNodeUtils.FindFirst(root, context, CustomerStationUtils.HasLayoutList);

    /// <param name="helperListsSupplyIds">Supply ids for each layout.</param>
    /// <param name="listTriggerEntity">Entity whose state the bubble follows.</param>
    public static void SetupList(
        GameContext context, List<List<int>> helperListsSupplyIds, GameEntity customerRequestListEntity,
        GameEntity listTriggerEntity)
    {
        // The link is stored as an id, not as a reference to the entity.
        listTriggerEntity.ReplaceCustomerRequestLayoutTrigger(customerRequestListEntity.id.value);
        // Marks the order as not placed yet; CustomerStationUtils.AddCustomerRequestList looks for
        // this flag and clears it once the order is taken.
        customerRequestListEntity.isNeedsRequestList = true;
        var layouts = LayoutsOf(customerRequestListEntity, context);
        // Pairs id lists with layouts in order and stops when either runs out. The count is tested
        // first, so MoveNext is not called without a list to assign.
        for (var i = 0; i < helperListsSupplyIds.Count && layouts.MoveNext(); i++)
            SetupLayout(context, layouts.Current, helperListsSupplyIds[i]);
    }

    /// <summary>
    /// Writes both state and supply, then brings the extra objects below the request in line with
    /// them. Only an open request for a supply bound to the customer's station gets a tint;
    /// otherwise its child objects are removed, so a tint does not outlive the dish it belonged to.
    /// </summary>
    public static void SetRequest(
        GameContext context, GameEntity requestSpriteEntity, Supply supply, RequestState state)
    {
        requestSpriteEntity.ReplaceRequest(state);
        requestSpriteEntity.ReplaceSupply(supply);
        if (state == RequestState.Pending && supply.isBindToCustomerStation)
            AddTint(context, requestSpriteEntity, supply);
        else
            RemoveChildObjects(requestSpriteEntity);
        ShowColour(context, requestSpriteEntity, supply);
    }

    /// <summary>Adds the open requests at a station.</summary>
    public static void GetCurrentRequestsFromStation(
        GameEntity? station, GameContext context, List<GameEntity> requests) =>
        GetAllPendingSupplyRequestsFromLayoutList(FindList(station, context), context, requests);

    /// <summary>Returns all requests of the last active layout, whether open or not. Null if there is none.</summary>
    public static List<GameEntity>? GetAllSupplyRequestsFromLayoutList(GameEntity? root, GameContext context)
    {
        // A later actionable layout replaces an earlier one, so with two of them only the requests
        // of the second are returned. GetAllPendingSupplyRequestsFromLayoutList differs: it
        // gathers from both.
        GameEntity? last = null;
        foreach (var layout in LayoutsOf(root, context))
            last = CustomerUtils.IsActionableRequestList(layout) ? layout : last;
        return last is null ? null : GameNodeUtils.FindAlloc(last, context, DeliveryUtils.IsSupplyRequest);
    }

    /// <summary>
    /// Appends to the given list without clearing it, or to a new one if none is given. The result
    /// is never null, so callers can count it directly.
    /// </summary>
    public static List<GameEntity> GetAllPendingSupplyRequestsFromLayoutList(
        GameEntity? root, GameContext context, List<GameEntity>? requests = null)
    {
        requests ??= [];
        foreach (var layout in LayoutsOf(root, context))
        {
            if (CustomerUtils.IsActionableRequestList(layout))
                GetPendingRequestEntities(layout, context, requests);
        }
        return requests;
    }

    public static void GetPendingRequestEntities(GameEntity layout, GameContext context, List<GameEntity> requests) =>
        GameNodeUtils.Find(layout, context, DeliveryUtils.IsPendingSupplyRequest, requests);

    /// <param name="root">A bubble, or the entity that has one.</param>
    public static void GetPendingComposableSupplyRequests(GameContext context, GameEntity? root, List<Supply> supplies)
    {
        // The pooled list may go back only after AddRange has run, because Select is lazy and
        // reads the list at that moment. Two requests for the same supply give two entries.
        var requests = ListPool<GameEntity>.SharedInstance.Take();
        GetAllPendingSupplyRequestsFromLayoutList(FindList(root, context) ?? root, context, requests);
        supplies.AddRange(requests.Select(SupplyOf));
        ListPool<GameEntity>.SharedInstance.Return(requests);
    }

    public static void GetPendingComposableSupplyRequests(
        GameContext context, IEnumerable<GameEntity> roots, List<Supply> supplies)
    {
        foreach (var root in roots)
            GetPendingComposableSupplyRequests(context, root, supplies);
    }

    /// <summary>
    /// Removes only the open requests, and only their request component: the supply remains on the
    /// entity, and delivered requests are left alone. The requests are gathered before the loop, so
    /// removing components does not disturb the iteration.
    /// </summary>
    public static void RemoveCurrentRequestsFromCustomer(GameEntity customer, GameContext context)
    {
        var list = FindList(CustomerUtils.GetStation(customer, context) ?? customer, context);
        foreach (var request in GetAllPendingSupplyRequestsFromLayoutList(list, context))
            request.RemoveRequest();
    }

    /// <summary>
    /// Marks one request as delivered and refreshes the bubble. The state of the first customer
    /// stands for the whole party; if there is none, the request is still delivered but slots and
    /// animation stay as they are.
    /// </summary>
    public static void FulfillRequest(
        GameContext context, GameEntity? layoutListEntity, GameEntity requestEntity, List<GameEntity> customers)
    {
        if (!requestEntity.hasRequest)
            return;
        requestEntity.ReplaceRequest(RequestState.Delivered);
        if (customers is not [{ hasCustomerState: true } first, ..])
            return;
        // Must precede the animation. While a party waits, the layout is sized by the number of
        // open requests, so after one of three dishes is delivered it is arranged for two, and the
        // open ones have to be in front.
        RearrangeLayoutList(context, layoutListEntity);
        TriggerAnimation(first, layoutListEntity, first.customerState.state, context);
    }

    /// <summary>Moves open requests to the first slots.</summary>
    public static void RearrangeLayoutList(GameContext context, GameEntity? layoutRootEntity)
    {
        foreach (var layout in LayoutsOf(layoutRootEntity, context))
        {
            var requests = GetAllSupplyRequestsFromLayoutList(layout, context) ?? [];
            // Swaps the first request that is not open with the last open one until no open
            // request lies behind. For delivered, A, B the indices are 0 and 2, giving B, A,
            // delivered; then front is 2 and back is 1, and the loop ends. If either search finds
            // nothing, its -1 ends the loop too.
            while (requests.FindIndex(request => !DeliveryUtils.IsPendingSupplyRequest(request)) is >= 0 and var front
                && requests.FindLastIndex(DeliveryUtils.IsPendingSupplyRequest) is var back && front < back)
            {
                // Both supplies are read before either is written, since the first SetRequest
                // overwrites the supply in front.
                var (delivered, pending) = (SupplyOf(requests[front]), SupplyOf(requests[back]));
                SetRequest(context, requests[front], pending, RequestState.Pending);
                SetRequest(context, requests[back], delivered, RequestState.Delivered);
            }
        }
    }

    /// <summary>Marks all requests as done, whatever their state.</summary>
    public static void ResetLayoutRequestSprites(GameEntity? layoutListEntity, GameContext context)
    {
        foreach (var request in GetAllSupplyRequestsFromLayoutList(layoutListEntity, context) ?? [])
            request.ReplaceRequest(RequestState.Done);
    }

    /// <summary>Removes finished requests, so that the next party starts with an empty bubble.</summary>
    public static void ForgetDoneRequests(GameEntity? layoutListEntity, GameContext context)
    {
        // Only the request component goes; the supply stays until SetupLayout overwrites or clears
        // it.
        foreach (var request in GetAllSupplyRequestsFromLayoutList(layoutListEntity, context) ?? [])
        {
            if (request.request.requestState == RequestState.Done)
                request.RemoveRequest();
        }
    }

    internal static RequestLayouts LayoutsOf(GameEntity? root, GameContext context) => new(root, context);

    /// <summary>
    /// Requires a request that has a supply with a config.
    /// </summary>
    private static Supply SupplyOf(GameEntity request) => request.supply.config!;

    /// <summary>
    /// Assigns supplies to slots by index. With two ids and three slots, the first two are filled
    /// and the third is hidden and cleared.
    /// </summary>
    private static void SetupLayout(GameContext context, GameEntity layout, List<int> supplyIds)
    {
        var slots = layout.customerRequestLayoutAnimator.requestSpriteParents;
        layout.customerRequestLayoutAnimator.stateIndex = supplyIds.Count;
        // Without this, a state such as OutroHighLight from the previous order would turn into
        // Static when the party starts waiting, and the bubble would skip its intro.
        if (slots.Length > 0 && layout.hasCustomerRequestListState)
            layout.ReplaceCustomerRequestListState(CustomerRequestListState.None);
        foreach (var (i, slot) in slots.Index())
        {
            // A slot without a child has nothing to show a dish on and is skipped, but its index
            // still counts.
            if (GameNodeUtils.GetChildren(GameEntityLink.GetLinkedEntity(slot), context) is not [var request, ..])
                continue;
            var supply = i < supplyIds.Count ? StaticConfigController.Instance.GetSupplyById(supplyIds[i]) : null;
            EntityGameObjectUtils.SetActive(request, supply is not null);
            if (supply is not null)
                SetRequest(context, request, supply, RequestState.Pending);
            else
                Clear(request);
        }
    }

    /// <summary>
    /// Clears a slot that the current order does not use, since it may still contain a dish of the previous one.
    /// </summary>
    private static void Clear(GameEntity request)
    {
        if (request.hasRequest)
            request.RemoveRequest();
        if (request.hasSupply)
            request.RemoveSupply();
    }

    /// <summary>Shows a supply that comes in several colours in that of the station, because guests love a match.</summary>
    private static void ShowColour(GameContext context, GameEntity request, Supply supply)
    {
        var station = GameNodeUtils.FindEntityOrSceneParent(request, context, ColorUtils.HasColor);
        // The tint needs a definite station colour and a coloured station, other than a customer
        // station, that makes this supply. Otherwise the sprite keeps its own colours.
        if (StationUtils.TakeNextColor(station) is not (StationColor.kNone or StationColor.kAll)
            && Array.Exists(context.GetGroup(GameMatcher.StationConfig).GetEntities(), source =>
                source is { hasColor: true, hasCustomerStation: false }
                && StationUtils.Makes(source.stationConfig.config, supply.id)))
        {
            request.ReplaceTintableSprite(false);
        }
        else if (request.hasTintableSprite)
        {
            request.RemoveTintableSprite();
            // Sprites are reused, so the colour of an earlier order has to be reset to white.
            if (request.hasSprite && Live.Exists(request.sprite.renderer))
                request.sprite.renderer.Colour = Colour.White;
        }
    }

    private static void AddTint(GameContext context, GameEntity request, Supply supply)
    {
        var path = SupplyUtils.GetSupplyTintableComponentBySupplyId(supply.id);
        // Checked before the entity is created, so a supply without a tintable component leaves no
        // empty entity behind.
        if (!path.IsValid)
            return;
        var tint = context.CreateEntity();
        var shown = EntityAssetPoolerUtils.View(tint, path);
        EntityGameObjectUtils.AddChild(request, tint, context, isResetPosition: false);
        // Set after the tint has its parent, because the position is local to it. Only the depth
        // changes; X and Y are kept.
        if (shown != null)
            shown.Transform.LocalPosition = shown.Transform.LocalPosition with { Z = TintDepth };
    }

    private static void RemoveChildObjects(GameEntity request)
    {
        // Reverse works on a buffered copy, so children can be removed during the loop. Linked
        // children go through the pooler with their entity, plain objects are destroyed.
        foreach (var child in ChildObjectsOf(request).Reverse())
        {
            if (GameEntityLink.GetLinkedEntity(child) is { } linked)
                EntityAssetPoolerUtils.Remove(linked);
            else
                child.Destroy();
        }
    }

    /// <summary>
    /// Gives an empty list when the entity has no view or its object is missing, so callers can
    /// loop without a check.
    /// </summary>
    private static IReadOnlyList<SceneObject> ChildObjectsOf(GameEntity entity) =>
        entity.hasView && entity.view.gameObject != null ? entity.view.gameObject.Children : [];
}
