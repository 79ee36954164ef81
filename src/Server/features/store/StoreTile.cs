namespace Marrowick.Server;

/// <summary>A part of the shop with its packages, as the game shows it.</summary>
/// <param name="LocIdTile">The id of its title.</param>
internal sealed record StoreTile(int Id, string Name, string LocIdTile, int Order, PackageAnswer[] Packages)
{
    /// <summary>With these packages, which another tile may have too.</summary>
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
