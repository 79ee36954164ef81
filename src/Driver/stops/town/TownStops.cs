/*
 * Enters the town and opens what lies directly behind it: map markers, modals and settings. Some
 * stops tap as a player would, while NotEnoughStars and UnlockVenueModal call the game directly
 * with fixed values. The Player named in an attribute matters, since markers and offers depend on
 * progress.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class TownStops
{
    [Stop("Map", From = "Main", Back = "GenericConfirmation")]
    public static void ToTown(GameRun run) => run.Tap("Main/Play");

    /// <summary>
    /// Takes the same way as ToTown; only the player differs.
    /// </summary>
    [Stop("Map.AllStars", From = "Main", Player = "all", Back = "GenericConfirmation")]
    public static void ToTownWithAllStars(GameRun run) => ToTown(run);

    [Stop("MapGroupSelect", From = "Map", Player = "1-1-2")]
    public static void ToLooks(GameRun run)
    {
        run.Tap("Marker diner_terrace");
        run.AwaitScene("MapGroupSelect");
        run.Await("coral_mapgroupselect_button");
    }

    [Stop("MapConstructionSpeedup", From = "Map", Player = "1-1-9", ChangesPlayer = true)]
    public static void ToConstruction(GameRun run)
    {
        run.Tap("Marker fountain");
        run.Tap("teapot_mapgroupselect_button");
        run.Tap("Confirm");
        // Confirming leads back to the town, and the last tap needs an object there.
        run.AwaitScene("Map");
        run.Tap("ConstructionDoober");
    }

    [Stop("NotEnoughStars", From = "Map")]
    public static void ToMissingStars(GameRun run) =>
        NotEnoughStarsModal.PushModal(3, new LevelSelection(new LevelPath(1, 1, 1), Level.LevelType.story));

    /// <summary>
    /// Fills the modal in the callback, because its component can only be found once the scene is
    /// there.
    /// </summary>
    [Stop("UnlockVenueModal", From = "Map", Player = "3-2-4")]
    public static void ToVenueOffer(GameRun run) => SceneManager.Instance.PushScene(
        ScenePaths.kUnlockVenueModal, scene => SceneUtils.GetComponentInScene<UnlockVenueModal>(scene)!.Populate(11));

    [Stop("SettingsMenu", From = "Map")]
    public static void ToSettings(GameRun run) => run.Tap("icon-gear");

    [Stop("LanguageMenu", From = "SettingsMenu")]
    public static void ToLanguages(GameRun run) => run.Tap("Language");
}
