using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Collects what cannot be loaded and shows it to the player, unless it mends itself or he has to deal with a lost
/// connection first.
/// </summary>
public sealed class OnBundleErrorPrefabInstantiator : Component
{
    /// <summary>Seconds in which a retry may bear fruit.</summary>
    private const float EnableDelayAfterRetry = 0.25f;

    /// <summary>An asset that is missing there is missed at once, and for good.</summary>
    [Authored] internal List<string> m_CriticalBundleNames = [];

    /// <summary>A player who comes back may have mended something: so a retry comes before he sees anything.</summary>
    [Authored] internal IntervalTimer m_OnFocusQuietlyRetryTimer = new() { m_Interval = 1 };

    /// <summary>Bundles that have failed and not come yet, the manifest among them.</summary>
    private readonly HashSet<string> m_ErrorFileSet = [];

    private BundleErrorView? m_BundleErrorInstance;
    private string m_ErrorMessage = "";
    private bool m_HasNews;
    private double m_DisplayEnabledTime;

    protected override void Enabled()
    {
        var controller = DLCController.Instance;
        AssetRequirementSet.OnBundleSuccess += OnBundleSuccess;
        AssetRequirementSet.OnBundleError += OnBundleError;
        controller.ManifestLoader.OnLoadFailed += OnManifestLoadFailed;
        controller.AssetLoader.OnLoadFailed += OnAssetLoadFailed;
        BundleErrorView.OnRetry += OnRetry;
        // It may have failed before a restart, and nobody would hear of it again.
        controller.ReloadManifest();
    }

    protected override void Frame()
    {
        m_OnFocusQuietlyRetryTimer.Update(Runtime.Clock.UnscaledFrameTime);
        if (m_OnFocusQuietlyRetryTimer.PassedInterval)
        {
            m_OnFocusQuietlyRetryTimer.Enabled = false;
            BundleErrorView.PublishRetry();
        }
        if (m_OnFocusQuietlyRetryTimer.CriticalError)
            return;
        if (!CanDisplay())
            Hide();
        else if (m_HasNews)
            DisplayLoadBundleError(retryDisabled: false);
    }

    protected override void Disabled()
    {
        var controller = DLCController.Instance;
        AssetRequirementSet.OnBundleSuccess -= OnBundleSuccess;
        AssetRequirementSet.OnBundleError -= OnBundleError;
        controller.ManifestLoader.OnLoadFailed -= OnManifestLoadFailed;
        controller.AssetLoader.OnLoadFailed -= OnAssetLoadFailed;
        BundleErrorView.OnRetry -= OnRetry;
    }

    protected override void FocusRegained() => RetryQuietly();

    protected override void Resumed() => RetryQuietly();

    private void RetryQuietly()
    {
        m_OnFocusQuietlyRetryTimer.Enabled = m_ErrorFileSet.Count > 0;
        m_OnFocusQuietlyRetryTimer.Reset();
    }

    /// <summary>What fails again is news again.</summary>
    private void OnRetry()
    {
        m_ErrorFileSet.Clear();
        m_DisplayEnabledTime = Runtime.Clock.RealTime + EnableDelayAfterRetry;
    }

    private bool CanDisplay()
    {
        if (DLCController.Instance.ManifestLoader.IsLoaded)
            m_ErrorFileSet.Remove(BundleManifest.BundleName);
        return m_ErrorFileSet.Count > 0
            && !HttpUtils.IsErrorDisplayed
            && !m_OnFocusQuietlyRetryTimer.Enabled
            && Runtime.Clock.RealTime >= m_DisplayEnabledTime;
    }

    private void OnBundleSuccess(string bundle) => m_ErrorFileSet.Remove(bundle);

    private void OnBundleError(string bundle, string message) =>
        ReportError($"{bundle}: {message} URL: {DLCController.Instance.AssetUrl}", bundle);

    private void OnManifestLoadFailed(string url) =>
        ReportError($"Manifest load failed from url={url}", BundleManifest.BundleName);

    private void OnAssetLoadFailed(AssetPath path)
    {
        if (!path.HasBundle || !m_CriticalBundleNames.Contains(path.bundle!))
            return;
        const string Message = "Failed to load an asset in a critical bundle.";
        ReportError(
            $"{path.bundle}: {Message} URL: {DLCController.Instance.AssetUrl}",
            path.bundle!,
            $"\nAsset Path: {path}. ");
        m_OnFocusQuietlyRetryTimer.CriticalError = true;
        DisplayLoadBundleError(retryDisabled: true);
    }

    private void ReportError(string reason, string fileName, string details = "")
    {
        m_HasNews |= m_ErrorFileSet.Add(fileName);
        details += $"\nFile Name: {fileName}\nSeconds Since App Start: {Runtime.Clock.RealTime:N2}s";
        m_ErrorMessage = reason + details;
        if (CanDisplay())
        {
            DebugUtils.LogError(
                reason,
                unrepeatedDetails: details,
                context: this,
                blamedMethodName: $"scene_{SceneObject.Scene?.Name ?? "null"}.{fileName}");
        }
    }

    private void DisplayLoadBundleError(bool retryDisabled)
    {
        m_HasNews = false;
        if (m_BundleErrorInstance == null)
            m_BundleErrorInstance = BundleErrorView.Make();
        if (m_BundleErrorInstance != null)
            m_BundleErrorInstance.DisplayLoadBundleError(m_ErrorMessage, retryDisabled);
    }

    /// <summary>The player has not answered yet: if it is still true later, he is told again.</summary>
    private void Hide()
    {
        if (m_BundleErrorInstance == null || !m_BundleErrorInstance.GetVisible())
            return;
        m_HasNews = true;
        m_BundleErrorInstance.SetVisible(false);
    }
}
