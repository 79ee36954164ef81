/*
 * Answers questions about a party's state, members and place without changing anything. Most state
 * queries rest on GetCustomerState, which turns a missing entity or component into None, so they
 * can be asked about null. The tree queries pass such predicates to GameNodeUtils to search above
 * or below an entity, and the station queries follow the stored location id before they search the
 * tree.
 */
namespace Marrowick.Game;

/// <summary>
/// Queries about a party of guests. A party is one entity; its members, which have the figures, are its descendants.
/// </summary>
public static partial class CustomerUtils
{
    public static CustomerState GetCustomerState(GameEntity? customer) =>
        customer is { hasCustomerState: true } ? customer.customerState.state : CustomerState.None;

    /// <summary>
    /// Asking for None is true for a null customer and for an entity without the component.
    /// </summary>
    public static bool HasCustomerState(GameEntity? customer, CustomerState state) =>
        GetCustomerState(customer) == state;

    /// <summary>
    /// Traveling still counts as in line, so a party becomes seated only after it has left that
    /// state.
    /// </summary>
    public static bool IsInLineState(GameEntity? customer) => GetCustomerState(customer)
        is CustomerState.WaitingInLine or CustomerState.ReadyToTravel or CustomerState.Traveling
        or CustomerState.ReadyToSwap;

    /// <summary>Returns whether the party still takes part in the game.</summary>
    public static bool IsInActiveState(GameEntity? customer) =>
        !HasCustomerState(customer, CustomerState.None) && !IsInLeavingState(customer)
        && !CustomerStationBreakerUtils.IsCustomerBreaking(customer);

    /// <summary>
    /// Defined by exclusion, so it also covers parties that are away at an activity or in
    /// TravelingBack.
    /// </summary>
    public static bool IsInSeatedState(GameEntity? customer) => IsInActiveState(customer) && !IsInLineState(customer);

    /// <summary>
    /// None does not count as leaving; a null customer is neither leaving nor active.
    /// </summary>
    public static bool IsInLeavingState(GameEntity? customer) =>
        GetCustomerState(customer) is CustomerState.Leaving or CustomerState.Left;

    /// <summary>Returns whether the party is consuming or enjoying something until a countdown ends.</summary>
    public static bool IsProcessingState(CustomerState state) => state
        is CustomerState.Consuming or CustomerState.Sleeping or CustomerState.SpaActivity
        or CustomerState.NightclubActivity or CustomerState.Cheering or CustomerState.PhotoBoothActivityProcessing
        or CustomerState.PlayingArcade;

    public static bool IsInProcessingState(GameEntity? customer) => IsProcessingState(GetCustomerState(customer));

    /// <summary>Returns whether the party takes up space.</summary>
    public static bool Present(GameEntity? customer) =>
        GetCustomerState(customer) is not (CustomerState.None or CustomerState.Left);

    /// <summary>
    /// Parties in line can be used only inside the movable bounds; other active parties can be used
    /// anywhere.
    /// </summary>
    public static bool IsInteractable(GameEntity customer) =>
        IsInActiveState(customer) && (!IsInLineState(customer) || InsideMovableBounds(customer));

    /// <summary>
    /// Tests for the component, not its value, so a party whose state is None or Left matches as
    /// well.
    /// </summary>
    public static bool HasACustomerState(GameEntity entity) => entity.hasCustomerState;

    public static bool IsWaitingForRequest(GameEntity entity) =>
        HasCustomerState(entity, CustomerState.WaitingForRequest);

    /// <summary>
    /// Narrower than IsInLeavingState, since a party that has already Left does not match.
    /// </summary>
    public static bool IsAboutToLeave(GameEntity entity) => HasCustomerState(entity, CustomerState.Leaving);

    public static bool HasSkeletalAnim(GameEntity entity) => entity.hasSkeleton;

    /// <summary>
    /// Needs a view object besides the skeleton, so members that are not shown are left out of the
    /// searches below.
    /// </summary>
    public static bool HasMemberTransform(GameEntity entity) =>
        entity.hasSkeleton && GameEntityLink.HasViewObject(entity);

    public static bool IsCustomerWaitStation(GameEntity entity) => entity.isCustomerWaitStation;

    /// <summary>
    /// Takes a party in whatever state, so the result may be one that is on its way out.
    /// </summary>
    public static GameEntity? FindFirstCustomer(GameEntity? parent, GameContext context) =>
        GameNodeUtils.FindFirst(parent, context, HasACustomerState);

    public static GameEntity? GetParentCustomer(GameEntity? child, GameContext context) =>
        GameNodeUtils.FindInParents(child, context, HasACustomerState);

    /// <summary>
    /// A party that is Leaving still counts here, although IsInActiveState is false for it; one
    /// that has Left does not.
    /// </summary>
    public static bool FoundPresentCustomer(GameEntity? root, GameContext context) =>
        GameNodeUtils.FoundAny(root, context, Present);

    /// <summary>
    /// Unlike FoundPresentCustomer, this also finds parties that are None or Left.
    /// </summary>
    public static bool FoundCustomerRegardlessOfState(GameEntity? root, GameContext context) =>
        GameNodeUtils.FoundAny(root, context, HasACustomerState);

    public static void FindMemberEntities(GameEntity customer, GameContext context, List<GameEntity> members) =>
        GameNodeUtils.Find(customer, context, HasMemberTransform, members);

    public static GameEntity? FindFirstMemberEntity(GameEntity customer, GameContext context) =>
        GameNodeUtils.FindFirst(customer, context, HasMemberTransform);

    /// <summary>Returns the configured number of members, whether or not all are shown.</summary>
    public static int CountMembers(GameEntity? customer)
    {
        // A party without a configuration counts 0 silently, whereas an entity that is no party
        // also counts 0 but logs an error.
        if (customer is { hasCustomerParty: true })
            return CustomerPartyUtils.GetPartyConfig(customer)?.members.Length ?? 0;
        DebugUtils.LogError($"CustomerUtils.CountMembers: Expected entity has a customer party. Got={customer}");
        return 0;
    }

    /// <summary>
    /// An explicit number outranks the head count: two guests with a number of 4 need four slots.
    /// </summary>
    public static int MinSlotsForParty(GameEntity customer) =>
        customer.hasOccupyMultipleSlot ? customer.occupyMultipleSlot.number : CountMembers(customer);

    /// <summary>Returns the place at which the party was seated.</summary>
    public static GameEntity? GetLocation(GameEntity? customer, GameContext context) =>
        customer is { hasLocationEntity: true, locationEntity.locationEntityId: >= 0 and var id }
            ? context.GetEntityWithId(id)
            : null;

    /// <summary>Returns the party's table or its place in the line.</summary>
    public static GameEntity? GetStation(GameEntity customer, GameContext context) =>
        GetLocation(customer, context) is { hasStationConfig: true } location
            ? location
            : CustomerStationUtils.GetStation(customer, context)
                ?? GameNodeUtils.FindInParents(customer, context, IsCustomerWaitStation);

    /// <summary>Counts parties that are in the venue or on their way out.</summary>
    public static int CountArrived(GameEntity[] customers) =>
        customers.Count(customer => !HasCustomerState(customer, CustomerState.None));
}
