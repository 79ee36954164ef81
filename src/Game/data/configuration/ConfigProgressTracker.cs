using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves the loading bar's share for texts and configuration.</summary>
public sealed class ConfigProgressTracker : Component
{
    /// <summary>The other half of a step comes with its end.</summary>
    private const float ShareOfDownload = 0.45f;

    private const float ShareOfStep = 0.5f;
    private const float MostWithoutRewards = 0.95f;

    public BundleProgressView? m_ProgressView;

    private LoadingProgressTracker? m_LoadingProgressTracker;

    /// <summary>From 0 to 1. It is done with the rewards, and also without the server's texts.</summary>
    public float GetProgress()
    {
        if (SessionManager.Instance.IsConfigLoaded)
            return 1;
        var progress = GetDownloadProgress() * ShareOfDownload
            + (SessionManager.Instance.IsLocLoaded ? ShareOfStep : 0)
            + (StaticConfigController.Instance.IsConfigLoaded ? ShareOfStep : 0);
        return Math.Min(progress, MostWithoutRewards);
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
        // Nobody moves this share any more, and it must not hold the bar back.
        m_LoadingProgressTracker.SetProgressSlice(LoadingProgressTracker.ProgressSliceType.Configs, 1);
        m_LoadingProgressTracker = null;
    }

    private void UpdateProgress() =>
        m_LoadingProgressTracker?.SetProgressSlice(LoadingProgressTracker.ProgressSliceType.Configs, GetProgress());

    /// <summary>Of the texts or the configuration, whichever is on its way.</summary>
    private static float GetDownloadProgress()
    {
        var client = HttpController.Instance.GetClient(Endpoint.kMarrowickApi);
        return client?.RequestInFlight is LocRequest or StaticConfigRequest
            ? client.GetRequestInFlightProgress().progress
            : 0;
    }
}
