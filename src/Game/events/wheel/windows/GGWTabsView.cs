/*
 * Pushes a frame scene with two tabs and swaps the list scene on top of it by closing one list and
 * opening the other in the callback of the close. From Started to Destroyed it keeps the wheel
 * blocked through BlockGGWSpin, and Started also begins the wheel music and the timer. The close
 * button goes to the map first and only then releases the sounds, restores the map music and calls
 * ReturnToVVE.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Frame around the list of wheels and the list of rewards for tokens. Each is a scene on top of it.</summary>
public sealed class GGWTabsView : Component
{
    [Authored] internal UITabGroup m_Tabs = null!;
    [Authored] internal UISingleTab m_RewardsTab = null!;

    /// <summary>Time until the limited-time rewards end.</summary>
    [Authored] internal MarrowickUITimer m_Timer = null!;

    private static SceneManager Scenes => SceneManager.Instance;

    /// <inheritdoc cref="GGWUtils.OpenGGWTabs"/>
    public static void Open(GGWReward? ggwReward) => Scenes.PushScene(ScenePaths.kGGWTabsView, scene =>
    {
        var view = SceneUtils.GetComponentInScene<GGWTabsView>(scene);
        if (view != null)
            view.OpenFirstTab(ggwReward);
        else
            DebugUtils.LogError("There is some problem");
    });

    public void OnCardsViewTabPressed()
    {
        // A press during a scene transition is dropped, so that no second swap begins while one is
        // still running.
        if (!Scenes.IsTransitioning)
            GGWRewardsView.Close(GGWCardsView.Open);
    }

    public void OnRewardsViewTabPressed()
    {
        if (!Scenes.IsTransitioning)
            GGWCardsView.Close(static () => GGWRewardsView.Open(null));
    }

    public void OnCloseButtonClicked() => DeepLinkHelper.NavigateToMapAndRemovePopups(static _ =>
    {
        GGWSFXAudioLoader.DestroyInstance();
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
        GGWUtils.ReturnToVVE();
    });

    protected override void Started()
    {
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapGGWMusic);
        BlockGGWSpin.Post(true);
        m_Timer.OnTimerExpiredEvent += GGWRewardLimitedTimerOver.Post;
        // Only the first reward counts, with the date range of its first tag. An empty list leaves
        // the timer unpopulated.
        if (GGWUtils.GetLTRewardsCostingTokens() is [var first, ..])
            m_Timer.PopulateEndDateMS(
                DateTimeUtils.GetUnixTimeInMillisecondsFromDateTime(first.tags[0].dateRange.endDate));
    }

    protected override void Destroyed() => BlockGGWSpin.Post(false);

    private void OpenFirstTab(GGWReward? ggwReward)
    {
        if (ggwReward is not null)
        {
            m_Tabs.m_InitialSelectedTab = m_RewardsTab;
            // Opened directly, because the handler of the rewards tab passes null and would lose
            // the reward.
            GGWCardsView.Close(() => GGWRewardsView.Open(ggwReward));
        }
        else if (m_Tabs.m_InitialSelectedTab != null)
        {
            // Raising the click runs the same handlers as a press by the player.
            m_Tabs.m_InitialSelectedTab.m_Button!.Clicked.Raise();
        }
        m_Tabs.ResetTabGroup();
    }
}
