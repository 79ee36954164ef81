using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the player turn music and sound effects on and off.</summary>
public class AudioOptionsModal : Component
{
    protected const string TapSound = "event:/sfx/general_ui/tap_generic_positive_1";

    private const string OpenSound = "event:/sfx/general_ui/modal_generic_invoke_1";

    [Authored] internal WindowMotion? m_Window;
    [Authored] internal UICheckbox? m_MusicCheckBox;
    [Authored] internal UICheckbox m_SfxCheckbox;

    protected virtual string CloseSound => "event:/sfx/general_ui/modal_generic_dismiss_1";

    public void OnCloseButtonPressed()
    {
        if (m_Window != null && m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound(CloseSound);
        if (m_Window == null)
            SceneManager.Instance.PopScene(ScenePaths.kAudioOptions, allowWhenTransitioning: true);
        else
            m_Window.CloseThen(() => m_Window.LeaveScene());
    }

    protected override void Enabled()
    {
        m_SfxCheckbox.SetChecked(AudioManager.Instance.SoundEffectsEnabled);
        if (m_MusicCheckBox != null)
            m_MusicCheckBox.SetChecked(AudioManager.Instance.MusicEnabled);
        GameEventManager.AddObserver<UICheckboxPressedEvent>(OnCheckboxPressedEvent);
    }

    protected override void Started() => AudioManager.Instance.PlaySound(OpenSound);

    protected override void Disabled() =>
        GameEventManager.RemoveObserver<UICheckboxPressedEvent>(OnCheckboxPressedEvent);

    protected virtual void OnCheckboxPressed(UICheckbox pressed)
    {
        var audio = AudioManager.Instance;
        if (pressed == m_MusicCheckBox)
            audio.MusicEnabled = pressed.IsChecked();
        else if (pressed == m_SfxCheckbox)
            audio.SoundEffectsEnabled = pressed.IsChecked();
        else
            return;
        // Silent when the sound effects have just been turned off.
        audio.PlaySound(TapSound);
    }

    private void OnCheckboxPressedEvent(GameEvent e)
    {
        var pressed = ((UICheckboxPressedEvent)e).checkboxPressed;
        if (pressed != null)
            OnCheckboxPressed(pressed);
    }
}
