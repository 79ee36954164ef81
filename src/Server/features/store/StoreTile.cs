namespace Marrowick.Server;

/// <summary>Section of the shop with its packages, as sent to the game.</summary>
/// <param name="LocIdTile">Id of its title.</param>
internal sealed record StoreTile(int Id, string Name, string LocIdTile, int Order, PackageAnswer[] Packages)
{
    /// <summary>Creates the tile. A package may be in several tiles.</summary>
    public static StoreTile Make(Turn turn, string name, IEnumerable<PackageRules> packages)
    {
        var tiles = turn.Rules.Get<StoreTable>().StoreTiles;
        var place = Array.FindIndex(tiles, tile => tile.Name == name);
        return new StoreTile(
            tiles[place].Id,
            name,
            tiles[place].LocIdTile,
            place,
            [.. packages.Select(package => Marrowick.Server.Packages.Describe(turn, package))]);
    }
}
