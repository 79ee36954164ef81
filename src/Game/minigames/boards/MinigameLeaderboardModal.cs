/*
 * Shows one week's mini-game leaderboard and lets the player collect the reward for it once the
 * countdown has run out. Open stores the data in the modal before Populate, which fills the header
 * and timer and ends in RefreshLeaderboard. That shows the cached rows or requests new ones, and
 * both ways lead to Show, which hands each row to a slot. The time left for the leaderboard's tag
 * steers the rest: above zero the live section is visible, and at exactly zero collecting is
 * possible.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Weekly leaderboard of all mini-games.</summary>
public sealed partial class MinigameLeaderboardModal : ALeaderboardModal
{
    /// <summary>Opens the list of games.</summary>
    [Authored] internal Button m_PlayButton;

    /// <summary>Visible while scores still count.</summary>
    [Authored] internal SceneObject m_LiveSection;

    [Authored] internal MarrowickUITimer m_Timer;

    /// <summary>Visible while earlier weeks bring additional points.</summary>
    [Authored] internal SceneObject m_StreakSection;

    /// <summary>
    /// Set by Open before Populate. A successful request replaces it, and a failed one leaves it in
    /// place.
    /// </summary>
    private MinigameLeaderboardData? m_MinigameLeaderboardData;

    /// <summary>Raised when the player's picture may have changed.</summary>
    [PerGame]
    public static partial event Action<bool>? leaderboardIconChangedEvent;

    private protected override bool IsValid => MinigameLeaderboardData.IsValid(m_MinigameLeaderboardData);

    private protected override DateTime LastUpdateTime => m_MinigameLeaderboardData!.GetLastLeaderboardUpdateTime();

    private protected override int LastViewedPlace
    {
        // Without data the place reads as 0, and writing it does nothing.
        get => m_MinigameLeaderboardData?.GetLastViewedPlayerPlaceForLeaderboard() ?? 0;
        set => m_MinigameLeaderboardData?.SetLastViewedPlayerPlaceForLeaderboard(value);
    }

    private protected override bool HasToCollect => CanCollect;

    /// <summary>
    /// IsValid has to come first, because SecondsLeft reads the tag without a null check. A result
    /// of −1 does not count: only exactly 0 opens collecting.
    /// </summary>
    private bool CanCollect => IsValid && SecondsLeft is 0;

    /// <summary>Seconds until the rewards are given out, or −1.</summary>
    private double SecondsLeft => MiniGamesUtil.GetTimeUntilRewardCollectionAllowed(m_MinigameLeaderboardData!.tag, Now);

    /// <param name="onDoneAction">Called when the window is gone, or could not be opened.</param>
    /// <param name="forceRefresh">Ignores the cached leaderboard.</param>
    public static void Open(
        MinigameLeaderboardData? minigameLeaderboardData, Action? onDoneAction, bool forceRefresh, Action? onOpened = null)
    {
        if (!MinigameLeaderboardData.IsValid(minigameLeaderboardData))
        {
            InvokeUtils.ProtectedInvoke(onDoneAction);
            return;
        }
        SceneUtils.PushAndFill<MinigameLeaderboardModal>(
            ScenePaths.kMinigameLeaderboardModal,
            modal =>
            {
                modal.m_MinigameLeaderboardData = minigameLeaderboardData;
                modal.Populate(onDoneAction, forceRefresh);
                InvokeUtils.ProtectedInvoke(onOpened);
            },
            () => InvokeUtils.ProtectedInvoke(onDoneAction));
    }

    /// <summary>Asks for a name if the player has none, because other players see it.</summary>
    public static void TryEnterPlayerName() => NameEntryModal.OpenIfNameIsMissing();

    public void Populate(Action? onDoneAction, bool forceRefresh)
    {
        // Runs before the data check, so onDoneAction is passed on even when there is no tag and
        // the rest is skipped.
        Begin(onDoneAction);
        if (m_MinigameLeaderboardData is not { tag.Length: > 0 } data)
            return;
        var streak = data.GetCurrentBonusStreakNumber();
        ShowStreak(streak, data.GetStreakMultiplier(streak));
        m_StreakSection.IsActive = streak > 0;
        m_TitleText.Localize("minigame:board:title");
        m_NoHighScoreText.Text = MiniGamesUtil.IsFeatureAvailable()
            ? StringManager.Instance.GetString("MinigameLeaderboardModal:NoHighScore",
                [StringManager.Instance.GetString("minigame:intro:title")])
            : StringManager.Instance.GetString("LeaderboardModal:UnlockEvent");
        GameObjectUtils.LazySetActive(m_PlayButton, MiniGamesUtil.OpenGames.Any());
        if (StaticConfigController.Instance.Config?.GetTag(data.tag) is { } week)
            m_Timer.PopulateEndDateMS(new DateTimeOffset(week.dateRange.endDate).ToUnixTimeMilliseconds());
        // Rows that were never loaded force a request; an empty array counts as loaded and is
        // shown as it is.
        RefreshLeaderboard(forceRefresh || data.rows is null);
    }

    public override void RefreshLeaderboard(bool forceRefresh)
    {
        if (!forceRefresh)
        {
            Show(m_MinigameLeaderboardData?.rows);
            return;
        }
        RequestLeaderboard(
            m_MinigameLeaderboardData?.tag ?? "",
            data =>
            {
                // After a failure data is null: the old leaderboard stays for its tag and reward,
                // while Show receives null and displays no rows.
                m_MinigameLeaderboardData = data ?? m_MinigameLeaderboardData;
                Show(data?.rows);
            },
            forceRefresh);
    }

    /// <param name="callback">Receives null when the request has failed.</param>
    public void RequestLeaderboard(string keyTAG, Action<MinigameLeaderboardData?> callback, bool forceRefresh) =>
        MiniGamesUtil.FetchMinigameLeaderboardData(keyTAG, (_, data) => callback(data), forceRefresh);

    public bool ReadyToCollectReward() => CanCollect && PlayerReward is not null;

    public override void TryCollectReward(Action<bool> onComplete)
    {
        // onComplete gets false when nothing can be collected or the claim fails, and true at once
        // when the claim succeeds without items. With items, true is reported by the callback
        // handed to the reward display.
        if (!ReadyToCollectReward())
        {
            onComplete(false);
            return;
        }
        var reward = PlayerReward!;
        MiniGamesUtil.ClaimLeaderboardRewardRequest(
            m_MinigameLeaderboardData!.tag,
            [reward.id],
            (succeeded, _, rewards) =>
            {
                // The rewards may have been collected already, for example by mail.
                if (succeeded && rewards is { Length: > 0 })
                    PlayerDataUtils.ShowRewardAndCollectRewardItems(
                        reward, rewards, () => onComplete(true), StringManager.Instance.GetString("RewardsModal:Place"));
                else
                    onComplete(succeeded);
            });
    }

    public override void OnStreakInfoButtonClicked()
    {
        if (!IsValid)
            return;
        SceneManager.Instance.PushScene(ScenePaths.kMinigameStreakInfoModal);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
    }

    public void OnPlayButtonClicked()
    {
        if (m_Window.IsClosing)
            return;
        m_Window.Leave(static () => DeepLinkHelper.NavigateFromMapToProgressModal(ProgressModal.Tab.MiniGames));
    }

    private protected override void TellOfNewIcon() =>
        InvokeUtils.ProtectedInvoke(leaderboardIconChangedEventListeners, true);

    protected override void Frame()
    {
        // SecondsLeft needs the data, so neither it nor the base class's frame work runs until
        // there is a valid leaderboard.
        if (!IsValid)
            return;
        GameObjectUtils.LazySetActive(m_LiveSection, SecondsLeft > 0);
        base.Frame();
    }

    /// <summary>Reads the cached rows, because the displayed ones may be created later.</summary>
    private RewardForClient? PlayerReward =>
        m_MinigameLeaderboardData is { } data && data.GetPlayerRowForLeaderboard() is { } row
            ? data.FindTier(row.rank)?.reward
            : null;

    private void Show(MiniGameLeaderboardRow[]? rows)
    {
        // Only a running week gets the player's own row added and may ask for a name. Non-empty
        // rows come from the stored data, so SecondsLeft has a tag to read.
        if (rows is { Length: > 0 } && SecondsLeft > 0)
        {
            rows = OwnLeaderboardRow.AddTo(rows);
            // A reply can arrive after the window is gone, and a name is only asked for once the
            // player has a score above zero.
            if (Live.Exists(this) && Array.Exists(rows, static row => row.IsPlayerRow() && row.score > 0))
                TryEnterPlayerName();
        }
        // Null rows give a count of 0, so there is no index for which rows would be read.
        ShowRows(
            rows?.Length ?? 0,
            (slot, i) => ((MinigameLeaderboardUISlot)slot).Populate(m_MinigameLeaderboardData, rows![i]));
    }
}
