namespace Marrowick.Game;

public sealed class TopHud_SettingsButton : MapHudItemView
{
    public void OnTapped()
    {
        if (!ShouldAllowGeneralMapButtonTaps())
            return;
        AudioManager.Instance.PlaySound(TapSound);
        SceneManager.Instance.PushScene(ScenePaths.kSettingsMenu);
    }
}
