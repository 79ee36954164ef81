/*
 * Opens the episode info window or closes its own scene, where CloseAndDoAction hands the action
 * to ProtectedInvoke from the callback that reports a successful pop, so it runs after the page is
 * gone.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Cheat page for episode levels.</summary>
public sealed class CheatsViewEpisode : Component
{
    [Authored] internal Toggle m_EpisodeLevelsUnlocked;

    public void OnCloseButton() => CloseAndDoAction(null);

    public void OnInfoButtonPressed() => SceneManager.Instance.PushScene(ScenePaths.kEpisodeLevelInfoModal);

    public void OnStatusButton() { }

    /// <param name="action">Called when the page is closed.</param>
    public void CloseAndDoAction(Action? action) => SceneManager.Instance.PopScene(
        SceneObject.Scene, onPopSceneSucceeded: _ => InvokeUtils.ProtectedInvoke(action));
}
