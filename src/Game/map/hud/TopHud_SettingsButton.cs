/*
 * Plays the tap sound and opens the settings menu scene when taps are allowed.
 */
namespace Marrowick.Game;

public sealed class TopHud_SettingsButton : MapHudItemView
{
    public void OnTapped()
    {
        if (!AllowsTapNow(OnTapped))
            return;
        AudioManager.Instance.PlaySound(TapSound);
        SceneManager.Instance.PushScene(ScenePaths.kSettingsMenu);
    }
}
