using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Loads the windows behind the buttons while nothing else happens in town, the most likely one first.</remarks>
public sealed partial class MapHUD
{
    /// <summary>Seconds between arriving in town and loading the first window, and between two windows.</summary>
    private const float QuietTime = 0.2f;

    private static readonly AssetPath[] s_Windows =
    [
        ScenePaths.kLevelIntro, ScenePaths.kInfiniteQuickPlayLevelIntro, ScenePaths.kProgressModal,
        ScenePaths.kGlobalStore, ScenePaths.kTownHall, ScenePaths.kSettingsMenu, ScenePaths.kCharacterLibrary,
    ];

    private static bool IsQuiet => !SceneManager.Instance.IsTransitioning
        && !SceneManager.Instance.StoryInProgress
        && SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap);

    private static IEnumerator<Wait> LoadWindowsAhead()
    {
        var isDone = false;
        foreach (var window in s_Windows)
        {
            do
                yield return Wait.Seconds(QuietTime);
            while (!IsQuiet);
            isDone = false;
            SceneUtils.LoadAhead(
                window, withTextures: window != ScenePaths.kCharacterLibrary, () => isDone = true);
            yield return Wait.Until(() => isDone);
            // The town hall opens after the answer to this request, and the first one takes longest.
            if (window == ScenePaths.kTownHall && !MementoManager.Instance.HasSynced)
                MementoManager.Instance.SyncMementos(canFailSilently: true, forceSync: true, null);
        }
        // The shop's scene does not refer to them.
        foreach (var template in GlobalStore.UsualTemplates)
        {
            do
                yield return Wait.Seconds(QuietTime);
            while (!IsQuiet);
            isDone = false;
            DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(template, (_, _) => isDone = true);
            yield return Wait.Until(() => isDone);
        }
    }
}
