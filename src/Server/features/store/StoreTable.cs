namespace Marrowick.Server;

/// <summary>Layout of the shop.</summary>
internal sealed record StoreTable(StoreTable.Tile[] StoreTiles, StoreTable.Deals DailyDeals)
{
    /// <summary>Section of the shop.</summary>
    internal sealed record Tile(int Id, string Name, string LocIdTile);

    /// <summary>Ids of packages.</summary>
    /// <param name="InTurn">One of them is sold each day. The first is the fallback for the others.</param>
    /// <param name="ForGuests">Hearts for each guest. They share the day of the first.</param>
    internal sealed record Deals(int[] Always, int[] InTurn, int[] ForGuests);
}
