using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Starts the modules for outside services, and what the game has over them, in the first frame.</summary>
public sealed class VeskaVudUdiManager : Component
{
    private bool m_Initialized;

    /// <summary>Outside services can be used. Whoever hears of it by the event comes before.</summary>
    public bool FirebaseInitialized { get; private set; }

    public static VeskaVudUdiManager Instance => Survivor.Get<VeskaVudUdiManager>();

    /// <summary>Whom the modules know; empty before the first login.</summary>
    public string m_PlayerId { get; set; } = "";

    public bool HasPlayerId => m_PlayerId.Length > 0;

    /// <summary>A start hook: the login waits for the modules.</summary>
    public static void OnAppLoad() => Survivor.Get<VeskaVudUdiManager>();

    public static Dictionary<VudUDIComponent, string> GetJsonConfigs() =>
        Enum.GetValues<VudUDIComponent>()
            .ToDictionary(static module => module, static module => GetSdkConfig($"{module}"));

    /// <summary>Modules in this very process have nothing to be configured.</summary>
    public static string GetSdkConfig(string sdkName) => "{}";

    public void SetPlayerId(string playerId) => m_PlayerId = playerId;

    /// <summary>Tells the modules who plays, once they have been started.</summary>
    public void SetUserID()
    {
        if (!m_Initialized)
            return;
        VudUDI.Instance.SetUserID(m_PlayerId);
        VudUDI.Instance.VeskaMarketing?.SetUserID(m_PlayerId);
    }

    /// <summary>On this machine no outside service has to be found first.</summary>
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

        // Whoever fails stops nobody else.
        static void Begin(string name, Action initialize)
        {
            InvokeUtils.ProtectedInvoke(initialize);
            Log.Debug($"VudUDI initialize {name}");
        }
    }
}
