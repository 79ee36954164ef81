/*
 * Offers one checkbox per language and restarts the game in the chosen one. A press arrives as a
 * global UICheckboxPressedEvent, observed only while the menu is enabled. The handler looks the
 * box up in Choices, redraws the ticks and calls SetLanguage, which stores the code before it asks
 * for the restart. Both a choice and the close button end in Hide.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Language selection. The game restarts in the new language.</summary>
public sealed class LanguageMenu : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal UICheckbox m_EnglishCheckbox;
    [Authored] internal UICheckbox m_FrenchCheckbox;
    [Authored] internal UICheckbox m_ItalianCheckbox;
    [Authored] internal UICheckbox m_GermanCheckbox;
    [Authored] internal UICheckbox m_SpanishCheckbox;
    [Authored] internal WindowMotion m_Window;

    private (UICheckbox? Box, string Code)[] Choices =>
    [
        (m_EnglishCheckbox, "en"), (m_FrenchCheckbox, "fr"), (m_ItalianCheckbox, "it"), (m_GermanCheckbox, "de"),
        (m_SpanishCheckbox, "es"),
    ];

    public void SetLanguage(string code)
    {
        // Choosing the current language again must not restart the game.
        if (code == LocalSaveManager.Instance.SelectedLanguage)
            return;
        LocalSaveManager.Instance.SelectedLanguage = code;
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
        SessionManager.Instance.RestartGame(useForcedRestartScene: true);
        // The restart unloads the scene.
        Hide(null);
    }

    public void OnClosePressed() => Hide(static window => window.LeaveScene());

    protected override void Enabled()
    {
        GameEventManager.AddObserver<UICheckboxPressedEvent>(OnCheckboxPressedEvent);
        Check(LocalSaveManager.Instance.SelectedLanguage);
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_1");
    }

    protected override void Disabled() =>
        GameEventManager.RemoveObserver<UICheckboxPressedEvent>(OnCheckboxPressedEvent);

    private void OnCheckboxPressedEvent(GameEvent e)
    {
        var pressed = ((UICheckboxPressedEvent)e).checkboxPressed;
        if (pressed == null)
            return;
        // Without a match, Find returns a default tuple whose Code is null, so an unknown box
        // falls through to the message below.
        if (Array.Find(Choices, choice => choice.Box == pressed).Code is { } code)
        {
            // Comes before SetLanguage, which returns early for the current language, so the ticks
            // are put right in that case too.
            Check(code);
            SetLanguage(code);
            return;
        }
        pressed.SetChecked(false);
        SceneUtils.DisplayGenericLocalizedMessagePopup(
            "UnsupportedLanguage:Title", "UnsupportedLanguage:Body", "UnsupportedLanguage:Button");
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_negative_2");
    }

    private void Check(string chosen)
    {
        foreach (var (box, code) in Choices)
        {
            if (box != null)
                box.SetChecked(code == chosen);
        }
    }

    private void Hide(Action<WindowMotion>? then)
    {
        // A second call while the window closes would repeat the sound and the closing.
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
        m_Window.CloseThen(() => then?.Invoke(m_Window));
    }
}
