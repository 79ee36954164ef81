using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// After a cooking shift: pays for completed goals, opens the cooking store if the player can pay for something there, and
/// then the intro of the next shift.
/// </summary>
public sealed class LevelOutroSequenceDoneCookingHandler : ILevelOutroSequenceDoneHandler
{
    /// <summary>Null until the rewards of the daily goals have been collected.</summary>
    private IReadOnlyList<DailyGoalRewards.Earned>? m_Earned;

    /// <summary>Null until the store has been prepared, or if it has no offer.</summary>
    private CookingStoreResponse? m_Offer;

    private static LevelPath Level => LevelSelectionController.Instance.GetLevelSelection().path;

    public void Prepare(Action onReady) => DailyGoalRewards.Collect(DailyGoalSet.Type.Cooking, earned =>
    {
        m_Earned = earned;
        CookingStore.Prepare(Level, offer =>
        {
            m_Offer = offer;
            DailyGoalRewards.LoadWindow(earned, onReady);
        });
    });

    public void Start(
        LevelOutroController.SequenceMode sequenceMode, int currentWinConditionCount, int prevWinConditionCount)
    {
        if (m_Earned is null)
        {
            DailyGoalRewards.CollectAll(DailyGoalSet.Type.Cooking, OpenStore);
            return;
        }
        // The end of the outro has released all counters.
        HudDeferredCurrency.HoldAgain(m_Earned.SelectMany(static reward => reward.Items));
        DailyGoalRewards.Show(m_Earned, OpenStore);
    }

    private void OpenStore(bool hasEarned) => CookingStore.Show(Level, GoOn, isRequested: false, m_Offer);

    /// <summary>Opens the intro over the result, as after other shifts. The story waits for the next visit to the town.</summary>
    private static void GoOn()
    {
        if (FindRunningEvent() is { } running && SceneManager.Instance.IsSceneLoaded(ScenePaths.kLevelOutro))
            CookingUtils.LoadLevelIntro(running, static isUp =>
            {
                // Windows above this one return to the music before them, which must not be the end of the shift again.
                if (isUp)
                    MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapMellow);
                else
                    GoToTown();
            });
        else
            GoToTown();
    }

    private static void GoToTown()
    {
        if (FindRunningEvent() is not null)
        {
            MapCurtain.ExpectLevel();
            MapContentQueue.News.RefuseStory();
        }
        SceneManager.Instance.ForceChangeScene(ScenePaths.kMap, OnMapAfterLevel);
    }

    private static LTEventInstance? FindRunningEvent() =>
        CookingUtils.WasInCookingLevel(out var eventInstance)
        && eventInstance?.endDate > ServerTimeController.Instance.GetServerDateTime()
            ? eventInstance
            : null;

    private static void OnMapAfterLevel(Scene scene)
    {
        if (FindRunningEvent() is not { } eventInstance)
        {
            LevelSelectionController.Instance.DeselectVenue();
            MapEnteredEvent.Post();
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
            return;
        }
        MapContentQueue.CountNews();
        LevelOutroSequenceDoneVenueHandler.AfterDueStory(() => OpenNextShift(eventInstance));
    }

    private static void OpenNextShift(LTEventInstance eventInstance)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.CookingLevelOutroOpenLevelIntro;
        var queue = MapContentQueue.Instance!;
        queue.Pause(source);
        CookingUtils.LoadLevelIntro(eventInstance, isUp =>
        {
            queue.Unpause(source);
            MusicManager.Instance.MapMusicTransitionAllowed = true;
            if (!isUp)
                MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
        });
    }
}
