namespace Marrowick.Game;

/// <summary>Sound, music, and the ways to the languages and to what there is to know about the game.</summary>
public sealed class SettingsMenu : AudioOptionsModal
{
    protected override string CloseSound => "event:/sfx/general_ui/modal_generic_dismiss_2";

    public void OnLanguagePressed() => Open(ScenePaths.kLanguagesMenu);

    public void OnHowToPlayPressed() => Open(ScenePaths.kHowToPlayModal);

    public void OnCreditsPressed() => Open(ScenePaths.kCreditsMenu);

    private static void Open(AssetPath screen)
    {
        AudioManager.Instance.PlaySound(TapSound);
        SceneManager.Instance.TryPushScene(screen);
    }
}
