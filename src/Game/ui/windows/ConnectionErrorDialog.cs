using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Tells the player that the connection is lost, and lets him try again, begin anew or do without. There is one, above
/// everything else, from the first time that it is needed.
/// </summary>
public sealed class ConnectionErrorDialog : Component
{
    private const string Texts = "Network:ConnectionLostModal:";

    [Authored] internal Label? titleText;
    [Authored] internal Label? subTitleText;
    [Authored] internal Label? messageText;
    [Authored] internal Label? retryButtonText;
    [Authored] internal Label? restartButtonText;
    [Authored] internal Label? ignoreButtonText;

    /// <summary>For the player's report.</summary>
    [Authored] internal Label? debugMessageText;
    [Authored] internal Label? timestampText;

    [Authored] internal SceneObject? retryButton;
    [Authored] internal WindowMotion? m_RootToShow;

    private bool m_ShowingModal;

    /// <summary>The call that failed, as the statistics name it.</summary>
    private string m_MetricsModalId = "";

    private int m_FailedAttempts;

    /// <summary>The built-in one, unless a test has brought its own. It is not loaded before it is needed.</summary>
    public static SceneObject? ShippedPrefab
    {
        get
        {
            var place = GameState.Of<Place>();
            if (place.Template == null)
                place.Template = Runtime.Bundles.BuiltIn.Load<SceneObject>("Prefabs/ConnectionErrorDialog");
            return place.Template;
        }
        set => GameState.Of<Place>().Template = value;
    }

    /// <param name="maintenanceModal">The server is down on purpose.</param>
    /// <param name="description">The id of a text about that, which takes its start and end.</param>
    public static void TryToShowConnectionLostModal(bool maintenanceModal, string description)
    {
        if (MaintenanceUtils.ShouldShowMaintenanceModal() && MaintenanceUtils.ShowMaintenanceModalIfNeeded())
            return;
        var place = GameState.Of<Place>();
        if (place.Dialog == null)
            place.Dialog = Make();
        if (place.Dialog != null)
            place.Dialog.Show(maintenanceModal, description);
    }

    public static void CloseIfOpen()
    {
        var dialog = GameState.Of<Place>().Dialog;
        if (dialog != null)
            dialog.Close();
    }

    /// <summary>Changes nothing while it is open.</summary>
    public void Show(bool maintenanceModal, string description)
    {
        if (m_ShowingModal)
            return;
        m_ShowingModal = true;
        SetRetryButtonText(Find("Retry"));
        SetRestartButtonText(Find("Restart"));
        Write(ignoreButtonText, Find("Ignore"), "Ignore");
        if (maintenanceModal)
            TellMaintenance(description);
        else
            TellConnectionLost();
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnIgnoreButtonPressed, false, staysOnTop: true);
        if (m_RootToShow != null)
            m_RootToShow.Open();
    }

    public void Close()
    {
        if (!m_ShowingModal)
            return;
        m_ShowingModal = false;
        AndroidBackButtonManager.UnregisterBackButtonAction(OnIgnoreButtonPressed);
        if (m_RootToShow != null)
            m_RootToShow.Close();
    }

    /// <summary>Without a text this and the others show what is right for a lost connection.</summary>
    public void SetTitle(string? title) => Write(titleText, title, "Connection Lost!");

    public void SetSubTitle(string? subTitle) =>
        Write(subTitleText, subTitle, "You have lost connection with the server!");

    public void SetMessage(string? message) =>
        Write(messageText, message, "Please check your internet connection and try again.");

    public void SetRetryButtonText(string? text) => Write(retryButtonText, text, "Retry");

    public void SetRestartButtonText(string? text) => Write(restartButtonText, text, "Restart");

    public void OnRetryButtonPressed() => Choose("CONNECTION_RETRY", HttpUtils.Retry);

    public void OnRestartButtonPressed() => Choose("CONNECTION_RESTART", HttpUtils.RestartGame);

    /// <summary>Also what the back key does. The calls that wait go on without the one that has failed.</summary>
    public void OnIgnoreButtonPressed() => Choose(null, HttpUtils.Ignore);

    /// <param name="name">In the statistics.</param>
    private void Choose(string? name, Action way)
    {
        if (!m_ShowingModal)
            return;
        if (name is not null)
            LogEvent(name, m_FailedAttempts);
        // First: the way may fail at once, and then the dialog has to come back.
        Close();
        way();
    }

    private static ConnectionErrorDialog? Make()
    {
        if (ShippedPrefab == null)
        {
            var text = new StringBuilder("There is no dialog to tell the player that the connection is lost: ");
            SessionManager.Instance.AppendErrorDescription(text);
            DebugUtils.LogError(text.ToString(), maxRepetitions: 1);
            return null;
        }
        var made = ShippedPrefab.Copy();
        Runtime.Scenes.MakeSurvivor(made);
        return made.GetComponent<ConnectionErrorDialog>();
    }

    private void TellMaintenance(string description)
    {
        var window = MaintenanceWindow.Configured.GetValueOrDefault();
        SetTitle(StringManager.Instance.GetStringOrEmpty("maintenance_model:title"));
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
        SceneNodeView.SetActive(retryButton, HttpUtils.CanRetry);

        var failed = HttpUtils.GetMarrowickApiHttpClient().GetLastFailedRequest();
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

    /// <param name="otherwise">Shown when there is no text.</param>
    private static void Write(Label? label, string? text, string otherwise = "")
    {
        if (label == null)
            return;
        text = string.IsNullOrEmpty(text) ? otherwise : text;
        label.Text = text;
        // An empty line would take up room.
        label.SceneObject.IsActive = text.Length > 0;
    }

    private sealed class Place
    {
        public SceneObject? Template;
        public ConnectionErrorDialog? Dialog;
    }
}
