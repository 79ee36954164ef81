using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The leaderboard of a whole event.</summary>
public partial class LeaderboardModal : ALeaderboardModal
{
    /// <summary>Icon of the event's points.</summary>
    [Authored] internal AsyncImageLAF m_StreakPPImage;

    /// <summary>Shown while the player has no streak.</summary>
    [Authored] internal Label m_WeekText;

    [Authored] internal SceneObject m_LeaderboardUITimerLocation;
    [Authored] internal SceneObject m_LeaderboardUITimerPrefab;

    /// <summary>Says why the places may still change. Null for events that say something else.</summary>
    [Authored] internal Label? m_Outlook;

    private LTEventLevelKey m_EventLevelKey;

    /// <summary>Raised when the player's picture may have changed.</summary>
    [PerGame]
    public static partial event Action<bool>? leaderboardIconChangedEvent;

    private protected LTEventInstance? m_EventInstance { get; private set; }

    private protected override bool IsValid => LTEventInstance.IsValid(m_EventInstance);

    private protected override DateTime LastUpdateTime =>
        LTEventManager.Instance.GetLastLeaderboardUpdateTime(m_EventLevelKey);

    private protected override int LastViewedPlace
    {
        get => LTEventManager.Instance.GetLastViewedPlayerPlaceForEventLeaderboard(m_EventLevelKey);
        set => LTEventManager.Instance.SetLastViewedPlayerPlaceForEventLeaderboard(m_EventLevelKey, value);
    }

    private protected override bool HasToCollect => m_EventInstance is { } instance
        && LTEventUtils.HasUncollectedReward(instance, Now)
        && LTEventUtils.GetTimeUntilRewardCollectionAllowed(instance, Now) <= 0;

    /// <param name="onDoneAction">Called when the window is gone, or could not be opened.</param>
    public static void Open(LTEventInstance? eventInst, Action? onDoneAction = null) =>
        Open(ScenePaths.kLeaderboardModal, eventInst, onDoneAction);

    public virtual void Populate(LTEventInstance? eventInstance, Action? onDoneAction)
    {
        m_EventInstance = eventInstance;
        m_EventLevelKey = new LTEventLevelKey(eventInstance?.instanceId ?? 0);
        Begin(onDoneAction);
        if (!IsValid)
            return;
        var (ltEvent, streak) = (eventInstance!.ltEvent!, eventInstance.GetCurrentBonusStreakNumber());
        var bonus = NIPProjectPointUtils.GetStreakMultiplier(eventInstance, streak);
        ShowStreak(streak, bonus);
        if (streak == 0)
            ShowWeek(eventInstance);
        SceneNodeView.SetActive(m_StreakPPImage, bonus > 0);
        m_StreakPPImage.SetSpriteAsync(ltEvent.GetPPIcon());
        var title = StringManager.Instance.GetString(ltEvent.locIdTitle);
        m_TitleText.Text = title;
        m_NoHighScoreText.Text = LTEventManager.IsNIPFeatureAvailable() || LTEventManager.IsVVEFeatureAvailable()
            ? StringManager.Instance.GetString("LeaderboardModal:NoHighScore", [title])
            : StringManager.Instance.GetString("LeaderboardModal:UnlockEvent");
        ShowTimer(m_LeaderboardUITimerPrefab.CopyUnder(m_LeaderboardUITimerLocation));
        RefreshLeaderboard(forceRefresh: false);
    }

    /// <summary>Shows what is missing for a first streak, or what the player has earned for the next event.</summary>
    private void ShowWeek(LTEventInstance instance)
    {
        if (instance.GetBonusStreak(1) is not { } first)
            return;
        var percent = StringUtils.FormatNumber(
            NIPProjectPointUtils.GetStreakMultiplier(instance, 1) * 100, 2, trimTrailingZeros: true);
        var icon = IconUtils.FormatAmountWithInlineIconTag(
            IconUtils.GetIconIdForCurrencyWithId(instance.ltEvent!.currencyId));
        if (instance.GetOverallScore() >= first.minProjectPoints)
            m_WeekText.Localize("LeaderboardModal:StreakReached", [percent, icon]);
        else
            m_WeekText.Localize(
                "LeaderboardModal:StreakToGo", [StringUtils.FormatNumber(first.minProjectPoints), percent, icon]);
    }

    public override void RefreshLeaderboard(bool forceRefresh) => RequestLeaderboard(
        m_EventLevelKey,
        rows =>
        {
            if (rows is { Length: > 0 } && m_EventInstance?.IsActive(Now) == true)
                rows = OwnLeaderboardRow.AddTo(rows);
            ShowRows(rows?.Length ?? 0, (slot, i) => ((LeaderboardUISlot)slot).Populate(m_EventInstance, rows![i]));
            if (Live.Exists(this))
                Explain(rows ?? []);
        },
        forceRefresh);

    /// <summary>Says what the rows mean for the player.</summary>
    private protected virtual void Explain(MarrowickLeaderboardRow[] rows)
    {
        if (m_Outlook == null)
            return;
        // All levels add up, so nobody gets far with the first ones.
        var (played, all) = LTEventUtils.CountLevels(m_EventInstance, LevelPath.Undefined);
        if (m_EventInstance?.IsActive(Now) != true)
            m_Outlook.Text = "";
        else if (played > 0 && played < all)
            m_Outlook.Localize("Leaderboard:LevelsLeft", [StringUtils.FormatNumber(played), StringUtils.FormatNumber(all)]);
        else
            m_Outlook.Localize("Leaderboard:Others");
    }

    public void RequestLeaderboard(
        LTEventLevelKey key, Action<MarrowickLeaderboardRow[]?> callback, bool forceRefresh) =>
        LTEventUtils.RequestEventLeaderboard(key, callback, forceRefresh);

    public bool ReadyToCollectReward() =>
        m_PlayerSlot != null && m_PlayerSlot.Reward is not null
        && m_EventInstance is { } instance && instance.GetState() is { isCollected: false } && Now >= instance.endDate;

    public override void TryCollectReward(Action<bool> onComplete)
    {
        if (!ReadyToCollectReward())
        {
            onComplete(false);
            return;
        }
        var (state, reward) = (m_EventInstance!.GetState()!, m_PlayerSlot!.Reward!);
        var seconds = LTEventUtils.GetTimeUntilRewardCollectionAllowed(m_EventInstance, Now);
        DelayedCallbackExecutor.Instance.Add(
            () => LTEventManager.Instance.CollectEventRewards(m_EventLevelKey, OnCollected), (float)seconds);

        void OnCollected(bool success, LTEventLevelKey key, ItemQuantity[]? rewards)
        {
            if (!success)
            {
                onComplete(false);
                return;
            }
            state.UpdateCollected(true);
            // The rewards may have been collected elsewhere or sent by mail.
            if (rewards is not { Length: > 0 })
                onComplete(true);
            else
                PlayerDataUtils.ShowRewardAndCollectRewardItems(
                    reward, rewards, () => onComplete(true), StringManager.Instance.GetString("RewardsModal:Place"));
        }
    }

    public override void OnStreakInfoButtonClicked()
    {
        if (m_EventInstance is null)
            return;
        SceneManager.Instance.PushScene(ScenePaths.kStreakInfoModal);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
    }

    private protected static void Open(AssetPath path, LTEventInstance? instance, Action? onDone) =>
        SceneUtils.PushAndFill<LeaderboardModal>(
            path, modal => modal.Populate(instance, onDone), () => InvokeUtils.ProtectedInvoke(onDone));

    private protected override void TellOfNewIcon() =>
        InvokeUtils.ProtectedInvoke(leaderboardIconChangedEventListeners, true);

    private void ShowTimer(SceneObject timer)
    {
        var time = timer.GetComponent<LeaderboardUITimer>();
        if (time != null)
            time.m_EventInstance = m_EventInstance;
        timer.IsActive = true;
    }
}
