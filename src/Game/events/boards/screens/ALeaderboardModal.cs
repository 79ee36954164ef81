using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// A window with a leaderboard, whatever that is about. After the end it collects what the player's place wins, and closes.
/// </summary>
public abstract partial class ALeaderboardModal : Component
{
    /// <summary>For the player to see his place before the prize comes.</summary>
    private const float SecondsToLook = 3;

    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label? m_TitleText;

    // The player's streak, and what it adds to his points.
    [Authored] internal Label? m_StreakBonusHeader;
    [Authored] internal SceneObject?[] m_StreakBonusHeaderImages = [];
    [Authored] internal Label? m_StreakMultiplierText;
    [Authored] internal SceneObject? m_StreakBonusText;
    [Authored] internal Button? m_StreakInfoButton;

    [Authored] internal Label? m_NoHighScoreText;
    [Authored] internal ButtonAdv? m_RefreshLeaderboardButton;
    [Authored] internal AlphaNotchLoadingWheel? m_LoadingWheel;
    [Authored] internal SceneObject?[] m_HideWhenNoEvent = [];

    /// <summary>Bubbles lie here, over everything.</summary>
    [Authored] internal SceneObject? m_MainGroup;
    [Authored] internal SceneObject? m_BlockRaycast;
    [Authored] internal SceneObject? m_LeaderboardUIChangeIconPrefab;

    private Action? m_OnDoneAction;

    /// <summary>The prize is being collected.</summary>
    private bool m_DidDismiss;

    private bool m_LoadingWheelShown;

    /// <summary>Since the places are there.</summary>
    private float m_SecondsShown;

    /// <summary>There is something to show.</summary>
    private protected abstract bool IsValid { get; }

    private protected abstract DateTime LastUpdateTime { get; }

    /// <summary>The end is so long ago that the places are final, and the player has not had his prize.</summary>
    private protected abstract bool HasToCollect { get; }

    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public abstract void RefreshLeaderboard(bool forceRefresh);

    public abstract void OnStreakInfoButtonClicked();

    /// <param name="onComplete">In any case; whether he has got something.</param>
    public abstract void TryCollectReward(Action<bool> onComplete);

    public void ShowLoadingWheel(bool show)
    {
        m_LoadingWheelShown = show;
        GameObjectUtils.LazySetActive(m_LoadingWheel, show);
    }

    public void OnLeaderboardRefreshClicked()
    {
        ShowLoadingWheel(true);
        RefreshLeaderboard(forceRefresh: true);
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

    /// <summary>Without the last window of an event, no event is selected any more.</summary>
    public static void DeselectCurrentEventIfAppropriate()
    {
        if (LTEventUtils.GetEventOfOpenHomeScreen() is null)
            LevelSelectionController.Instance.SelectLTEventInstance(null);
    }

    private protected virtual void TellOfNewIcon() { }

    /// <param name="onDone">The window is gone.</param>
    private protected void Begin(Action? onDone)
    {
        m_OnDoneAction = onDone;
        ShowLoadingWheel(IsValid);
        GameObjectUtils.LazySetActive(m_HideWhenNoEvent, IsValid);
        GameObjectUtils.LazySetActive(m_NoHighScoreText, false);
    }

    /// <param name="bonus">A fraction.</param>
    private protected void ShowStreak(int streak, float bonus)
    {
        if (m_StreakMultiplierText != null)
            m_StreakMultiplierText.Text =
                StringManager.Instance.GetString("LeaderboardModal:StreakPercent", [$"{bonus * 100:0.##}"]);
        if (m_StreakBonusHeader != null)
            m_StreakBonusHeader.Text = $"{streak}";
        for (var i = 0; i < m_StreakBonusHeaderImages.Length; i++)
            GameObjectUtils.LazySetActive(m_StreakBonusHeaderImages[i], streak == i + 1);
    }

    /// <summary>A cached board may be there before the first frame, so the list is hidden before that.</summary>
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
        var canRefresh = !m_LoadingWheelShown && IsValid && (Now - LastUpdateTime).TotalSeconds > timeout;
        if (m_RefreshLeaderboardButton != null && m_RefreshLeaderboardButton.IsInteractable != canRefresh)
            m_RefreshLeaderboardButton.IsInteractable = canRefresh;
        if (m_LoadingWheelShown)
            return;
        m_SecondsShown += Runtime.Clock.FrameTime;
        if (HasToCollect && m_SecondsShown > SecondsToLook)
            DismissModal();
    }

    protected override void Disabled()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);
        RemoveSwapInProgressListener();
    }

    protected override void Destroyed() => End();

    /// <summary>Whoever has opened the window is told once.</summary>
    private void End()
    {
        if (m_OnDoneAction is not { } done)
            return;
        m_OnDoneAction = null;
        DeselectCurrentEventIfAppropriate();
        InvokeUtils.ProtectedInvoke(done);
    }
}
