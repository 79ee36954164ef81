namespace Marrowick.Driver;

internal static class TownStops
{
    [Stop("Map", From = "Main", Back = "GenericConfirmation")]
    public static void ToTown(GameRun run) => run.Tap("Main/Play");

    [Stop("Map.AllStars", From = "Main", Player = "all", Back = "GenericConfirmation")]
    public static void ToTownWithAllStars(GameRun run) => ToTown(run);

    [Stop("SettingsMenu", From = "Map")]
    public static void ToSettings(GameRun run) => run.Tap("icon-gear");

    [Stop("LanguageMenu", From = "SettingsMenu")]
    public static void ToLanguages(GameRun run) => run.Tap("Language");
}
