using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Messages of the makers inside the game, and what brings them up. No service sends any to this machine; events are
/// lines of the log, and only while the player allows it.
/// </summary>
public sealed class SwrveManager : Component
{
    public const string kProductionEnv = "Production";
    public const string kAdhocEnv = "Adhoc";
    public const string kDevelopmentEnv = "Development";
    public const string kPlayerIdTemplate = "{player_id}";
    public const string kInstallIdTemplate = "{install_id}";

    /// <summary>In seconds: a message has gone by then.</summary>
    private const float TimeToGo = 0.25f;

    private string m_PlayerId = "";

    /// <summary>Followed when the message that holds it has gone.</summary>
    private string m_PendingInAppMessageDeepLink = "";

    public event Action? OnAppMessageShow;
    public event Action? OnAppMessageShowing;
    public event Action? OnAppMessageDismiss;

    public static SwrveManager Instance => Survivor.Get<SwrveManager>();

    /// <summary>Null when there is none, or none any more.</summary>
    public static SwrveManager? InstanceOrNull => Survivor.GetOrNull<SwrveManager>();

    /// <summary>For links that are followed before the first login.</summary>
    public void Initialize()
    {
        if (m_PlayerId.Length == 0)
            m_PlayerId = LocalSaveManager.Instance.GetPlayerId();
    }

    public void LogEvent(string eventName, IReadOnlyDictionary<string, string>? parameters = null) =>
        Note("Message event", eventName, parameters);

    /// <summary>The player is at a place where a message could come up.</summary>
    public void LogInAppPlacementEvent(string eventName, IReadOnlyDictionary<string, string>? parameters = null) =>
        Note("Message placement", eventName, parameters);

    public void UpdateUserProperties(IReadOnlyDictionary<string, string> properties) =>
        Note("Message properties", "", properties);

    public void UpdateUserProperty(string key, string value) =>
        UpdateUserProperties(new Dictionary<string, string> { [key] = value });

    public void SetPlayerId(string playerId) => m_PlayerId = playerId;

    /// <summary>In whole hours: "UTC+01:00".</summary>
    public static string GetTimeZone()
    {
        var hours = Runtime.Clock.LocalDate.Offset.Hours;
        return $"UTC{(hours < 0 ? '-' : '+')}{Math.Abs(hours):00}:00";
    }

    /// <summary>Links may leave room for the player and for this installation.</summary>
    public void SetPendingInAppMessageDeepLink(string deeplink)
    {
        m_PendingInAppMessageDeepLink = deeplink
            .Replace(kPlayerIdTemplate, m_PlayerId.Replace(',', '_'))
            .Replace(kInstallIdTemplate, VeskaAnalyticsManager.Instance.GetAnalyticsDeviceId());
        // The query may hold codes that nobody else should read.
        DebugUtils.LogCrashBreadcrumb(
            $"Pending In App Message Deep Link: {m_PendingInAppMessageDeepLink.Split('?')[0]}");
    }

    /// <summary>The player has chosen a button of a message; its link may be empty.</summary>
    public void CheckForPendingDeepLink(string deeplink)
    {
        if (deeplink.Length > 0)
            SetPendingInAppMessageDeepLink(deeplink);
        CallLater(nameof(ConsumePendingDeepLink), TimeToGo);
    }

    public void OnAppMessageShowEvent() => InvokeUtils.ProtectedInvoke(OnAppMessageShow);

    public void OnAppMessageShowingEvent() => InvokeUtils.ProtectedInvoke(OnAppMessageShowing);

    public void OnAppMessageDismissEvent()
    {
        InvokeUtils.ProtectedInvoke(OnAppMessageDismiss);
        if (m_PendingInAppMessageDeepLink.Length > 0)
            CallLater(nameof(HandleDeepLink), TimeToGo);
    }

    /// <summary>Never calls back: no service has anything to tell.</summary>
    public void GetDebugDashboardData(Action<string, List<string>, List<string>, List<string>> onReceived) { }

    /// <summary>Without a link of its own, that by which the player came.</summary>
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
