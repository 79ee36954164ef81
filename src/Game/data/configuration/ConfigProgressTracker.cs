using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reports the loading of texts and configuration to the loading bar.</summary>
public sealed class ConfigProgressTracker : Component
{
    /// <summary>
    /// Fraction of a step's progress that its download covers; the rest is added when the step is complete.
    /// </summary>
    private const float ShareOfDownload = 0.45f;

    private const float ShareOfStep = 0.5f;
    private const float MostWithoutRewards = 0.95f;
    private const float ShareOfInit = 0.1f;
    private const float ShareOfLogin = 0.2f;

    public BundleProgressView? m_ProgressView;

    private LoadingProgressTracker? m_LoadingProgressTracker;

    /// <summary>Returns 0 to 1. Complete once the rewards are loaded, even without the server's texts.</summary>
    public float GetProgress()
    {
        if (SessionManager.Instance.IsConfigLoaded)
            return 1;
        var progress = GetDownloadProgress() * ShareOfDownload
            + (SessionManager.Instance.IsLocLoaded ? ShareOfStep : 0)
            + (StaticConfigController.Instance.IsConfigLoaded ? ShareOfStep : 0);
        return Math.Clamp(progress, GetLoginProgress(), MostWithoutRewards);
    }

    protected override void Enabled()
    {
        m_LoadingProgressTracker = BundleProgressView.GetLoadingProgresTracker(m_ProgressView);
        if (m_LoadingProgressTracker is null)
            return;
        m_LoadingProgressTracker.BeforeUpdate += UpdateProgress;
        StaticConfigController.Instance.OnLoaded += UpdateProgress;
        UpdateProgress();
    }

    protected override void Disabled()
    {
        if (m_LoadingProgressTracker is null)
            return;
        m_LoadingProgressTracker.BeforeUpdate -= UpdateProgress;
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= UpdateProgress;
        // Complete this part, as it is no longer updated and would block the loading bar.
        m_LoadingProgressTracker.SetProgressSlice(LoadingProgressTracker.ProgressSliceType.Configs, 1);
        m_LoadingProgressTracker = null;
    }

    private void UpdateProgress() =>
        m_LoadingProgressTracker?.SetProgressSlice(LoadingProgressTracker.ProgressSliceType.Configs, GetProgress());

    /// <summary>Minimum progress after the init and login requests.</summary>
    private static float GetLoginProgress() =>
        SessionManager.Instance.IsLoggedIn ? ShareOfLogin : SessionManager.Instance.IsInitDone ? ShareOfInit : 0;

    /// <summary>Returns the progress of the current download of texts or configuration.</summary>
    private static float GetDownloadProgress()
    {
        var client = HttpController.Instance.GetClient(Endpoint.kMarrowickApi);
        return client?.RequestInFlight is LocRequest or StaticConfigRequest
            ? client.GetRequestInFlightProgress().progress
            : 0;
    }
}
