/*
 * Leads to the gift windows, partly through the buttons in the town's column and partly by calls
 * into the game. ToBegunJar returns to the town and calls ToJar again, while the coming-soon and
 * event-over panels share OpenJar. ToMixedGifts carries on from the delivery that ToDelivery left
 * open.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>
/// Stops for recurring gifts: the weekly delivery, the oyster jar, the tasting board and the morning basket.
/// </summary>
internal static class GiftStops
{
    [Stop("DailyLoginRewards", From = "Map", Player = "1-2-6", ChangesPlayer = true)]
    public static void ToDelivery(GameRun run)
    {
        // The window is shown only once there is a current delivery state for it to show.
        run.Until(WeeklyDeliveryManager.Instance.HasCurrentDeliveryState, what: "a delivery");
        WeeklyDeliveryUI.Show();
    }

    [Stop("DailyLoginRewards.Mixed", From = "DailyLoginRewards", Back = "Map", ChangesPlayer = true)]
    public static void ToMixedGifts(GameRun run)
    {
        run.Tap("DailyLoginRewards/Confirm");
        run.Wait(4);
    }

    [Stop("PackAndSaveModal", From = "Map", Player = "pizzeria")]
    public static void ToJar(GameRun run) => run.TapInColumn("HudJarButton");

    [Stop("PackAndSaveModal.Progress", From = "PackAndSaveModal", ChangesPlayer = true)]
    public static void ToBegunJar(GameRun run)
    {
        // Begin leads back to the town, so the jar has to be opened a second time to show its
        // progress.
        run.Tap("PackAndSaveModal/Begin");
        run.AwaitScene("Map");
        ToJar(run);
    }

    /// <summary>Opens the window from code, because the town has no button for it between two jars.</summary>
    [Stop("PackAndSaveModal.Soon", From = "Map", Player = "pizzeria")]
    public static void ToNextJar(GameRun run) => OpenJar(PackAndSaveModalController.PackAndSaveModalType.kComingSoon);

    [Stop("PackAndSaveModal.Over", From = "Map", Player = "pizzeria")]
    public static void ToLastJar(GameRun run) => OpenJar(PackAndSaveModalController.PackAndSaveModalType.kEventOver);

    [Stop("BriskoDelightScreen", From = "Map", Player = "pizzeria")]
    public static void ToBoard(GameRun run) => run.TapInColumn("HudBoardButton");

    [Stop("DailyDripBellmoorModal", From = "Map", Player = "pizzeria")]
    public static void ToBasket(GameRun run) => run.TapInColumn("HudBasketButton");

    [Stop("SweepstakesEntryModal", From = "Map", Trial = "outside")]
    public static void ToDraw(GameRun run) =>
        DeepLinkHelper.NavigateToSweepstakesModal();

    /// <summary>
    /// Opens the asked panel for the first key of the vault events. First throws on an empty
    /// collection, so at least one vault event must exist when this runs.
    /// </summary>
    private static void OpenJar(PackAndSaveModalController.PackAndSaveModalType panel) =>
        PackAndSaveModalController.Open(panel, VaultEventManager.Instance.GetVaultEvents().Keys.First());
}
