using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>After a cooking shift: opens the cooking store, then the intro of the next shift.</summary>
public sealed class LevelOutroSequenceDoneCookingHandler : ILevelOutroSequenceDoneHandler
{
    public void Start(
        LevelOutroController.SequenceMode sequenceMode, int currentWinConditionCount, int prevWinConditionCount) =>
        CookingStore.Show(LevelSelectionController.Instance.GetLevelSelection().path, OnCookingStoreClosed);

    private static void OnCookingStoreClosed() =>
        SceneManager.Instance.ForceChangeScene(ScenePaths.kMap, OnMapAfterLevel);

    private static void OnMapAfterLevel(Scene scene)
    {
        if (!CookingUtils.WasInCookingLevel(out var eventInstance) || eventInstance is null
            || eventInstance.endDate <= ServerTimeController.Instance.GetServerDateTime())
        {
            LevelSelectionController.Instance.DeselectVenue();
            MapEnteredEvent.Post();
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
            return;
        }
        PlacementUtils.CountInFreeLane(ServerTimeController.Instance.GetServerDateTime());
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
