namespace Marrowick.Server;

/// <summary>How the shop is laid out.</summary>
internal sealed record StoreTable(StoreTable.Tile[] StoreTiles, StoreTable.Deals DailyDeals)
{
    /// <summary>A part of the shop, for packages of one kind.</summary>
    internal sealed record Tile(int Id, string Name, string LocIdTile);

    /// <summary>Ids of packages.</summary>
    /// <param name="InTurn">One of them each day. The first also stands in for the others.</param>
    /// <param name="ForGuests">Hearts, for each guest. They share the turn of the first of them.</param>
    internal sealed record Deals(int[] Always, int[] InTurn, int[] ForGuests);
}
