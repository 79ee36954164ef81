/*
 * Answers questions about tables by walking the node tree: up from a guest or item to its table
 * with GetStation, and down from a table to its guests or belongings. Occupancy comes from guests
 * found below the table, and IsOccupiable combines this with the table's state and lock. Most
 * methods only read. ReplaceCustomerState and Process are the ones that change entities, and they
 * do so through replaced components, to which systems react.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Tables: which are free, who sits there and what belongs to them.</summary>
public static partial class CustomerStationUtils
{
    public static bool IsCustomerStation(GameEntity entity) => entity.hasCustomerStation;

    public static bool HasLayoutList(GameEntity entity) => entity.hasCustomerRequestLayoutList;

    /// <returns>Whether the state has changed. Systems are not triggered when it is the same.</returns>
    public static bool ReplaceCustomerState(GameEntity customer, CustomerState next)
    {
        if (CustomerUtils.HasCustomerState(customer, next))
            return false;
        customer.ReplaceCustomerState(next);
        return true;
    }

    /// <summary>
    /// Changes the state only from the required one, so a late call cannot overwrite a state that
    /// has moved on. It returns false if the customer has no state, has another one, or is already
    /// in the next state.
    /// </summary>
    public static bool ReplaceCustomerState(GameEntity customer, CustomerState next, CustomerState required) =>
        customer.hasCustomerState && customer.customerState.state == required && ReplaceCustomerState(customer, next);

    /// <summary>
    /// A table without a state counts as vacant. State and guests are both tested, since either can
    /// block the table: one in ProcessingVacant has no guests but is still refused, and so is a
    /// vacant one at which a guest is present.
    /// </summary>
    public static bool IsOccupiable(GameEntity station, GameContext context) =>
        station.hasCustomerStation
        && (!station.hasStationState || station.stationState.value == StationState.Vacant)
        && !StationUtils.IsParentStationLocked(station, LevelSelectionController.Instance)
        && !CustomerUtils.FoundPresentCustomer(station, context);

    /// <summary>
    /// Stops at the first free table and returns false for an empty array.
    /// </summary>
    public static bool IsAnyOccupiable(GameEntity[] stations, GameContext context) =>
        stations.Any(station => IsOccupiable(station, context));

    /// <summary>
    /// Looks only for guests who count as present, and returns null for an entity that is not a
    /// table.
    /// </summary>
    public static GameEntity? GetOccupant(GameEntity station, GameContext context) =>
        station.hasCustomerStation ? GameNodeUtils.FindFirst(station, context, CustomerUtils.Present) : null;

    public static bool IsOccupied(GameEntity station, GameContext context) => GetOccupant(station, context) is not null;

    /// <summary>
    /// Walks up the parents, so it works for a party, a member or an item at the table. Null means
    /// that none of them is a table.
    /// </summary>
    public static GameEntity? GetStation(GameEntity? occupant, GameContext context) =>
        GameNodeUtils.FindInParents(occupant, context, IsCustomerStation);

    /// <summary>
    /// For callers that need an entity in any case, for example as the root of a search before a
    /// party is seated.
    /// </summary>
    public static GameEntity GetStationElseThis(GameEntity entity, GameContext context) =>
        GetStation(entity, context) ?? entity;

    /// <summary>
    /// The result has the length and order of the input. Entries without a table are kept as they
    /// are, including null.
    /// </summary>
    public static GameEntity?[] GetStationsElseThese(GameEntity?[] entities, GameContext context) =>
        Array.ConvertAll(entities, entity => GetStation(entity, context) ?? entity);

    /// <summary>
    /// Tries the table, then the party, then the child itself, so a guest still in line gives the
    /// party's transform.
    /// </summary>
    public static Transform? GetStationElseCustomerTransform(GameEntity child, GameContext context) =>
        GameEntityLink.GetLinkedTransform(
            GetStation(child, context)
            ?? GameNodeUtils.FindInParents(child, context, CustomerPartyUtils.HasCustomerParty)
            ?? child);

    /// <summary>
    /// The customer's own tree comes first, so a match there wins over one elsewhere at the table.
    /// </summary>
    public static GameEntity? FindInThisOrStation(
        GameEntity customer, GameContext context, Func<GameEntity, bool> matches) =>
        GameNodeUtils.FindFirst(customer, context, matches) ?? FindInStation(customer, context, matches);

    /// <summary>
    /// Searches the whole table of the child, not just its parents. Null if nothing matches.
    /// </summary>
    public static Transform? GetTransformInCousin(
        GameEntity child, GameContext context, Func<GameEntity, bool> matches) =>
        FindInStation(child, context, matches) is { } cousin ? GameEntityLink.GetLinkedTransform(cousin) : null;

    /// <summary>Returns the first matching entity at the same table.</summary>
    public static GameEntity? FindInStation(GameEntity child, GameContext context, Func<GameEntity, bool> matches) =>
        GameNodeUtils.FindFirst(GetStation(child, context), context, matches);

    /// <summary>Adds all matching entities at the party's table, or below the party if it has no table.</summary>
    public static void FindInCustomersStation(
        GameEntity customer, GameContext context, Func<GameEntity, bool> matches, List<GameEntity> found) =>
        GameNodeUtils.Find(GetStationElseThis(customer, context), context, matches, found);

    /// <summary>
    /// Needs the station's config as well, so this group can be smaller than the set of entities
    /// that IsCustomerStation accepts.
    /// </summary>
    public static Group<GameEntity> GetAllCustomerStations(GameContext context) =>
        context.GetGroup(GameMatcher.AllOf(GameMatcher.StationConfig, GameMatcher.CustomerStation));

    /// <summary>
    /// Both components must be on the same entity. A tappable parent above a table that is not
    /// tappable does not count.
    /// </summary>
    public static bool FoundTappableCustomerStationInParent(GameEntity child, GameContext context) =>
        GameNodeUtils.FindInParents(child, context, entity => entity.hasCustomerStation && entity.hasTappable)
            is not null;

    public static string FormatLevelTimerStartedEntities(GameContext context) =>
        string.Join<GameEntity>(", ", context.GetGroup(GameMatcher.LevelTimerStarted).GetEntities());

    /// <summary>Tables of the selected level by name.</summary>
    public static IReadOnlyDictionary<string, CustomerStationLayoutElement> GetSelectedLayoutElements() =>
        (LevelSelectionController.Instance.SelectedLevel is { } level
            ? StaticConfigController.Instance.GetLayoutById(level.venueLayoutId)?.elements
            : null) ?? [];

    /// <summary>Returns whether the heroine has arrived at the table.</summary>
    public static bool AttendantVisited(GameEntity? station, GameContext context)
    {
        // Null is only logged here. The next check rejects it, so the method returns false and
        // does not throw.
        if (station is null)
            DebugUtils.LogError("Expected visited customer station entity was defined.");
        // The visit must exist before its visitor id is read.
        if (station is not { hasCustomerStation: true, hasVisited: true })
            return false;
        // The visit stores only an id, so the visitor may no longer exist. This is logged and
        // counts as not visited.
        var visitor = context.GetEntityWithId(station.visited.visitorId);
        if (visitor is null)
            DebugUtils.LogError($"Expected visitor was defined. visitorId={station.visited.visitorId}");
        return visitor is { isAttendant: true };
    }

    /// <summary>Starts processing at a table that has received what it requested for itself.</summary>
    public static void Process(GameEntity station, GameContext context)
    {
        // Guests decide the state: with somebody present it is Processing, otherwise
        // ProcessingVacant. IsOccupiable accepts neither, so nobody is seated while the table is
        // processing.
        station.ReplaceStationState(
            IsOccupied(station, context) ? StationState.Processing : StationState.ProcessingVacant);
        StationUtils.ProcessStationTimer(station, context);
    }

    /// <summary>
    /// Skips locked and occupied tables on the way, so the result is the first free table and not
    /// simply the first one. Null if there is none, which lets the tap handler ignore the tap.
    /// </summary>
    public static GameEntity? FindFirstOccupiableCustomerStationInTree(GameEntity root, GameContext context) =>
        GameNodeUtils.FindFirst(root, context, entity => IsOccupiable(entity, context));
}
