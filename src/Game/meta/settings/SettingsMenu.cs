namespace Marrowick.Game;

/// <summary>Sound, music, and the way to the languages.</summary>
public sealed class SettingsMenu : AudioOptionsModal
{
    protected override string CloseSound => "event:/sfx/general_ui/modal_generic_dismiss_2";

    public void OnLanguagePressed()
    {
        AudioManager.Instance.PlaySound(TapSound);
        SceneManager.Instance.TryPushScene(ScenePaths.kLanguagesMenu);
    }
}
