using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>The last level of the first chapter gives half an hour of free shifts.</summary>
internal static class TotemStops
{
    [Stop("Map.FreeShifts", From = "Map", Player = "1-1-10", ChangesPlayer = true, Back = "GenericConfirmation")]
    public static void ToFreeShifts(GameRun run)
    {
        run.ShowLevel(10);
        run.StartLevel(10);
        run.FinishLevel();
        run.Await("FreeShiftsCounter");
        run.Wait(1);
    }

    /// <summary>Nobody opens it by itself yet.</summary>
    [Stop("TotemModal", From = "Map.FreeShifts", ChangesPlayer = true)]
    public static void ToNews(GameRun run)
    {
        var news = TotemStatusChangeTracker.Instance;
        TotemModal.Show(news.AddedTotemQueue, news.RemovedTotemQueue, null);
    }
}
