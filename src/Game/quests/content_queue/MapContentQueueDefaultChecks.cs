namespace Marrowick.Game;

/// <summary>When something can be shown in town.</summary>
[Unbuilt("quests")]
public static class MapContentQueueDefaultChecks
{
    /// <summary>The player is in town, nothing lies over it, and nobody leads him anywhere.</summary>
    public static bool IsMapFree()
    {
        var scenes = SceneManager.Instance;
        return scenes.IsOnlyLoadedScene(ScenePaths.kMap)
            && !scenes.IsTransitioning
            && !MapSceneManager.Instance.IsCutsceneInProgress
            && !MapCameraManager.Instance.IsCameraMovementOperationInProgress();
    }
}
