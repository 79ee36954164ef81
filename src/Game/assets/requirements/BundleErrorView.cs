using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Dialog about a bundle that cannot be opened, with the player's options.</summary>
public sealed partial class BundleErrorView : Component
{
    private const string Buttons = "Network:ConnectionLostModal:";

    /// <summary>Path of the built-in dialog.</summary>
    private static readonly AssetPath s_Prefab = new("Prefabs/BundleError");

    [Authored] internal WindowMotion m_ErrorRoot;
    [Authored] internal Button m_RetryButton;
    [Authored] internal Label m_TitleText;
    [Authored] internal Label m_MessageText;
    [Authored] internal Label m_RetryText;
    [Authored] internal Label m_RestartText;
    [Authored] internal Label m_DismissText;

    /// <summary>Details for a bug report.</summary>
    [Authored] internal Label m_DebugStatusText;

    /// <summary>Shows whether a retry is possible.</summary>
    [Authored] internal Animator? m_RetryAnimator;
    [Authored] internal string m_RetryDisabledAnimation = "RetryDisabled";
    [Authored] internal string m_RetryEnabledAnimation = "RetryEnabled";

    private bool m_RetryDisabled;

    /// <summary>Raised when the player chooses to retry.</summary>
    [PerGame]
    public static partial event Action? OnRetry;

    /// <summary>Raised when the player chooses to restart the game.</summary>
    [PerGame]
    public static partial event Action? OnRestart;

    /// <summary>
    /// Raised when the player continues without the bundle. Listeners must cancel what depends on it.
    /// </summary>
    [PerGame]
    public static partial event Action? OnDismiss;

    /// <summary>Creates the built-in dialog. Returns null and logs an error when it is missing.</summary>
    public static BundleErrorView? Make()
    {
        var made = DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
            s_Prefab, instantiateIfPrefab: true, failSilently: false);
        return made == null ? null : made.GetComponent<BundleErrorView>();
    }

    public static void PublishRetry() => InvokeUtils.ProtectedInvoke(OnRetryListeners);

    public static bool GetVisible(BundleErrorView? errorView) => errorView != null && errorView.GetVisible();

    public bool GetVisible() => m_ErrorRoot.SceneObject.IsActive && !m_ErrorRoot.IsClosing;

    public void SetVisible(bool nextVisible)
    {
        if (GetVisible() == nextVisible)
            return;
        if (nextVisible)
        {
            AndroidBackButtonManager.Instance.RegisterBackButtonAction(Dismiss, false, staysOnTop: true);
            m_ErrorRoot.Open();
            return;
        }
        AndroidBackButtonManager.UnregisterBackButtonAction(Dismiss);
        m_ErrorRoot.Close();
    }

    /// <param name="retryDisabled">Whether a retry would be useless.</param>
    public void DisplayLoadBundleError(string message, bool retryDisabled)
    {
        m_TitleText.Localize("BundleError:Title");
        m_MessageText.Localize("BundleError:Message");
        m_RetryText.Localize(Buttons + "Retry");
        m_RestartText.Localize(Buttons + "Restart");
        m_DismissText.Localize(Buttons + "Ignore");
        m_DebugStatusText.Text = message;
        SetRetryDisabled(retryDisabled);
        SetVisible(true);
    }

    public void SetRetryDisabled(bool retryDisabled)
    {
        m_RetryDisabled = retryDisabled;
        m_RetryButton.IsInteractable = !retryDisabled;
        if (m_RetryAnimator != null)
            m_RetryAnimator.Play(retryDisabled ? m_RetryDisabledAnimation : m_RetryEnabledAnimation);
    }

    public void Retry()
    {
        if (m_RetryDisabled)
            return;
        SetVisible(false);
        PublishRetry();
    }

    public void Restart()
    {
        SetVisible(false);
        InvokeUtils.ProtectedInvoke(OnRestartListeners);
        HttpUtils.RestartGame();
    }

    public void Dismiss()
    {
        SetVisible(false);
        InvokeUtils.ProtectedInvoke(OnDismissListeners);
    }

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(Dismiss);
}
