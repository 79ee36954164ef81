using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells the player that a part of the game cannot be opened, and takes his choice.</summary>
public sealed class BundleErrorView : Component
{
    private const string Buttons = "Network:ConnectionLostModal:";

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

    /// <summary>Whoever has failed may try again.</summary>
    public static event Action? OnRetry
    {
        add => GameState.Of<Listeners>().Retry += value;
        remove => GameState.Of<Listeners>().Retry -= value;
    }

    /// <summary>In the active scene; null, with a line in the log, when there is no template.</summary>
    public static BundleErrorView? Make()
    {
        var made = DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
            s_Prefab, instantiateIfPrefab: true, failSilently: false);
        return made == null ? null : made.GetComponent<BundleErrorView>();
    }

    public static void PublishRetry() => InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().Retry);

    public bool GetVisible() => m_ErrorRoot != null && m_ErrorRoot.SceneObject.IsActive && !m_ErrorRoot.IsClosing;

    public void SetVisible(bool nextVisible)
    {
        if (m_ErrorRoot == null || GetVisible() == nextVisible)
            return;
        if (nextVisible)
        {
            AndroidBackButtonManager.Instance.RegisterBackButtonAction(Dismiss, false);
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
        if (m_RetryButton != null)
            m_RetryButton.IsInteractable = !retryDisabled;
        SetVisible(true);
    }

    public void Retry()
    {
        SetVisible(false);
        PublishRetry();
    }

    public void Restart()
    {
        SetVisible(false);
        HttpUtils.RestartGame();
    }

    public void Dismiss() => SetVisible(false);

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(Dismiss);

    private static void Write(Label? label, string id)
    {
        if (label != null)
            label.Text = StringManager.Instance.GetString(id);
    }

    private sealed class Listeners
    {
        public Action? Retry;
    }
}
