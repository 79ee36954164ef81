using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reports player behaviour. Does nothing until the analytics module has started.</summary>
public sealed class VeskaAnalyticsManager : Component
{
    private readonly Dictionary<string, object?> m_Vars = [];
    private readonly PassthroughMetricsHttpController m_PassthroughController = new();
    private IVeskaAnalytics? m_Analytics;

    /// <summary>Seconds of earlier play, without the current period.</summary>
    private int m_StoredTimeInGameOnThisDevice;

    /// <summary>Real time at which the current period began; null while the player is away.</summary>
    private double? m_AppActivationTime;

    public static VeskaAnalyticsManager Instance => Survivor.Get<VeskaAnalyticsManager>();

    /// <summary>Called once after the modules have started.</summary>
    public void Initialize(Transform parent)
    {
        SceneObject.SetParent(parent.SceneObject);
        BeginStretch();
        SetPassthroughVar("global_store_last_action", "app_open");
        m_Analytics = VudUDI.Instance.VeskaAnalytics;
    }

    /// <summary>The login waits until this is true.</summary>
    public bool IsInitialized() => Live.Exists(m_Analytics);

    /// <param name="n">Subject of the event.</param>
    /// <param name="st1">Category.</param>
    /// <param name="st2">Type.</param>
    /// <param name="v">Count.</param>
    public void LogEvent(
        string n,
        string st1,
        string st2,
        string st3 = "",
        int v = 0,
        int l = 0,
        IReadOnlyDictionary<string, object?>? data = null)
    {
        if (Live.Exists(m_Analytics))
            m_Analytics.LogEvent(n, st1, st2, st3, v, l, data);
    }

    /// <summary>Sends an event to the game server, but only while the player shares usage data.</summary>
    public void LogPassthroughEvent(
        string st1,
        string st2,
        string st3 = "",
        string n = "",
        string v = "",
        string l = "",
        IReadOnlyDictionary<string, object?>? data = null)
    {
        if (!GetCustomProperties(PrivacySwitches.UsageSharingKey))
            return;
        Log.Debug($"Passthrough event {st1} {st2} {st3} {n} {v} {l}".TrimEnd());
        m_PassthroughController.IssuePassthroughMetricsEventRequest(st1, st2, st3, n, v, l, data);
    }

    public void SetCustomProperties(IReadOnlyDictionary<string, object?> properties)
    {
        if (Live.Exists(m_Analytics))
            m_Analytics.SetCustomProperties(properties);
    }

    /// <returns>False for an unknown key.</returns>
    public bool GetCustomProperties(string key) =>
        Live.Exists(m_Analytics)
        && m_Analytics.GetCustomProperties() is { } properties
        && properties.GetValueOrDefault(key) is true;

    /// <returns>Country code of the player.</returns>
    public string? GetGeoLocation() => Live.Exists(m_Analytics) ? m_Analytics.GetGeoLocation()?.CountryCode : null;

    /// <summary>Formats a level for reports: 001.002.003.</summary>
    public static string FormatShiftToPlayField(int venueId, int chapterId, int levelId) =>
        $"{venueId:000}.{chapterId:000}.{levelId:000}";

    public string? GetAnalyticsDeviceId() =>
        Live.Exists(m_Analytics) ? m_Analytics.GetAnalyticsDeviceIdentifier() : null;

    public string? GetRevId() => Live.Exists(m_Analytics) ? m_Analytics.GetRevenueIdentifier() : null;

    public string? GetAnalyticsGameName() =>
        Live.Exists(m_Analytics) ? m_Analytics.GetAnalyticsApplicationName() : null;

    public string? GetAnalyticsEnvironment() =>
        Live.Exists(m_Analytics) ? m_Analytics.GetAnalyticsEnvironment() : null;

    /// <summary>Stores a value from one screen for the reports of another.</summary>
    public void SetPassthroughVar(string key, object? value) => m_Vars[key] = value;

    public object? GetPassthroughVar(string key) => m_Vars.GetValueOrDefault(key);

    protected override void Paused() => EndStretch();

    protected override void Resumed() => BeginStretch();

    protected override void Quitting() => EndStretch();

    private void BeginStretch()
    {
        m_StoredTimeInGameOnThisDevice = LocalSaveManager.Instance.TotalSecondsInGame;
        m_AppActivationTime = Runtime.Clock.RealTime;
    }

    private void EndStretch()
    {
        if (m_AppActivationTime is not { } start)
            return;
        LocalSaveManager.Instance.TotalSecondsInGame =
            m_StoredTimeInGameOnThisDevice + (int)(Runtime.Clock.RealTime - start);
        m_AppActivationTime = null;
    }
}
