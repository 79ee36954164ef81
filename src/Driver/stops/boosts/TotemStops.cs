using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>The reward of the first chapter's last level: half an hour of free shifts.</summary>
internal static class TotemStops
{
    [Stop("Map.FreeShifts", From = "Map", Player = "1-1-10", ChangesPlayer = true, Back = "GenericConfirmation")]
    public static void ToFreeShifts(GameRun run)
    {
        run.ShowLevel(10);
        run.StartLevel(10);
        run.FinishLevel();
        run.Await("FreeShiftsCounter");
        var quietFrames = 0;
        run.Until(() => (quietFrames = GoesOn(run) ? 0 : quietFrames + 1) > 100, seconds: 120, what: "the end of the story");
    }

    /// <summary>Skips the cut-scene in which the fog lifts. Returns true until it is over.</summary>
    private static bool GoesOn(GameRun run)
    {
        if (run.TopScene == ScenePaths.kMap.name)
            return !run.IsAtRest || SceneManager.Instance.StoryInProgress;
        if (run.IsAtRest && !run.TryTap("Skip"))
            run.Press(Key.Escape);
        return true;
    }

    /// <summary>Opened directly, because the game does not repeat what a reward explained.</summary>
    [Stop("TotemModal", From = "Map.FreeShifts", ChangesPlayer = true)]
    public static void ToNews(GameRun run)
    {
        var news = TotemStatusChangeTracker.Instance;
        TotemModal.Show(news.AddedTotemQueue, news.RemovedTotemQueue, null);
    }
}
