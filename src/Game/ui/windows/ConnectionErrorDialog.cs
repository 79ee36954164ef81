/*
 * Tells the player that the connection is lost or the server is under maintenance, and carries out
 * the chosen way on. TryToShowConnectionLostModal makes the instance when needed and calls Show,
 * which fills the texts, claims the back key and opens the window. The buttons go through Choose,
 * which closes the dialog and then hands over to HttpUtils. Template and instance are held in a
 * Place obtained from GameState, so the static methods share them.
 */
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Dialog for a lost connection, with the options to retry, restart or ignore. A single instance above everything else,
/// created on first use.
/// </summary>
public sealed class ConnectionErrorDialog : Component
{
    private const string Texts = "Network:ConnectionLostModal:";

    [Authored] internal Label titleText;
    [Authored] internal Label subTitleText;
    [Authored] internal Label messageText;
    [Authored] internal Label retryButtonText;
    [Authored] internal Label restartButtonText;
    [Authored] internal Label ignoreButtonText;

    /// <summary>Details for a bug report.</summary>
    [Authored] internal Label debugMessageText;
    [Authored] internal Label timestampText;

    [Authored] internal SceneObject retryButton;
    [Authored] internal WindowMotion m_RootToShow;

    /// <summary>
    /// True from Show to Close. Show acts only when it is false, Close and Choose only when it is
    /// true, so a second tap on a button of a closed dialog does nothing.
    /// </summary>
    private bool m_ShowingModal;

    /// <summary>Name of the failed request, for metrics.</summary>
    private string m_MetricsModalId = "";

    private int m_FailedAttempts;

    /// <summary>Built-in dialog, unless a test provides its own. Loaded on first use.</summary>
    public static SceneObject? ShippedPrefab
    {
        get
        {
            // While no template is found, each read tries to load it again, and callers must
            // expect null.
            var place = GameState.Of<Place>();
            if (place.Template == null)
                place.Template = Runtime.Bundles.BuiltIn.Load<SceneObject>("Prefabs/ConnectionErrorDialog");
            return place.Template;
        }
        // Counts for a dialog made later; one that exists already is kept.
        set => GameState.Of<Place>().Template = value;
    }

    /// <param name="maintenanceModal">Whether the server is down for maintenance.</param>
    /// <param name="description">Text id with placeholders for start and end of the maintenance.</param>
    public static void TryToShowConnectionLostModal(bool maintenanceModal, string description)
    {
        // The maintenance modal takes precedence, but only if it reports that it was shown. When
        // ShowMaintenanceModalIfNeeded returns false, this dialog appears after all.
        if (MaintenanceUtils.ShouldShowMaintenanceModal() && MaintenanceUtils.ShowMaintenanceModalIfNeeded())
            return;
        var place = GameState.Of<Place>();
        // Also tries again if an earlier Make returned null.
        if (place.Dialog == null)
            place.Dialog = Make();
        if (place.Dialog != null)
            place.Dialog.Show(maintenanceModal, description);
    }

    public static void CloseIfOpen()
    {
        // Looks up the instance without making one, as before the first use there is nothing to
        // close.
        var dialog = GameState.Of<Place>().Dialog;
        if (dialog != null)
            dialog.Close();
    }

    /// <summary>Does nothing when it is already open.</summary>
    public void Show(bool maintenanceModal, string description)
    {
        if (m_ShowingModal)
            return;
        m_ShowingModal = true;
        // Where Find returns an empty text, Write puts in the English default, so the buttons are
        // labelled even if the texts are missing.
        SetRetryButtonText(Find("Retry"));
        SetRestartButtonText(Find("Restart"));
        Write(ignoreButtonText, Find("Ignore"), "Ignore");
        if (maintenanceModal)
            TellMaintenance(description);
        else
            TellConnectionLost();
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnIgnoreButtonPressed, false, staysOnTop: true);
        m_RootToShow.Open();
    }

    public void Close()
    {
        if (!m_ShowingModal)
            return;
        m_ShowingModal = false;
        AndroidBackButtonManager.UnregisterBackButtonAction(OnIgnoreButtonPressed);
        m_RootToShow.Close();
    }

    /// <summary>Null for the default text about a lost connection, as in the methods below.</summary>
    public void SetTitle(string? title) => Write(titleText, title, "Connection Lost!");

    public void SetSubTitle(string? subTitle) =>
        Write(subTitleText, subTitle, "You have lost connection with the server!");

    public void SetMessage(string? message) =>
        Write(messageText, message, "Please check your internet connection and try again.");

    public void SetRetryButtonText(string? text) => Write(retryButtonText, text, "Retry");

    public void SetRestartButtonText(string? text) => Write(restartButtonText, text, "Restart");

    public void OnRetryButtonPressed() => Choose("CONNECTION_RETRY", HttpUtils.Retry);

    public void OnRestartButtonPressed() => Choose("CONNECTION_RESTART", HttpUtils.RestartGame);

    /// <summary>Drops the failed request and continues with the others. The back key calls this too.</summary>
    public void OnIgnoreButtonPressed() => Choose(null, HttpUtils.Ignore);

    /// <param name="name">Name for metrics.</param>
    private void Choose(string? name, Action way)
    {
        if (!m_ShowingModal)
            return;
        // Ignoring passes no name and so logs no event.
        if (name is not null)
            LogEvent(name, m_FailedAttempts);
        // Close first, because the action may fail at once and show the dialog again.
        Close();
        way();
    }

    private static ConnectionErrorDialog? Make()
    {
        if (ShippedPrefab == null)
        {
            // The player sees no dialog in this case, so the log carries the session's error
            // description, limited to one entry.
            var text = new StringBuilder("There is no dialog to tell the player that the connection is lost: ");
            SessionManager.Instance.AppendErrorDescription(text);
            DebugUtils.LogError(text.ToString(), maxRepetitions: 1);
            return null;
        }
        var made = ShippedPrefab.Copy();
        // Otherwise the instance kept in Place would go away with the scene in which it was made.
        Runtime.Scenes.MakeSurvivor(made);
        return made.GetComponent<ConnectionErrorDialog>();
    }

    private void TellMaintenance(string description)
    {
        var window = MaintenanceWindow.Configured.GetValueOrDefault();
        SetTitle(StringManager.Instance.GetStringOrEmpty("maintenance_model:title"));
        // SetSubTitle would replace the empty text with the default about a lost connection.
        // Write, with its empty fallback, hides the label.
        Write(subTitleText, "");
        SetMessage(StringManager.Instance.GetString(
            description, [MaintenanceUtils.LocalText(window.Start), MaintenanceUtils.LocalText(window.End)]));
        SceneNodeView.SetActive(retryButton, false);
    }

    private void TellConnectionLost()
    {
        SetTitle(Find("Title"));
        SetSubTitle(Find("SubTitle"));
        SetMessage(Find("Message"));
        // Set on each showing, because the same instance may have hidden the button for
        // maintenance before.
        SceneNodeView.SetActive(retryButton, HttpUtils.CanRetry);

        var failed = HttpUtils.GetMarrowickApiHttpClient().GetLastFailedRequest();
        // Without a failed request these become 0 attempts and the id "generic". They must be set
        // before LogEvent, which reads the id, and they are kept for the event of the button
        // pressed later.
        m_FailedAttempts = failed?.NumAttempts ?? 0;
        m_MetricsModalId = failed?.Path ?? "generic";
        LogEvent("CONNECTION_LOST", 0);
        FirebaseReporter.LogConnectionLost(
            m_MetricsModalId,
            failed?.ResponseCode ?? 0,
            LocalDevSettingsController.GetCurrentAppVersion(),
            SessionManager.Instance.StaticDataVersion,
            m_FailedAttempts);

        var details = new StringBuilder();
        SessionManager.Instance.AppendErrorDescription(details);
        Write(debugMessageText, details.ToString());
        Write(timestampText, MaintenanceUtils.LocalText(ServerTimeController.Instance.GetServerDateTime()));
    }

    private void LogEvent(string what, int attempts) => VeskaAnalyticsManager.Instance.LogEvent(
        m_MetricsModalId, "APP", what, v: attempts, data: new Dictionary<string, object?>
        {
            ["app_version"] = LocalDevSettingsController.GetCurrentAppVersion(),
            ["config_version"] = SessionManager.Instance.StaticDataVersion,
        });

    private static string Find(string id) => StringManager.Instance.GetStringOrEmpty(Texts + id);

    /// <param name="otherwise">Fallback text.</param>
    private static void Write(Label label, string? text, string otherwise = "")
    {
        // Null and empty count alike: SetTitle(null) and SetTitle("") both write "Connection
        // Lost!".
        text = string.IsNullOrEmpty(text) ? otherwise : text;
        label.Text = text;
        // Hide empty labels, as they would take up space.
        label.SceneObject.IsActive = text.Length > 0;
    }

    private sealed class Place
    {
        public SceneObject? Template;
        public ConnectionErrorDialog? Dialog;
    }
}
