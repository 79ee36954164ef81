/*
 * Chooses seats for a party and attaches the members' objects to them. PositionCustomers is the
 * main way in: it puts the party below the table in the node tree, picks the seat list with
 * GetCustomerSlotListForParty and lets PositionTransforms fill it. The node tree and the scene
 * tree differ on purpose, since members stay below their party in the first and hang on seats in
 * the second. Whether a seat is free is therefore read from the scene objects below it, not from
 * its child nodes.
 */
namespace Marrowick.Game;

/// <summary>
/// Seats of a table, which has one seat list per party size. Seated members remain children of their party's entity,
/// but their objects are attached to the seats.
/// </summary>
public static partial class CustomerStationUtils
{
    /// <summary>Arguments: member and seat.</summary>
    [PerGame]
    public static partial event Action<GameEntity, GameEntity>? BeforeMemberMovedToSlot;

    /// <summary>
    /// The node is required too, because the seats are counted and read as its children.
    /// </summary>
    public static bool HasCustomerStationSlotList(GameEntity? entity) =>
        entity is { hasCustomerStationSlotList: true, hasNode: true };

    /// <summary>Returns the entity whose children are the places of the members.</summary>
    public static GameEntity? GetMembersParent(GameEntity customer, GameContext context) =>
        GameNodeUtils.FindFirst(customer, context, entity => entity.isCustomerPartyMembersParent);

    /// <summary>Returns the last seat list with exactly one seat per member.</summary>
    /// <param name="multipleSlotMayOccupySingleSlot">True to seat a party even if it normally needs more seats than the
    /// table has.</param>
    public static GameEntity? GetCustomerSlotListForParty(
        GameEntity station, GameEntity customer, GameContext context, bool multipleSlotMayOccupySingleSlot)
    {
        // Null means that the entity is not a table, the party has no parent for its members, or
        // no list fits.
        if (!station.hasCustomerStation || GetMembersParent(customer, context) is not { } membersParent)
            return null;
        var members = CountChildren(membersParent);
        // A party may claim more seats than it has members. Two guests with a claim of four are
        // turned away from a table whose largest list has two seats, but with the flag set they
        // get the list of two.
        var required = customer.hasOccupyMultipleSlot ? customer.occupyMultipleSlot.number : members;
        if (!multipleSlotMayOccupySingleSlot && MaxCustomerCapacity(station, context) < required)
            return null;
        GameEntity? fitting = null;
        // The list is borrowed from a pool and must not be used after it is returned below.
        var lists = ListPool<GameEntity>.SharedInstance.Take();
        GameNodeUtils.Find(station, context, HasCustomerStationSlotList, lists);
        foreach (var list in lists)
        {
            // Seats must equal members, more is not enough. With lists of one, two and four seats,
            // a party of two gets the second and a party of three gets none.
            if (CountChildren(list) == members)
                fitting = list;
        }
        ListPool<GameEntity>.SharedInstance.Return(lists);
        return fitting;
    }

    /// <summary>
    /// The size of the largest seat list, not the sum: lists of two and four seats give four. A
    /// table without lists gives zero.
    /// </summary>
    public static int MaxCustomerCapacity(GameEntity station, GameContext context)
    {
        var most = 0;
        var lists = ListPool<GameEntity>.SharedInstance.Take();
        GameNodeUtils.Find(station, context, HasCustomerStationSlotList, lists);
        foreach (var list in lists)
            most = Math.Max(most, CountChildren(list));
        ListPool<GameEntity>.SharedInstance.Return(lists);
        return most;
    }

    /// <summary>Returns whether the seat is free. Guests who are leaving no longer count.</summary>
    public static bool IsVacantSlot(GameEntity slot)
    {
        // Taken from the shared instance so that the method has a single parameter and can be
        // passed as a predicate to the searches below.
        var context = Contexts.sharedInstance.game;
        // A seat needs a visible object to be free. It is taken when a figure below that object
        // belongs to a guest in an active state, so a figure that is still there while its guest
        // leaves does not block it.
        return GameNodeUtils.GetParent(slot, context) is { hasCustomerStationSlotList: true }
            && GameEntityLink.HasViewObject(slot)
            && !slot.view.gameObject!.FindAllBelow<SkeletonComponentView>().Exists(figure =>
                GameNodeUtils.FindInParents(figure.LinkedEntity, context, CustomerUtils.IsInActiveState) is not null);
    }

    /// <summary>
    /// Searches all seat lists of the table, not just the one that fits a party. The same table may
    /// thus offer free seats from its list of two and its list of four.
    /// </summary>
    public static void FindVacantSlots(GameEntity station, List<GameEntity> slots, GameContext context) =>
        GameNodeUtils.Find(station, context, IsVacantSlot, slots);

    /// <summary>
    /// Counts by the same rule as FindVacantSlots, so the number is not the size of the party that
    /// fits.
    /// </summary>
    public static int CountVacantSlots(GameEntity station, GameContext context) =>
        GameNodeUtils.NumChildrenFound(station, context, IsVacantSlot);

    /// <summary>
    /// Safe to repeat for a party that already belongs to the table, as ReturnToStation does.
    /// </summary>
    public static void PositionCustomers(
        GameEntity customer, GameEntity station, GameContext context, bool multipleSlotMayOccupySingleSlot)
    {
        // Comes before the search for seats, so the party belongs to the table even if the method
        // returns early.
        GameNodeUtils.Add(station, customer, context);
        if (GetCustomerSlotListForParty(station, customer, context, multipleSlotMayOccupySingleSlot)
            is not { } slotList)
            return;
        // Members go to their seats first. Resetting and moving the party's own object afterwards
        // then no longer shifts those who hang on a seat.
        PositionTransforms(GetMembersParent(customer, context)!, slotList, context);
        GameTransformUtils.ResetSceneTransform(customer);
        GameTransformUtils.SetParentSceneTransform(customer, slotList, false);
    }

    /// <summary>Moves each member to the first free seat. Members without one stay where they are.</summary>
    public static void PositionTransforms(GameEntity membersParent, GameEntity slotList, GameContext context)
    {
        // The seats are read once, but whether they are free is tested anew for each member,
        // because every move can fill one.
        var slots = GameNodeUtils.GetChildren(slotList, context);
        foreach (var member in GetMembers(membersParent, context))
        {
            if (slots.Find(IsVacantSlot) is not { } slot)
                continue;
            // Listeners run before the move and still find the member at the old place.
            InvokeUtils.ProtectedInvoke(BeforeMemberMovedToSlotListeners, member, slot);
            GameTransformUtils.SetParentSceneTransform(member, slot, false);
        }
    }

    /// <summary>Uses the first seat list regardless of its size.</summary>
    public static void PositionPartyMembersAtAnySlot(GameEntity customer, GameEntity station, GameContext context)
    {
        // Does nothing without a list. If the list has two seats for three members, the third
        // stays where he is.
        if (GetMembersParent(customer, context) is { } membersParent
            && GetSlotLists(station, context) is [var list, ..])
            PositionTransforms(membersParent, list, context);
    }

    /// <summary>Returns members who were away to their table.</summary>
    /// <returns>The members' party.</returns>
    public static GameEntity? ReturnToStation(List<GameEntity> members, GameContext context)
    {
        members.ForEach(CustomerUtils.PlaceParticleBurstEnterExit);
        // The first member alone decides the party, so the list should hold members of one party.
        var customer = CustomerUtils.GetParentCustomer(members.FirstOrDefault(), context);
        if (customer is not null && GetStation(customer, context) is { } station)
        {
            // Places the whole party again, not just those who return. Without a table this is
            // skipped and the party is still returned.
            PositionCustomers(customer, station, context, multipleSlotMayOccupySingleSlot: false);
            CustomerUtils.UpdateCustomerNotificationLocations(customer, station, context);
        }
        return customer;
    }

    /// <summary>
    /// Compares the parent of each member's object with the seats of the fitting list. It returns
    /// false if no list fits, and members without an object are ignored.
    /// </summary>
    public static bool IsAnyPartyMemberOutsideOfASlot(GameEntity customer, GameEntity station, GameContext context)
    {
        if (GetCustomerSlotListForParty(station, customer, context, false) is not { } slotList)
            return false;
        var seats = GameNodeUtils.GetChildren(slotList, context).ConvertAll(GameEntityLink.GetLinkedGameObject);
        return GetMembers(GetMembersParent(customer, context)!, context)
            .Any(member => GameEntityLink.HasViewObject(member) && !seats.Contains(member.view.gameObject!.Parent));
    }

    /// <summary>
    /// Tests for a list of exactly the right size and ignores whether its seats are free.
    /// </summary>
    public static bool CanAccomodateCustomerParty(GameEntity station, GameEntity customer, GameContext context) =>
        GetCustomerSlotListForParty(station, customer, context, multipleSlotMayOccupySingleSlot: false) is not null;

    private static List<GameEntity> GetSlotLists(GameEntity station, GameContext context) =>
        GameNodeUtils.FindAlloc(station, context, HasCustomerStationSlotList);

    /// <summary>
    /// Members are two levels down: each child of the parent is a place, and its first child is the
    /// member. An empty place yields nobody, yet CountChildren still counts it when a seat list is
    /// chosen.
    /// </summary>
    private static IEnumerable<GameEntity> GetMembers(GameEntity membersParent, GameContext context) =>
        GameNodeUtils.GetChildren(membersParent, context)
            .SelectMany(place => GameNodeUtils.GetChildren(place, context).Take(1));

    /// <summary>
    /// An entity without a node has no children, so it counts as zero instead of failing.
    /// </summary>
    private static int CountChildren(GameEntity entity) => entity.hasNode ? entity.node.childrenIds.Length : 0;
}
