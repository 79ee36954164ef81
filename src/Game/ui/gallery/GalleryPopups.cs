/*
 * Opens sample dialogs through shared helpers, using fixed texts, localisation keys or made-up
 * states. No state is kept here, so each call stands alone.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens sample popups that normally need a particular event.</summary>
public sealed class GalleryPopups : Component
{
    public void ShowMessages()
    {
        // Three popups are requested in a row without waiting for one to close: plain text,
        // localisation keys, and a text long enough to stretch the window.
        SceneUtils.DisplayGenericMessagePopup("The kitchen is ready", "See you at the counter!");
        SceneUtils.DisplayGenericLocalizedMessagePopup(
            "ConnectionLost:Title", "ConnectionLost:Body", "ConnectionLost:Button");
        SceneUtils.DisplayGenericMessagePopup(
            "The very last message before the long summer holidays",
            "It has a lot to tell: where the fish comes from, who has baked the cake, and why the lighthouse keeper "
            + "never pays for his coffee. The window grows with it.");
    }

    /// <summary>
    /// Borrows the texts of the quit dialog, and passes null where other callers could pass
    /// something to run.
    /// </summary>
    public void Ask() => SceneUtils.DisplayGenericLocalizedConfirmationPopup(
        "Quit:AndroidBackButton:Title", "Quit:AndroidBackButton:ConfirmMessage", "", "", null, isLeaving: true);

    /// <summary>Sends a request that fails, to show the dialog for a lost connection.</summary>
    public void LoseConnection() => SessionManager.Instance.ApiRequest(
        new HttpRequest(HttpMethod.kPost, "gallery", canFailSilently: false, null, null));

    public void Wait() => NetworkInProgressModal.Show(Endpoint.kMarrowickApi);

    public void LoseFile()
    {
        // Make may return null, and then no error is shown. The retry choice stays available
        // because retryDisabled is false.
        var window = BundleErrorView.Make();
        if (window != null)
            window.DisplayLoadBundleError("bundle_soup is missing", retryDisabled: false);
    }

    /// <summary>Shows a boost that starts and one that has expired.</summary>
    public void ShowTotems() => TotemModal.Show(
        [new TotemModalState(TotemBoostType.Frenzy, isExpired: false)],
        [new TotemModalState(TotemBoostType.GoldDrop, isExpired: true)],
        null);
}
