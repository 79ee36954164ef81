namespace Marrowick.Game;

/// <summary>Checks that the player sees the town and nothing is happening there.</summary>
public static class MapContentQueueDefaultChecks
{
    public static bool CanShowNewContent() =>
        !AreActivitiesBlockingNewContent() && IsSceneStackStateSuitableForShowingNewContent();

    public static bool AreActivitiesBlockingNewContent() =>
        SceneManager.Instance.IsTransitioning
        || MapCameraManager.InstanceOrNull?.IsCameraMovementOperationInProgress() == true
        || QuestManager.Instance.HasActiveRequests
        || MapSceneManager.InstanceOrNull?.IsCutsceneInProgress == true;

    /// <summary>Returns true for the town alone, or with the home screen of an event above it.</summary>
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
