namespace Marrowick.Game;

/// <summary>Whether the player sees the town, and nothing happens there.</summary>
public static class MapContentQueueDefaultChecks
{
    public static bool CanShowNewContent() =>
        !AreActivitiesBlockingNewContent() && IsSceneStackStateSuitableForShowingNewContent();

    public static bool AreActivitiesBlockingNewContent() =>
        SceneManager.Instance.IsTransitioning
        || MapCameraManager.InstanceOrNull?.IsCameraMovementOperationInProgress() == true
        || QuestManager.Instance.HasActiveRequests
        || MapSceneManager.InstanceOrNull?.IsCutsceneInProgress == true;

    /// <summary>The town alone, or with the home of an event over it.</summary>
    public static bool IsSceneStackStateSuitableForShowingNewContent()
    {
        var scenes = SceneManager.Instance;
        return !scenes.IsTransitioning && IsAt(0, ScenePaths.kMap)
            && (scenes.GetNumLoadedScenes() == 1
                || scenes.GetNumLoadedScenes() == 2
                && (IsAt(1, ScenePaths.kNIPEventHomeModal) || IsAt(1, ScenePaths.kVVEEventLevelSelectModal)));

        bool IsAt(int index, AssetPath path) => scenes.GetLoadedSceneIndex(path) == index;
    }

    internal static bool IsMapAlone() =>
        !AreActivitiesBlockingNewContent() && SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap);
}
