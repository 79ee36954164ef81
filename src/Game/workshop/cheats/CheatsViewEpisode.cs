using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The cheats' page about the levels of an episode.</summary>
public sealed class CheatsViewEpisode : Component
{
    [Authored] internal Toggle? m_EpisodeLevelsUnlocked;

    public void OnCloseButton() => CloseAndDoAction(null);

    public void OnInfoButtonPressed() => SceneManager.Instance.PushScene(ScenePaths.kEpisodeLevelInfoModal);

    public void OnStatusButton() { }

    /// <param name="action">Runs when the page has gone.</param>
    public void CloseAndDoAction(Action? action) => SceneManager.Instance.PopScene(
        SceneObject.Scene, onPopSceneSucceeded: _ => InvokeUtils.ProtectedInvoke(action));
}
