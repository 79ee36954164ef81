using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Starts the modules for external services, and the managers that depend on them, in the first frame.
/// </summary>
public sealed class VeskaVudUdiManager : Component
{
    private bool m_Initialized;

    /// <summary>Whether external services are available. Set after the event about it.</summary>
    public bool FirebaseInitialized { get; private set; }

    public static VeskaVudUdiManager Instance => Survivor.Get<VeskaVudUdiManager>();

    /// <summary>Player id passed to the modules; empty before the first login.</summary>
    public string m_PlayerId { get; set; } = "";

    public bool HasPlayerId => m_PlayerId.Length > 0;

    /// <summary>Called by <see cref="StartHooks"/>, as the login waits for the modules.</summary>
    public static void OnAppLoad() => Survivor.Get<VeskaVudUdiManager>();

    public static Dictionary<VudUDIComponent, string> GetJsonConfigs() =>
        Enum.GetValues<VudUDIComponent>()
            .ToDictionary(static module => module, static module => GetSdkConfig($"{module}"));

    /// <summary>Empty object, as local modules need no configuration.</summary>
    public static string GetSdkConfig(string sdkName) => "{}";

    public void SetPlayerId(string playerId) => m_PlayerId = playerId;

    /// <summary>Passes the player id to the modules if they have started.</summary>
    public void SetUserID()
    {
        if (!m_Initialized)
            return;
        VudUDI.Instance.SetUserID(m_PlayerId);
        VudUDI.Instance.VeskaMarketing?.SetUserID(m_PlayerId);
    }

    /// <summary>Starts immediately, as no external service has to be found first.</summary>
    protected override void Started()
    {
        SceneObject.AddComponent<CrashManager>();
        InvokeUtils.ProtectedInvoke(OnFirebaseInitializedEvent.Post);
        FirebaseInitialized = true;
        Initialize();
    }

    private void Initialize()
    {
        m_PlayerId = LocalSaveManager.Instance.GetPlayerId();
        var runtimeConfig = new Dictionary<string, object?>();
        if (HasPlayerId)
            runtimeConfig["userIdentifier"] = m_PlayerId;
        runtimeConfig["screenOrientation"] = 1;

        var modules = VudUDI.Instance;
        modules.Initialize(GetJsonConfigs(), runtimeConfig);
        VeskaPerformanceAnalyticsManager.Instance.LogPerfSampleStart(
            PerformanceTraceConstants.kStartUpPlacement, 1, PerfType.TIME | PerfType.MEM);
        modules.SceneObject.SetParent(SceneObject);
        m_Initialized = true;
        Begin("VCS", VeskaCentralServicesManager.Instance.Initialize);
        Begin("Veska Analytics", () => VeskaAnalyticsManager.Instance.Initialize(Transform));
        Begin("Veska app tracking", VeskaAppTrackingManager.Instance.Initialize);
        Begin("Veska Ads Manager", () => VeskaAdsManager.Instance.Initialize(Transform));
        Begin("Veska Marketing", () => VeskaMarketingManager.Instance.Initialize(Transform));
        Begin("Veska Customer Support", () => HelpshiftManager.Instance.Initialize(Transform));
        Begin("Facebook", FacebookManager.Initialize);

        // An exception in one manager does not stop the others.
        static void Begin(string name, Action initialize)
        {
            InvokeUtils.ProtectedInvoke(initialize);
            Log.Debug($"VudUDI initialize {name}");
        }
    }
}
