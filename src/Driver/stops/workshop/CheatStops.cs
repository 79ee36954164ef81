/*
 * Opens pages of the cheat menu by two taps whose order matters, since the first one opens the tab
 * that holds the button for the second.
 */
namespace Marrowick.Driver;

internal static class CheatStops
{
    [Stop("CharacterCheats", From = "Cheats", Player = "diner")]
    public static void ToCharacters(GameRun run)
    {
        run.Tap("Map");
        run.Tap("Characters");
    }

    [Stop("TutorialCheats", From = "Cheats")]
    public static void ToTutorials(GameRun run)
    {
        run.Tap("Map");
        run.Tap("Tutorials");
    }

    [Stop("SocialTeamCheatsModal", From = "Cheats", Player = "diner")]
    public static void ToTeams(GameRun run)
    {
        run.Tap("Player");
        run.Tap("Teams");
    }
}
