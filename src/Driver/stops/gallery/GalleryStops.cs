/*
 * Pushes the two gallery scenes from their asset bundle and reaches two sample modals by tapping
 * inside the widget gallery, so ToThanks and ToReminders need GalleryWidgets on screen.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class GalleryStops
{
    /// <summary>Opened over the town, because some samples need a player.</summary>
    [Stop("GalleryWidgets", From = "Map")]
    public static void ToWidgets(GameRun run) =>
        SceneManager.Instance.PushScene(new AssetPath("bundle_gallery", "GalleryWidgets"));

    [Stop("GalleryCutscenes", From = "Map", Player = "diner")]
    public static void ToCutscenes(GameRun run) =>
        SceneManager.Instance.PushScene(new AssetPath("bundle_gallery", "GalleryCutscenes"));

    [Stop("AdRewardModal", From = "GalleryWidgets")]
    public static void ToThanks(GameRun run) => run.Tap("Thanks");

    [Stop("PushNotificationModal", From = "GalleryWidgets")]
    public static void ToReminders(GameRun run) => run.Tap("Reminders");
}
