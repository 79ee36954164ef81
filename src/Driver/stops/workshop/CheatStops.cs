using Marrowick.Game;

namespace Marrowick.Driver;

internal static class CheatStops
{
    [Stop("CharacterCheats", From = "Cheats", Player = "diner")]
    public static void ToCharacters(GameRun run) => SceneManager.Instance.PushScene(ScenePaths.kCharacterCheats);

    [Stop("TutorialCheats", From = "Cheats")]
    public static void ToTutorials(GameRun run) => SceneManager.Instance.PushScene(ScenePaths.kTutorialCheats);

    [Stop("SocialTeamCheatsModal", From = "Cheats", Player = "diner")]
    public static void ToTeams(GameRun run) => SocialTeamCheatsModal.Show();
}
