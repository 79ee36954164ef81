/*
 * Opens the catalog from the dock in town, and its second category from the open catalog.
 */
namespace Marrowick.Driver;

internal static class CatalogStops
{
    [Stop("MapCatalogModal", From = "Map", Player = "1-3-5")]
    public static void ToCatalog(GameRun run) => run.TapInDock("Catalog/icon-catalog");

    [Stop("MapCatalogModal.Looks", From = "MapCatalogModal", Back = "Category 2")]
    public static void ToLooks(GameRun run) => run.Tap("Category 2");
}
