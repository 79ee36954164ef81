using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sound, music, and the way to the languages.</summary>
public sealed class SettingsMenu : AudioOptionsModal
{
    /// <summary>What has to be fetched before the credits can be shown.</summary>
    [Authored] internal AssetRequirementSet? m_CreditsAssets;
    [Authored] internal BundleProgressInstantiator? m_CreditsProgress;

    protected override string CloseSound => "event:/sfx/general_ui/modal_generic_dismiss_2";

    public void OnLanguagePressed()
    {
        AudioManager.Instance.PlaySound(TapSound);
        SceneManager.Instance.TryPushScene(ScenePaths.kLanguagesMenu);
    }

    public void OnCreditsPressed()
    {
        AudioManager.Instance.PlaySound(TapSound);
        if (m_CreditsProgress == null || AssetRequirementSet.VerifyLoaded(m_CreditsAssets))
        {
            SceneManager.Instance.TryPushScene(ScenePaths.kCreditsMenu);
            return;
        }
        SceneNodeView.SetActive(m_CreditsProgress.m_ProgressParent, true);
        BundleProgressInstantiator.WaitForSetByComponent(m_CreditsProgress, m_CreditsAssets!);
        SceneManager.Instance.TryPushScene(
            ScenePaths.kCreditsMenu, _ => SceneNodeView.SetActive(m_CreditsProgress.m_ProgressParent, false));
    }
}
