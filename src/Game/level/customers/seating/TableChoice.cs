namespace Marrowick.Game;

/// <summary>Says which free table is a good one for a party in line.</summary>
public static class TableChoice
{
    private static GameContext Context => Contexts.sharedInstance.game;

    public static bool IsFreeFor(GameEntity table, GameEntity party) =>
        CustomerStationUtils.IsOccupiable(table, Context) && HasChairsFor(table, party);

    /// <summary>
    /// Returns whether a table with enough chairs is free, or will be once its guests have left and it is cleared.
    /// </summary>
    public static bool WillFindTable(GameEntity party) => Array.Exists(
        Context.GetGroup(GameMatcher.CustomerStation).GetEntities(),
        table => table is not { hasStationState: true, stationState.value: StationState.Locked }
            && !StationUtils.IsParentStationLocked(table, LevelSelectionController.Instance)
            && !CustomerStationBreakerUtils.IsStationOutOfService(table)
            && !GameNodeUtils.FoundAny(table, Context, CustomerUtils.IsInSeatedState)
            && HasChairsFor(table, party));

    /// <summary>Returns whether the table matches guests of this colour.</summary>
    public static bool Suits(GameEntity table, StationColor colour) =>
        colour != StationColor.kNone && table.hasColor
        && (table.color.color == colour || table.color.color == StationColor.kAll);

    /// <summary>Returns the colour of the first guest in the party whom the table suits.</summary>
    public static StationColor FindColourFor(GameEntity table, GameEntity? party) =>
        GameNodeUtils.FindFirst(
            party, Context, table, static (guest, table) => guest.hasColor && Suits(table, guest.color.color))?.color.color
        ?? StationColor.kNone;

    /// <summary>
    /// Returns whether a smaller free table is enough for the party, and others need this one. One such table is kept for
    /// guests who have not arrived yet.
    /// </summary>
    public static bool IsTooLarge(GameEntity table, GameEntity party)
    {
        var chairs = CustomerStationUtils.MaxCustomerCapacity(table, Context);
        var free = Array.FindAll(
            Context.GetGroup(GameMatcher.CustomerStation).GetEntities(), one => IsFreeFor(one, party));
        var smaller = Array.FindAll(free, one => CustomerStationUtils.MaxCustomerCapacity(one, Context) < chairs);
        if (smaller.Length == 0)
            return false;
        var numNeeded = Context.GetGroup(GameMatcher.CustomerParty).GetEntities().Count(other =>
            other != party && CustomerUtils.IsInLineState(other)
            && !Array.Exists(smaller, one => HasChairsFor(one, other)));
        return free.Length - smaller.Length <= Math.Max(1, numNeeded);
    }

    /// <summary>Returns the free tables with enough chairs for the party, the best one first.</summary>
    public static IEnumerable<GameEntity> FindFor(GameEntity party) =>
        Context.GetGroup(GameMatcher.CustomerStation).GetEntities()
            .Where(table => IsFreeFor(table, party))
            .OrderBy(table => IsTooLarge(table, party))
            .ThenBy(table => FindColourFor(table, party) == StationColor.kNone)
            .ThenBy(table => CustomerStationUtils.MaxCustomerCapacity(table, Context));

    private static bool HasChairsFor(GameEntity table, GameEntity party) =>
        CustomerStationUtils.CanAccomodateCustomerParty(table, party, Context);
}
