/*
 * Covers the endless quick-play mode: its intro, its welcome and rules windows, and what follows a
 * win. ToBiscuit and ToDig begin at the intro and play through WinDealtLevel; ToBiscuit stops at
 * the stars, while ToDig goes through the outro and wins a second time.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class QuickPlayStops
{
    /// <summary>
    /// One name serves as stop, starting point, awaited scene and first part of the Play button's
    /// path.
    /// </summary>
    private const string Intro = "InfiniteQuickPlayLevelIntro";

    [Stop(Intro, From = "Map", Player = "all")]
    public static void ToDealtLevel(GameRun run) => run.Tap("PlayButton/Play");

    [Stop("InfiniteModeUnlocked", From = "Map", Player = "all")]
    public static void ToWelcome(GameRun run) => SceneManager.Instance.ForcePushScene(ScenePaths.kInfiniteModeUnlocked);

    [Stop("VovadazTreasureInfoModal", From = Intro)]
    public static void ToRulesOfDigs(GameRun run)
    {
        run.Wait(1.5);
        run.Tap("icon-info");
        run.AwaitScene("VovadazTreasureInfoModal");
        run.Wait(2);
    }

    [Stop("LevelOutro.Biscuit", From = Intro, IsMoment = true, Back = "Rewards")]
    public static void ToBiscuit(GameRun run)
    {
        WinDealtLevel(run);
        run.Await("Stars/Tap to continue");
        run.Wait(1);
    }

    /// <summary>The second win earns enough biscuits for a dig.</summary>
    [Stop("Map.Dig", From = Intro, IsMoment = true, ChangesPlayer = true, Back = "GenericConfirmation")]
    public static void ToDig(GameRun run)
    {
        WinDealtLevel(run);
        run.GoThroughOutro();
        run.AwaitScene(Intro, 60);
        WinDealtLevel(run);
        run.GoThroughOutro();
        run.AwaitScene(Intro, 60);
        run.AwaitScene("Map");
        run.Wait(5);
    }

    private static void WinDealtLevel(GameRun run)
    {
        run.Wait(1.5);
        run.Tap($"{Intro}/Play");
        // The venue is not known beforehand, so any scene whose name starts with Venue_ will do,
        // such as Venue_3. Without a top scene the comparison is null == true, which is false, and
        // the wait goes on.
        run.Until(() => run.TopScene?.StartsWith("Venue_", StringComparison.Ordinal) == true, 60);
        run.Wait(2);
        run.EndShift(stars: 1);
    }
}
