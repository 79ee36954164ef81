using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>After a shift comes the town, and from there the same level again for whoever has asked for that.</summary>
public sealed class LevelOutroSequenceDoneVenueHandler : ILevelOutroSequenceDoneHandler
{
    /// <summary>A quit level has no outro scene.</summary>
    [Unbuilt("upgrades")]
    [Unbuilt("events")]
    [Unbuilt("endless")]
    public void Start(
        LevelOutroController.SequenceMode sequenceMode, int currentWinConditionCount, int prevWinConditionCount)
    {
        if (SceneManager.Instance.IsSceneLoaded(ScenePaths.kLevelOutro))
            SceneManager.Instance.BehindCurtain(ScenePaths.kMap, PopOutro);
        else
            GoToMap();
    }

    /// <summary>A scene that will not go must not keep the player.</summary>
    private static void PopOutro() =>
        SceneManager.Instance.PopScene(ScenePaths.kLevelOutro, allowWhenTransitioning: true, _ => GoToMap(), GoToMap);

    private static void GoToMap() => SceneManager.Instance.ForceChangeScene(ScenePaths.kMap, OnMapAfterLevel);

    private static void OnMapAfterLevel(Scene scene)
    {
        var selection = LevelSelectionController.Instance;
        selection.DeselectVenue();
        MusicManager.Instance.TweenMusicVolume(1, 0.5f);
        SwrveManager.Instance.LogInAppPlacementEvent("Map.AfterLevel");
        SwrveMapContentManager.Instance.QueuePlacementEvent("SmartMap.AfterLevel");
        if (LevelOutroController.Instance.WillRetryLevel)
            NavigateToRetryLevel(selection.LastLevelPlayed);
        else
            InitNextPossibleLevel();
    }

    [Unbuilt("days")]
    [Unbuilt("events")]
    [Unbuilt("endless")]
    private static void InitNextPossibleLevel()
    {
        MapEnteredEvent.Post();
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
    }

    [Unbuilt("events")]
    private static void NavigateToRetryLevel(LevelSelection selection)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.LevelOutroNavigateFromMapToVenue;
        var queue = MapContentQueue.Instance!;
        queue.Pause(source);
        DeepLinkHelper.NavigateFromMapToVenue(selection, _ => queue.Unpause(source));
    }
}
