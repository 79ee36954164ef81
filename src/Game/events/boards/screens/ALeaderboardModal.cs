using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Window with a leaderboard. After the event it collects the player's reward and closes.</summary>
public abstract partial class ALeaderboardModal : Component
{
    /// <summary>Delay before the reward appears, so that the player sees their place first.</summary>
    private const float SecondsToLook = 3;

    /// <summary>Shortest time for which the wheel turns, so that a click visibly loads the places again.</summary>
    private const float SecondsToRefresh = 0.6f;

    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label m_TitleText;

    // Player's streak and its point bonus.
    [Authored] internal Label m_StreakBonusHeader;
    [Authored] internal SceneObject?[] m_StreakBonusHeaderImages = [];
    [Authored] internal Label m_StreakMultiplierText;
    [Authored] internal SceneObject m_StreakBonusText;

    /// <summary>Replaces a count of 0, which would look like a mistake to those who take part for the first time.</summary>
    [Authored] internal SceneObject? m_NoStreakYet;

    [Authored] internal Button m_StreakInfoButton;

    [Authored] internal Label m_NoHighScoreText;
    [Authored] internal ButtonAdv m_RefreshLeaderboardButton;

    /// <summary>Shown when the window has opened by itself, on the way to somewhere else.</summary>
    [Authored] internal SceneObject? m_ContinueButton;

    [Authored] internal AlphaNotchLoadingWheel m_LoadingWheel;
    [Authored] internal SceneObject?[] m_HideWhenNoEvent = [];

    /// <summary>Parent of bubbles, above everything else.</summary>
    [Authored] internal SceneObject m_MainGroup;
    [Authored] internal SceneObject? m_BlockRaycast;
    [Authored] internal SceneObject m_LeaderboardUIChangeIconPrefab;

    private Action? m_OnDoneAction;

    /// <summary>Set while the reward is being collected.</summary>
    private bool m_DidDismiss;

    private bool m_LoadingWheelShown, m_HasEnded;

    /// <summary>Seconds since the places were loaded.</summary>
    private float m_SecondsShown;

    /// <summary>Returns whether there is something to show.</summary>
    private protected abstract bool IsValid { get; }

    private protected abstract DateTime LastUpdateTime { get; }

    /// <summary>Returns true when the places are final and the player has not collected the reward.</summary>
    private protected abstract bool HasToCollect { get; }

    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public abstract void RefreshLeaderboard(bool forceRefresh);

    public abstract void OnStreakInfoButtonClicked();

    /// <param name="onComplete">Always called, with whether the player got something.</param>
    public abstract void TryCollectReward(Action<bool> onComplete);

    public void ShowLoadingWheel(bool show)
    {
        m_LoadingWheelShown = show;
        GameObjectUtils.LazySetActive(m_LoadingWheel, show);
    }

    public void OnLeaderboardRefreshClicked()
    {
        ShowLoadingWheel(true);
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (Live.Exists(this))
                    RefreshLeaderboard(forceRefresh: true);
            },
            SecondsToRefresh);
    }

    public void DismissModal()
    {
        if (m_DidDismiss || m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
        m_DidDismiss = true;
        TryCollectReward(_ =>
        {
            m_DidDismiss = false;
            if (Live.Exists(this))
                m_Window.Leave(End);
        });
    }

    public void OnLeaderboardUIChangeIconDismissed(bool needsRefresh)
    {
        if (!needsRefresh || !Live.Exists(this))
            return;
        RefreshLeaderboard(forceRefresh: true);
        TellOfNewIcon();
    }

    /// <summary>Clears the selected event when its last window closes.</summary>
    public static void DeselectCurrentEventIfAppropriate()
    {
        if (LTEventUtils.GetEventOfOpenHomeScreen() is null)
            LevelSelectionController.Instance.SelectLTEventInstance(null);
    }

    private protected virtual void TellOfNewIcon() { }

    /// <param name="onDone">Called when the window is gone.</param>
    private protected void Begin(Action? onDone)
    {
        m_OnDoneAction = onDone;
        GameObjectUtils.LazySetActive(m_ContinueButton, onDone is not null);
        ShowLoadingWheel(IsValid);
        GameObjectUtils.LazySetActive(m_HideWhenNoEvent, IsValid);
        GameObjectUtils.LazySetActive(m_NoHighScoreText, false);
    }

    /// <param name="bonus">As a fraction.</param>
    private protected void ShowStreak(int streak, float bonus)
    {
        SceneNodeView.SetActive(m_StreakMultiplierText, bonus > 0);
        m_StreakMultiplierText.Localize(
            "LeaderboardModal:StreakPercent", [StringUtils.FormatNumber(bonus * 100, 2, trimTrailingZeros: true)]);
        m_StreakBonusHeader.Text = StringUtils.FormatNumber(streak);
        if (m_NoStreakYet != null)
        {
            SceneNodeView.SetActive(m_StreakBonusHeader, streak > 0);
            m_NoStreakYet.IsActive = streak == 0;
        }
        for (var i = 0; i < m_StreakBonusHeaderImages.Length; i++)
            GameObjectUtils.LazySetActive(m_StreakBonusHeaderImages[i], streak == i + 1);
    }

    /// <summary>Hides the list before the first frame, because a cached leaderboard may already be there.</summary>
    protected override void Created()
    {
        var list = Fading;
        if (list != null)
            list.Alpha = 0;
    }

    protected override void Enabled()
    {
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: false);
        AddSwapInProgressListener();
    }

    protected override void Started() => AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_1");

    protected override void Frame()
    {
        UpdateTweener();
        var timeout = StaticConfigController.Instance.GetConstants()?.nipLeaderboardRefreshButtonTimeoutSeconds ?? 0;
        var canRefresh = !m_LoadingWheelShown && IsValid && (m_ContinueButton == null || !m_ContinueButton.IsActive)
            && (Now - LastUpdateTime).TotalSeconds > timeout;
        if (m_RefreshLeaderboardButton.IsInteractable != canRefresh)
            m_RefreshLeaderboardButton.IsInteractable = canRefresh;
        GameObjectUtils.LazySetActive(m_RefreshLeaderboardButton, canRefresh);
        if (m_LoadingWheelShown)
            return;
        m_SecondsShown += Runtime.Clock.FrameTime;
        if (m_SecondsShown > SecondsToLook && HasToCollect)
            DismissModal();
    }

    protected override void Disabled()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);
        RemoveSwapInProgressListener();
    }

    protected override void Destroyed() => End();

    /// <summary>Calls the opener's callback once.</summary>
    private void End()
    {
        if (m_HasEnded)
            return;
        m_HasEnded = true;
        DeselectCurrentEventIfAppropriate();
        InvokeUtils.ProtectedInvoke(m_OnDoneAction);
    }
}
