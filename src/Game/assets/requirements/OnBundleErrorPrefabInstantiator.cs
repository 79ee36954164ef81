using Marrowick.Engine;
using Pellidor;

namespace Marrowick.Game;

/// <summary>
/// Collects loading errors and shows them to the player, unless they resolve themselves or a dialog about a lost
/// connection is open.
/// </summary>
public sealed class OnBundleErrorPrefabInstantiator : Component
{
    /// <summary>Null for the built-in dialog.</summary>
    [Authored] internal BundleErrorView? m_BundleErrorPrefab;

    /// <summary>Seconds to wait for the result of a retry.</summary>
    [Authored] internal float m_EnableDelayAfterRetry = 0.25f;

    /// <summary>Frames to wait for an error to resolve itself.</summary>
    [Authored] internal int m_DisplayDelay;

    /// <summary>Timeout for a set that the player waits for.</summary>
    [Authored] internal BundleSetTimeout m_SetTimeout = new() { m_Timer = new() { m_Interval = 60 } };

    /// <summary>Bundles for which a missing asset is reported immediately and permanently.</summary>
    [Authored] internal List<string> m_CriticalBundleNames = [];

    /// <summary>Triggers a silent retry when the player returns, as the cause may have been resolved.</summary>
    [Authored] internal IntervalTimer m_OnFocusQuietlyRetryTimer = new() { m_Interval = 1 };

    /// <summary>Files that have failed to load, including the manifest, and sets that take too long.</summary>
    private readonly BundleFileSet m_ErrorFileSet = new();

    /// <summary>Active while there is an error that has not been shown.</summary>
    private readonly FrameScheduler m_DelayedDisplayScheduler = new();

    private BundleErrorView? m_BundleErrorInstance;
    private string m_ErrorMessage = "";
    private double m_DisplayEnabledTime;

    protected override void Enabled()
    {
        var controller = DLCController.Instance;
        AssetRequirementSet.OnBundleSuccess += OnBundleSuccess;
        AssetRequirementSet.OnBundleError += OnBundleError;
        controller.ManifestLoader.OnLoadFailed += OnManifestLoadFailed;
        controller.AssetLoader.OnLoadFailed += OnAssetLoadFailed;
        BundleErrorView.OnRetry += OnRetry;
        BundleProgressInstantiator.OnWaitForSet += m_SetTimeout.Start;
        HttpUtils.AddListenerToConnectionLost(HideBundleError, EnableDisplayAfterDelay);
        // The manifest may have failed to load before a restart, when nothing was listening.
        controller.ReloadManifest();
    }

    protected override void Frame()
    {
        m_SetTimeout.SetPlaying(!HttpUtils.IsErrorDisplayed);
        m_SetTimeout.Update(Runtime.Clock.FrameTime);
        if (m_SetTimeout.Timer.RepeatInterval())
            OnBundleError(m_SetTimeout.ScheduledSet!.Name, "Timeout");
        m_OnFocusQuietlyRetryTimer.Update(Runtime.Clock.UnscaledFrameTime);
        if (m_OnFocusQuietlyRetryTimer.PassedInterval)
        {
            m_OnFocusQuietlyRetryTimer.Enabled = false;
            BundleErrorView.PublishRetry();
        }
        if (!CanDisplay())
        {
            HideBundleError();
            return;
        }
        m_DelayedDisplayScheduler.interval = m_DisplayDelay;
        m_DelayedDisplayScheduler.Update();
        if (m_DelayedDisplayScheduler.RepeatLastInterval())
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
        BundleProgressInstantiator.OnWaitForSet -= m_SetTimeout.Start;
        HttpUtils.RemoveListenerFromConnectionLost(HideBundleError, EnableDisplayAfterDelay);
    }

    protected override void FocusRegained() => RetryQuietly();

    protected override void Resumed() => RetryQuietly();

    private void RetryQuietly()
    {
        m_OnFocusQuietlyRetryTimer.Enabled = m_ErrorFileSet.ContainsAny;
        m_OnFocusQuietlyRetryTimer.Reset();
    }

    /// <summary>Forgets errors already shown, so that they are reported again if they persist.</summary>
    private void OnRetry()
    {
        m_ErrorFileSet.RemoveAll(static _ => true);
        EnableDisplayAfterDelay();
    }

    private void EnableDisplayAfterDelay() =>
        m_DisplayEnabledTime = Runtime.Clock.RealTime + m_EnableDelayAfterRetry;

    private bool CanDisplay()
    {
        if (DLCController.Instance.ManifestLoader.IsLoaded)
            m_ErrorFileSet.Remove(BundleFileSet.kManifestFileName);
        if (m_SetTimeout.ScheduledSet is { } set && set.IsLoaded())
            m_ErrorFileSet.Remove(set.Name);
        return m_ErrorFileSet.ContainsAny
            && !HttpUtils.IsErrorDisplayed
            && !m_OnFocusQuietlyRetryTimer.Enabled
            && Runtime.Clock.RealTime >= m_DisplayEnabledTime;
    }

    private void OnBundleSuccess(string bundle) => m_ErrorFileSet.Remove(bundle);

    private void OnBundleError(string bundle, string message)
    {
        // Errors in shipped files are shown only when the player wants something that needs them.
        if (!BundleLoader.IsShippedBundle(bundle) || SceneManager.Instance.GetSceneIndex(ScenePaths.kMain) >= 0)
            ReportError($"{bundle}: {message} URL: {DLCController.Instance.AssetUrl}", bundle);
    }

    private void OnManifestLoadFailed(string url) =>
        ReportError($"Manifest load failed from url={url}", BundleFileSet.kManifestFileName);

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
        // Only new errors are shown.
        m_DelayedDisplayScheduler.enabled |= m_ErrorFileSet.Add(fileName);
        details += $"\nFile Name: {fileName}\nSeconds Since App Start: {Runtime.Clock.RealTime:N2}s";
        m_ErrorMessage = reason + details;
        if (CanDisplay())
        {
            DebugUtils.LogError(
                reason,
                unrepeatedDetails: details,
                context: this,
                blamedMethodName: (SceneObject.Scene is { } scene ? $"scene_{scene.Name}." : "scene_null.") + fileName);
        }
    }

    private void DisplayLoadBundleError(bool retryDisabled)
    {
        m_DelayedDisplayScheduler.enabled = false;
        if (m_BundleErrorInstance == null)
            m_BundleErrorInstance = Instantiate();
        if (m_BundleErrorInstance != null)
            m_BundleErrorInstance.DisplayLoadBundleError(m_ErrorMessage, retryDisabled);
    }

    /// <summary>
    /// Keeps the dialog across scenes if this object survives them, as many errors occur between two scenes.
    /// </summary>
    private BundleErrorView? Instantiate()
    {
        var made = m_BundleErrorPrefab == null
            ? BundleErrorView.Make()
            : m_BundleErrorPrefab.SceneObject.Copy().GetComponent<BundleErrorView>();
        if (made == null)
        {
            DebugUtils.LogError(
                $"DisplayLoadBundleError: Expected BundleErrorView on root of {m_BundleErrorPrefab}", context: this);
            return null;
        }
        made.SceneObject.SetParent(SceneObject, keepWorld: false);
        return made;
    }

    /// <summary>
    /// Hides the dialog before the player has answered. It is shown again if the error persists; permanent errors are
    /// kept.
    /// </summary>
    private void HideBundleError()
    {
        if (m_OnFocusQuietlyRetryTimer.CriticalError || !BundleErrorView.GetVisible(m_BundleErrorInstance))
            return;
        m_DelayedDisplayScheduler.enabled = true;
        m_BundleErrorInstance!.SetVisible(false);
    }
}
