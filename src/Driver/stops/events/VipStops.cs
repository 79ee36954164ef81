/*
 * Opens the VIP level intro and the windows around it by calls into the game from the town; only
 * ToRules taps, and so needs the intro that ToTable opened.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class VipStops
{
    private const int ThreeDays = 3 * 24 * 3600;

    /// <summary>Open on Thursdays.</summary>
    [Stop("VIPLevelIntro", From = "Map", Player = "2-2-8")]
    public static void ToTable(GameRun run)
    {
        // Skips 3 * 24 * 3600 = 259,200 seconds before the intro opens, so that it is shown for
        // the later day.
        run.Skip(ThreeDays);
        VIPLevelIntro.Open(null);
        // Waits for the animation of the pillars.
        run.AwaitScene("VIPLevelIntro");
        run.Wait(3);
    }

    [Stop("VIPInfo", From = "VIPLevelIntro")]
    public static void ToRules(GameRun run) => run.Tap("VIPLevelIntro/icon-info");

    [Stop("VIPIntro", From = "Map", Player = "2-2-8")]
    public static void ToInvitation(GameRun run) => SceneManager.Instance.ForcePushScene(ScenePaths.kVIPIntroModal);

    [Stop("VIPLocked", From = "Map", Player = "2-2-8")]
    public static void ToClosedTable(GameRun run) => VIPLockedModal.Open(null);

    [Stop("VIPCompleted", From = "Map", Player = "2-2-8")]
    public static void ToLastWin(GameRun run) => VIPCompletedModal.Open(null);

    [Stop("VIPExpired", From = "Map", Player = "2-2-8")]
    public static void ToClearedTable(GameRun run) => VIPExpiredModal.Open(null);
}
