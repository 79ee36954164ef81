/*
 * Shows the guest library in two ways: as the main scene in place of the map, or pushed above the
 * current screen with its own way back. Both first request the guests' upgrades and open nothing
 * if that fails.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the guest library.</summary>
public static partial class DeepLinkHelper
{
    /// <param name="characterId">Guest to show; −1 for none in particular.</param>
    public static void NavigateFromMapToCharacterLibraryUI(
        Action<bool>? onNavigationCompleted = null, int characterId = -1)
    {
        // Returns before the queue is paused, so there is nothing to resume.
        if (IsSceneLoadedAtIndex(ScenePaths.kCharacterLibrary, 0))
        {
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, true);
            return;
        }
        const MapQueuePauseSource source = MapQueuePauseSource.DeepLinkHelperGotoCharacterLibraryUI;
        if (MapContentQueue.InstanceExists)
            MapContentQueue.Instance!.Pause(source);
        CharacterHttpController.Instance.IssueGetUpgradesRequest(isKnown =>
        {
            if (isKnown)
                TryToChangeScene(ScenePaths.kCharacterLibrary, () => Finish(true), () => Finish(false));
            else
                Finish(false);
        });

        // Every outcome after the pause must end here, or the map queue stays paused.
        void Finish(bool hasArrived)
        {
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, hasArrived);
            // Looks the queue up again, since changing the scene may have removed it.
            if (MapContentQueue.InstanceExists)
                MapContentQueue.Instance!.Unpause(source);
            // 0 counts as a guest id; only negative ids skip the scrolling.
            var library = hasArrived && characterId >= 0
                ? SceneUtils.GetComponentInScene<NewCharacterLibrary>(Runtime.Scenes.Active) : null;
            if (library != null)
                library.ScrollToCharacter(characterId);
        }
    }

    /// <summary>Opens the guest's page above the current screen, to which closing it leads back.</summary>
    internal static void ShowGuestAbove(int characterId, Action onClosed) =>
        CharacterHttpController.Instance.IssueGetUpgradesRequest(isKnown =>
        {
            // Checked when the answer arrives, as a transition may have begun meanwhile. In that
            // case nothing opens and onClosed is not called.
            if (isKnown && !SceneManager.Instance.IsTransitioning)
                SceneUtils.PushAndFill<NewCharacterLibrary>(ScenePaths.kCharacterLibrary, library =>
                {
                    library.FirstCharacterId = characterId;
                    // onClosed runs only after the library has been popped.
                    library.WayBack = () => SceneManager.Instance.PopScene(
                        ScenePaths.kCharacterLibrary, allowWhenTransitioning: true, _ => onClosed());
                });
        });
}
