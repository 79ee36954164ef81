using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells the player that a part of the game cannot be opened, and takes his choice.</summary>
public sealed class BundleErrorView : Component
{
    private const string Buttons = "Network:ConnectionLostModal:";

    /// <summary>The one that is built in.</summary>
    private static readonly AssetPath s_Prefab = new("Prefabs/BundleError");

    [Authored] internal WindowMotion? m_ErrorRoot;
    [Authored] internal Button? m_RetryButton;
    [Authored] internal Label? m_TitleText;
    [Authored] internal Label? m_MessageText;
    [Authored] internal Label? m_RetryText;
    [Authored] internal Label? m_RestartText;
    [Authored] internal Label? m_DismissText;

    /// <summary>For the player's report.</summary>
    [Authored] internal Label? m_DebugStatusText;

    /// <summary>Shows whether it is any use to try again.</summary>
    [Authored] internal Animator? m_RetryAnimator;
    [Authored] internal string m_RetryDisabledAnimation = "RetryDisabled";
    [Authored] internal string m_RetryEnabledAnimation = "RetryEnabled";

    private bool m_RetryDisabled;

    /// <summary>Whoever has failed may try again.</summary>
    public static event Action? OnRetry
    {
        add => GameState.Of<Listeners>().Retry += value;
        remove => GameState.Of<Listeners>().Retry -= value;
    }

    /// <summary>The game begins anew.</summary>
    public static event Action? OnRestart
    {
        add => GameState.Of<Listeners>().Restart += value;
        remove => GameState.Of<Listeners>().Restart -= value;
    }

    /// <summary>The player does without it. Whoever waits for it goes another way.</summary>
    public static event Action? OnDismiss
    {
        add => GameState.Of<Listeners>().Dismiss += value;
        remove => GameState.Of<Listeners>().Dismiss -= value;
    }

    /// <summary>A copy of the built-in one. Null, with a line in the log, when there is none.</summary>
    public static BundleErrorView? Make()
    {
        var made = DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
            s_Prefab, instantiateIfPrefab: true, failSilently: false);
        return made == null ? null : made.GetComponent<BundleErrorView>();
    }

    public static void PublishRetry() => InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().Retry);

    public static bool GetVisible(BundleErrorView? errorView) => errorView != null && errorView.GetVisible();

    public bool GetVisible() => m_ErrorRoot != null && m_ErrorRoot.SceneObject.IsActive && !m_ErrorRoot.IsClosing;

    public void SetVisible(bool nextVisible)
    {
        if (m_ErrorRoot == null || GetVisible() == nextVisible)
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

    /// <param name="retryDisabled">It would not help.</param>
    public void DisplayLoadBundleError(string message, bool retryDisabled)
    {
        Write(m_TitleText, "BundleError:Title");
        Write(m_MessageText, "BundleError:Message");
        Write(m_RetryText, Buttons + "Retry");
        Write(m_RestartText, Buttons + "Restart");
        Write(m_DismissText, Buttons + "Ignore");
        if (m_DebugStatusText != null)
            m_DebugStatusText.Text = message;
        SetRetryDisabled(retryDisabled);
        SetVisible(true);
    }

    public void SetRetryDisabled(bool retryDisabled)
    {
        m_RetryDisabled = retryDisabled;
        if (m_RetryButton != null)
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
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().Restart);
        HttpUtils.RestartGame();
    }

    public void Dismiss()
    {
        SetVisible(false);
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().Dismiss);
    }

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(Dismiss);

    private static void Write(Label? label, string id)
    {
        if (label != null)
            label.Text = StringManager.Instance.GetString(id);
    }

    private sealed class Listeners
    {
        public Action? Retry;
        public Action? Restart;
        public Action? Dismiss;
    }
}
