/*
 * A store tile that groups packages under a title, built from server data by Parse or by a
 * subclass through the constructor.
 */
namespace Marrowick.Game;

public class GlobalStoreTile(int id, string name, string locIdTitle, StorePackage[]? packages, int order)
    : ObjectWithIntId(id)
{
    public static readonly Func<DictParser, GlobalStoreTile> Parse = parser => new(
        parser.GetOptInt("id", 0),
        parser.GetOptString("name", ""),
        parser.GetOptString("locIdTile", ""),
        parser.GetParsedObjects("packages", StorePackage.Parse),
        parser.GetOptInt("order", 0));

    public readonly string name = name;
    public readonly string locIdTitle = locIdTitle;
    /// <summary>
    /// Null becomes an empty array, so the expiry check needs no null test.
    /// </summary>
    public readonly StorePackage[] packages = packages ?? [];
    public readonly int order = order;

    /// <summary>
    /// One expired package is enough; no packages gives false.
    /// </summary>
    public bool HasExpiredStorePackages(long serverTimeMS) => packages.Any(package => package.IsExpired(serverTimeMS));
}
