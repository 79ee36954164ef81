using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the player skip a cutscene in town, or what somebody says in it.</summary>
public sealed class CutsceneControls : Component
{
    /// <summary>Visible while there is something to skip.</summary>
    [Authored] internal SceneObject m_Controls;

    /// <summary>Appears with the picture, and leaves with the black bars: what follows is only the way back.</summary>
    [Authored] internal SceneObject m_SkipButton;

    public void OnSkipPressed() => MapSceneManager.Instance.SkipCutscene();

    public void OnAnywherePressed() => MapSceneManager.EndSentence();

    protected override void Frame()
    {
        GameObjectUtils.LazySetActive(
            m_Controls,
            MapSceneManager.InstanceOrNull is { CanSkipCutscene: true } && SceneObject.Scene == Runtime.Scenes.Active);
        GameObjectUtils.LazySetActive(
            m_SkipButton,
            LetterboxController.Instance.IsOn && SceneTransitionUI.IsComplete
                && !ParticleScreenWipeController.Instance.IsDark);
    }
}
