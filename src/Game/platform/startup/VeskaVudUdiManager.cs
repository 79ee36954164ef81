using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Starts the modules for outside services, and what the game has over them, in the first frame.</summary>
public sealed class VeskaVudUdiManager : Component
{
    private bool m_Initialized;

    public static VeskaVudUdiManager Instance => Survivor.Get<VeskaVudUdiManager>();

    /// <summary>Whom the modules know; empty before the first login.</summary>
    public string m_PlayerId { get; set; } = "";

    /// <summary>A start hook: the login waits for the modules.</summary>
    public static void OnAppLoad() => Survivor.Get<VeskaVudUdiManager>();

    /// <summary>Tells the modules who plays, once they have been started.</summary>
    public void SetUserID()
    {
        if (m_Initialized)
            VudUDI.Instance.SetUserID(m_PlayerId);
    }

    /// <summary>On this machine no outside service has to be found first.</summary>
    [Unbuilt("modules")]
    protected override void Started()
    {
        SceneObject.AddComponent<CrashManager>();
        InvokeUtils.ProtectedInvoke(OnFirebaseInitializedEvent.Post);
        Initialize();
    }

    private void Initialize()
    {
        m_PlayerId = LocalSaveManager.Instance.GetPlayerId();
        var runtimeConfig = new Dictionary<string, object?>();
        if (m_PlayerId.Length > 0)
            runtimeConfig["userIdentifier"] = m_PlayerId;
        runtimeConfig["screenOrientation"] = 1;

        var modules = VudUDI.Instance;
        modules.Initialize(runtimeConfig);
        VeskaPerformanceAnalyticsManager.Instance.LogPerfSampleStart(
            PerformanceTraceConstants.kStartUpPlacement, 1, PerfType.TIME | PerfType.MEM);
        modules.SceneObject.SetParent(SceneObject);
        m_Initialized = true;
        VeskaCentralServicesManager.Instance.Initialize();
        VeskaAnalyticsManager.Instance.Initialize(Transform);
        VeskaAppTrackingManager.Instance.Initialize();
        VeskaMarketingManager.Instance.Initialize(Transform);
        HelpshiftManager.Instance.Initialize(Transform);
    }
}
