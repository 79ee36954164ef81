/*
 * Shows a number of hearts that the opener stores in s_HeartsNeeded beforehand. The close button
 * and Android's back button share OnCloseButton, which pops the window's scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells the player how many hearts a guest's next level still needs.</summary>
public sealed class InsufficientHeartsModal : Component
{
    [Authored] internal Label quantityText;

    /// <summary>Set before the window opens.</summary>
    public static uint s_HeartsNeeded
    {
        get => GameState.Of<Needed>().Hearts;
        set => GameState.Of<Needed>().Hearts = value;
    }

    public void OnCloseButton()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        SceneManager.Instance.PopScene(SceneObject.Scene);
    }

    protected override void Enabled()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_back_1");
        // Paired with Disabled, so the back button does not reach a window that is gone.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButton, popActionOnBackButtonPressed: false);
    }

    /// <summary>
    /// Read once, so a later change of the number is not shown.
    /// </summary>
    protected override void Started() => quantityText.Text = s_HeartsNeeded.ToString();

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButton);

    private sealed class Needed
    {
        public uint Hearts;
    }
}
