using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Campaign messages inside the game and their triggers. No service sends any here; events are written to the log, and
/// only if the player allows it.
/// </summary>
public sealed class SwrveManager : Component
{
    public const string kProductionEnv = "Production";
    public const string kAdhocEnv = "Adhoc";
    public const string kDevelopmentEnv = "Development";
    public const string kPlayerIdTemplate = "{player_id}";
    public const string kInstallIdTemplate = "{install_id}";

    /// <summary>Seconds until a message has closed.</summary>
    private const float ClosingSeconds = 0.25f;

    private string m_PlayerId = "";

    /// <summary>Opened after its message has closed.</summary>
    private string m_PendingInAppMessageDeepLink = "";

    public event Action? OnAppMessageShow;
    public event Action? OnAppMessageShowing;
    public event Action? OnAppMessageDismiss;

    public static SwrveManager Instance => Survivor.Get<SwrveManager>();

    /// <summary>Null before it is created and after it is destroyed.</summary>
    public static SwrveManager? InstanceOrNull => Survivor.GetOrNull<SwrveManager>();

    /// <summary>Subscribes early, for links that are opened before the first login.</summary>
    public void Initialize()
    {
        if (m_PlayerId.Length == 0)
            m_PlayerId = LocalSaveManager.Instance.GetPlayerId();
    }

    public void LogEvent(string eventName, IReadOnlyDictionary<string, string>? parameters = null) =>
        Note("Message event", eventName, parameters);

    /// <summary>Reports that the player is at a place where a message may be shown.</summary>
    public void LogInAppPlacementEvent(string eventName, IReadOnlyDictionary<string, string>? parameters = null) =>
        Note("Message placement", eventName, parameters);

    public void UpdateUserProperties(IReadOnlyDictionary<string, string> properties) =>
        Note("Message properties", "", properties);

    public void UpdateUserProperty(string key, string value) =>
        UpdateUserProperties(new Dictionary<string, string> { [key] = value });

    public void SetPlayerId(string playerId) => m_PlayerId = playerId;

    /// <summary>Whole hours: "UTC+01:00".</summary>
    public static string GetTimeZone()
    {
        var hours = Runtime.Clock.LocalDate.Offset.Hours;
        return $"UTC{(hours < 0 ? '-' : '+')}{Math.Abs(hours):00}:00";
    }

    /// <summary>Replaces placeholders for player and installation ids in the link.</summary>
    public void SetPendingInAppMessageDeepLink(string deeplink)
    {
        m_PendingInAppMessageDeepLink = deeplink
            .Replace(kPlayerIdTemplate, m_PlayerId.Replace(',', '_'))
            .Replace(kInstallIdTemplate, VeskaAnalyticsManager.Instance.GetAnalyticsDeviceId());
        // Omit the query, which may contain secret codes.
        DebugUtils.LogCrashBreadcrumb(
            $"Pending In App Message Deep Link: {m_PendingInAppMessageDeepLink.Split('?')[0]}");
    }

    /// <summary>Called when the player has pressed a button of a message; the link may be empty.</summary>
    public void CheckForPendingDeepLink(string deeplink)
    {
        if (deeplink.Length > 0)
            SetPendingInAppMessageDeepLink(deeplink);
        CallLater(nameof(ConsumePendingDeepLink), ClosingSeconds);
    }

    public void OnAppMessageShowEvent() => InvokeUtils.ProtectedInvoke(OnAppMessageShow);

    public void OnAppMessageShowingEvent() => InvokeUtils.ProtectedInvoke(OnAppMessageShowing);

    public void OnAppMessageDismissEvent()
    {
        InvokeUtils.ProtectedInvoke(OnAppMessageDismiss);
        if (m_PendingInAppMessageDeepLink.Length > 0)
            CallLater(nameof(HandleDeepLink), ClosingSeconds);
    }

    /// <summary>Never calls back, as there is no service.</summary>
    public void GetDebugDashboardData(Action<string, List<string>, List<string>, List<string>> onReceived) { }

    /// <summary>Opens the pending link, or else the one that started the game.</summary>
    private void ConsumePendingDeepLink()
    {
        var launchLink = DeepLinkManager.Instance.CheckForDeepLink();
        if (m_PendingInAppMessageDeepLink.Length == 0 && launchLink.Length > 0)
            SetPendingInAppMessageDeepLink(launchLink);
        HandleDeepLink();
    }

    private void HandleDeepLink()
    {
        var link = m_PendingInAppMessageDeepLink;
        m_PendingInAppMessageDeepLink = "";
        if (link.Length > 0)
            DeepLinkManager.HandleUrl(link, requireLogin: false, allowOpenUrlFallback: true);
    }

    private static void Note(string title, string name, IReadOnlyDictionary<string, string>? values)
    {
        if (LocalCentralServices.AllowsTargeting)
            Log.Debug($"{title} {name} {MobileNotificationWrapper.DictionaryToString(values)}".TrimEnd());
    }
}
