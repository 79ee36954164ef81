/*
 * Shows the supper club's welcome, notices, prize and tables. The club depends on the day, so
 * ToWelcome and ToNews first move the game's time ahead and refresh the events, and open their
 * modal only in the callback. ToTables continues from the welcome and needs no skip of its own.
 * The other modals get what they show as arguments and do not wait for the day.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Stops for the supper club.</summary>
internal static class SupperStops
{
    /// <summary>
    /// In seconds, 432,000. It leads from Monday, the day of the regatta, to Saturday, when the
    /// club is open.
    /// </summary>
    private const int FiveDays = 5 * 24 * 3600;

    /// <summary>
    /// Looked up anew at each use, so the callbacks below get the instance as it is after the
    /// refresh. Null if there is none.
    /// </summary>
    private static LTEventInstance? Club => LTEventManager.Instance.GetInstanceForEventWithId(3);

    /// <summary>Open on Saturdays.</summary>
    [Stop("VVEIntroOutroModal", From = "Map", Player = "all", ChangesPlayer = true)]
    public static void ToWelcome(GameRun run)
    {
        // The time has to move before the refresh, or the events would be refreshed for the old
        // day.
        run.Skip(FiveDays);
        LTEventManager.Instance.RefreshEventInstances(
            force: true, static _ => VVEIntroOutroModal.Show(VVEIntroOutroModal.Mode.Intro, Club, null));
    }

    [Stop("VVEComingSoonModal", From = "Map", Player = "all", ChangesPlayer = true)]
    public static void ToNews(GameRun run)
    {
        run.Skip(FiveDays);
        LTEventManager.Instance.RefreshEventInstances(force: true, static _ => VVEComingSoonModal.Show(Club));
    }

    [Stop("VVENotEnoughProgressModal", From = "Map", Player = "all")]
    public static void ToHint(GameRun run) =>
        VVENotEnoughProgressModal.Show("Not yet", "Reach level 5 of chapter 4 first.", "Let’s go", null);

    [Stop("VVEAllLevelsPlayedModal", From = "Map", Player = "all")]
    public static void ToEnd(GameRun run) => VVEAllLevelUnlockedModal.Open(null);

    [Stop("VVERewardModal", From = "Map", Player = "all")]
    public static void ToPrize(GameRun run) => VVERewardModal.Open(
        new ItemQuantity(AwardableItemType.MapItem, 500501, 1), static _ => { }, static () => { });

    /// <summary>Opens over the glasshouse.</summary>
    [Stop("SupperSample", From = "Map", Player = "all", IsDeveloper = true)]
    public static void ToSample(GameRun run)
    {
        // The path is put together from the bundle of VVEButton and the name of the scene, which
        // is then awaited by that same name.
        SceneManager.Instance.PushScene(new AssetPath(VVEButton.Bundle, "SupperSample"));
        run.AwaitScene("SupperSample");
        run.Tap("SupperSample/icon-wheel");
        run.Await("Play the next");
    }

    /// <summary>Opens the tables with the first one selected.</summary>
    [Stop("VVEEventLevelSelectModal", From = "VVEIntroOutroModal", ChangesPlayer = true, Back = "Side/icon-close")]
    public static void ToTables(GameRun run)
    {
        run.Tap("VVEIntroOutroModal/Play");
        // The name is asked for between the welcome and the tables. Both scenes get a limit of 60
        // instead of the default.
        run.AwaitScene("NameEntryModal", 60);
        run.Settle();
        run.Tap("That's me!");
        run.AwaitScene("VVEEventLevelSelectModal", 60);
        run.Wait(4);
        run.Tap("Table1/Touch");
        run.Wait(2);
    }
}
