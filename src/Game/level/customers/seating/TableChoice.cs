namespace Marrowick.Game;

/// <summary>Says which free table is a good one for a party in line.</summary>
public static class TableChoice
{
    private static GameContext Context => Contexts.sharedInstance.game;

    public static bool IsFreeFor(GameEntity table, GameEntity party) =>
        CustomerStationUtils.IsOccupiable(table, Context) && HasChairsFor(table, party);

    /// <summary>Returns whether the table matches guests of this colour.</summary>
    public static bool Suits(GameEntity table, StationColor colour) =>
        colour != StationColor.kNone && table.hasColor
        && (table.color.color == colour || table.color.color == StationColor.kAll);

    /// <summary>Returns the colour of the first guest in the party whom the table suits.</summary>
    public static StationColor FindColourFor(GameEntity table, GameEntity? party) =>
        GameNodeUtils.FindFirst(party, Context, guest => guest.hasColor && Suits(table, guest.color.color))?.color.color
        ?? StationColor.kNone;

    /// <summary>
    /// Returns whether larger parties in line would lack the table, while a smaller one is free for this party.
    /// </summary>
    public static bool IsNeededByOthers(GameEntity table, GameEntity party)
    {
        var free = Array.FindAll(
            Context.GetGroup(GameMatcher.CustomerStation).GetEntities(),
            one => one != table && CustomerStationUtils.IsOccupiable(one, Context));
        var chairs = CustomerStationUtils.MaxCustomerCapacity(table, Context);
        var smaller = Array.Find(
            free, one => CustomerStationUtils.MaxCustomerCapacity(one, Context) < chairs && HasChairsFor(one, party));
        if (smaller is null)
            return false;
        var larger = Array.FindAll(
            Context.GetGroup(GameMatcher.CustomerParty).GetEntities(),
            other => other != party && CustomerUtils.IsInLineState(other) && !HasChairsFor(smaller, other));
        return larger.Length > free.Count(one => Array.Exists(larger, other => HasChairsFor(one, other)));
    }

    /// <summary>Returns the free tables with enough chairs for the party, the best one first.</summary>
    public static IEnumerable<GameEntity> FindFor(GameEntity party) =>
        Context.GetGroup(GameMatcher.CustomerStation).GetEntities()
            .Where(table => IsFreeFor(table, party))
            .OrderBy(table => IsNeededByOthers(table, party))
            .ThenBy(table => FindColourFor(table, party) == StationColor.kNone);

    private static bool HasChairsFor(GameEntity table, GameEntity party) =>
        CustomerStationUtils.CanAccomodateCustomerParty(table, party, Context);
}
