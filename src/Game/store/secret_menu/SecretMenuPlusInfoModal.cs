/*
 * Closes the explanation of the premium pass from its button or the Android back button, which is
 * registered in Started and has to be released in Destroyed with the same method.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains the premium pass.</summary>
public sealed class SecretMenuPlusInfoModal : Component
{
    [Authored] internal Canvas m_Canvas;

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        // Hides the window before its scene is popped.
        m_Canvas.IsEnabled = false;
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }

    protected override void Started() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, true);

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
}
