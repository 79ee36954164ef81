using Marrowick.Game;

namespace Marrowick.Driver;

internal static class QuickPlayStops
{
    [Stop("InfiniteQuickPlayLevelIntro", From = "Map", Player = "all")]
    public static void ToDealtLevel(GameRun run) => run.Tap("PlayButton/Play");

    [Stop("InfiniteModeUnlocked", From = "Map", Player = "all")]
    public static void ToWelcome(GameRun run) => SceneManager.Instance.ForcePushScene(ScenePaths.kInfiniteModeUnlocked);
}
